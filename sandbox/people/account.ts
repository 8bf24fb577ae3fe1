import { drivesOf } from './drives';
import { createPerson, type Person } from './person';

/** Users for the account pages: long texts, messages, and a driving programme to leave. */
export const accountPeople = (): Person[] => [
  createPerson('Drives in the driving programme, and may leave it', 'Ramon Ortega', {
    featuresExplored: { zendrive: true },
    carouselsExplored: { zendrive: true },
    drive: drivesOf('driver-ramon', [1, 4.2, 13, 'GOOD'], [4, 9.8, 27, 'EXCELLENT']),
  }),
  createPerson('Everything in the account is long, and there are messages of all kinds', 'Philippa', {
    middleName: 'Konstantinopolitana',
    lastName: 'Featherstonehaugh-Cholmondeley',
    email: 'philippa.featherstonehaugh@northern-lights.test',
    varnHandle: 'philippa_konstantino',
    address1: '12345 Old Northwestern Military Highway',
    address2: 'Building 7, Apartment 1204, Rear Entrance',
    city: 'Rancho Santa Margarita',
    unreadNotificationCount: 6,
    messages: [
      {
        title: 'Your account statement for the last quarter is ready for you',
        body: 'It lists everything that came in and went out in the last three months, the fees of your plan, what you took of your cash advance and when you paid it back, and all gift cards that you bought. Keep it for your taxes. You can ask for it again at any time.',
        url: 'kivo://transactions',
      },
      { body: 'We will be back after a short break tonight, between two and three o’clock.' },
      {
        title: 'How to spot a fraud',
        body: 'Five signs that a message isn’t from us.',
        url: 'https://kivo.example/help/fraud',
      },
      { title: 'You have won', body: 'Tap here for your prize.', url: 'javascript:alert(1)' },
      { title: 'Donaudampfschifffahrtsgesellschaft', body: 'Your payment has arrived.' },
    ],
  }),
];
