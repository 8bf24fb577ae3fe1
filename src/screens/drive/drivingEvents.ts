import { type ScoreFactor, scoreFactorsData } from '../../domains/drive/scoreFactorsData';

const definitions = {
  overSpeeding:
    'Exceeding the posted speed limit by 5mph for speed limits below 30mph and 10mph for any speed limit above 30mph',
  phoneUse: 'Interacting with the phone for more than 3 seconds while driving more than 11mph',
  hardBrake: 'Speed drop of over 7mph per second is flaged as Hard Brake',
  hardTurn:
    'A hard turn is when you turn too sharply for the speed you are going and passengers are thrown to the side of the vehicle',
  rapidAcceleration: 'A dangerous speed raise of 7mph or more per second',
} satisfies Record<ScoreFactor['id'], string>;

/** The events that the phone detects during a drive, in the order of the explanation. */
export const drivingEventsData = Object.entries(definitions).map(([id, definition]) => {
  const { title, iconUri } = scoreFactorsData.find((factor) => factor.id === id)!;
  return { title, icon: iconUri, definition };
});

/** By the keys of a trip's `eventRating`. */
export const eventLabels: Record<string, string | undefined> = {
  hardBrake: 'Hard Brake',
  hardTurn: 'Hard Turn',
  overSpeeding: 'Speeding',
  phoneUse: 'Phone Use',
  rapidAcceleration: 'Acceleration',
};

export const getEventImageUrl = (key: string, rating: string): string =>
  `images/${rating.toLowerCase()}-${key.toLowerCase().replaceAll(' ', '-')}.png`;
