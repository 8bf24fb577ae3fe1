import type { EventRating } from '../../operations/driveResponses';

export interface ScoreFactor {
  id: keyof EventRating;
  title: string;
  subtitle: string;
  iconUri: string;
  tip: string;
}

export const scoreFactorsData: ScoreFactor[] = [
  {
    id: 'rapidAcceleration',
    title: 'Acceleration',
    subtitle: 'Laying off the harsh accelerations would make you even safer.',
    iconUri: 'images/aggresiveAcceleration.png',
    tip: 'Apply brakes gradually and gently so that your car doesn’t jolt, screech or halt abruptly before slowing down or stopping.',
  },
  {
    id: 'overSpeeding',
    title: 'Speeding',
    subtitle: 'Laying of the gas pedal will help you take your score from great to amazing!',
    iconUri: 'images/speeding.png',
    tip: 'Drive at or below the speed limit, exceeding the speed by even 10 mph doubles the impact and chances of injury in a collision.',
  },
  {
    id: 'phoneUse',
    title: 'Phone use',
    subtitle: 'Try putting your phone down to make your score higher.',
    iconUri: 'images/phoneUse.png',
    tip: 'Limit your phone usage and focus on the road while driving. Even a two second distraction can cause a crash.',
  },
  {
    id: 'hardBrake',
    title: 'Hard Brake',
    subtitle: 'Leave a gap of at least 2 seconds between your car and the car right in front of you.',
    iconUri: 'images/individualDrivers.png',
    tip: "Apply brakes gradually and gently so your car doesn't jolt, screech or halt abruptly before slowing down or stopping.",
  },
  {
    id: 'hardTurn',
    title: 'Hard Turn',
    subtitle: 'Laying off the hard cornering would make you even safer.',
    iconUri: 'images/hardTurn.png',
    tip: 'Decelerate gradually at the corners, avoid taking sharp turns to ensure that the passengers are not thrown to the side of the car.',
  },
];
