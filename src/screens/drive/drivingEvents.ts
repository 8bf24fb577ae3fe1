/** What the phone notices while somebody drives, in the order of the explanation. */
export const drivingEventsData = [
  {
    title: 'Speeding',
    definition:
      'Exceeding the posted speed limit by 5mph for speed limits below 30mph and 10mph for any speed limit above 30mph',
    icon: 'images/speeding.png',
  },
  {
    title: 'Phone use',
    definition: 'Interacting with the phone for more than 3 seconds while driving more than 11mph',
    icon: 'images/phoneUse.png',
  },
  {
    title: 'Hard Brake',
    definition: 'Speed drop of over 7mph per second is flaged as Hard Brake',
    icon: 'images/individualDrivers.png',
  },
  {
    title: 'Hard Turn',
    definition:
      'A hard turn is when you turn too sharply for the speed you are going and passengers are thrown to the side of the vehicle',
    icon: 'images/hardTurn.png',
  },
  {
    title: 'Acceleration',
    definition: 'A dangerous speed raise of 7mph or more per second',
    icon: 'images/aggresiveAcceleration.png',
  },
];

/** By the names that ratings come under. */
export const eventLabels: Record<string, string | undefined> = {
  hardBrake: 'Hard Brake',
  hardTurn: 'Hard Turn',
  overSpeeding: 'Speeding',
  phoneUse: 'Phone Use',
  rapidAcceleration: 'Acceleration',
};

export const getEventImageUrl = (key: string, rating: string): string =>
  `images/${rating.toLowerCase()}-${key.toLowerCase().replaceAll(' ', '-')}.png`;
