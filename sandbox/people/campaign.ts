import { createPerson, type Person } from './person';

const one = { count: 1 };
const four = { PUMPKIN: one, GHOST: one, BAT: one, WITCH: one };

export const campaignPeople = (): Person[] => [
  createPerson(
    'Has four stickers; the next payment brings the fifth, and $12.50 to scratch for',
    'Skye Marlow',
    {
      offers: { campaign: { days: 12, stickers: four, prize: 1250 } },
    },
  ),
  createPerson('Has all five stickers, and a card to scratch', 'Basil Thorne', {
    offers: { campaign: { days: 12, stickers: { ...four, CASTLE: one }, prize: 2000 } },
  }),
];
