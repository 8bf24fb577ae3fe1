/** A rating for each part of the driving score: "EXCELLENT", "GOOD", "AVERAGE" or "POOR", in any letter case. */
export type EventRating = Partial<
  Record<'rapidAcceleration' | 'overSpeeding' | 'phoneUse' | 'hardBrake' | 'hardTurn', string>
>;

/** The user's state in the safe driving programme. */
export interface KivodriveUser {
  /** The screen on which the user continues. */
  screen?: string;
  currentDriver?: { id?: string };
}

export interface DriverMetrics {
  kivodriveScore?: number | null;
  kivodriveScoreType?: string;
  /** The progress towards an insurance offer, from 0 to 100. */
  progressPercentage?: number;
  distanceMiles?: number | null;
  tripsCount?: number;
  uniqueDrivingDays?: number;
  dateFirstDrive?: string;
  offerAvailable?: boolean;
  eventRating?: EventRating;
}

/** An insurer's offer: `adUnit` is for the card, `insurerData` for the screen behind it. */
export interface OfferAdUnit {
  adUnit?: {
    insurerName?: string;
    title?: string;
    logoUrl?: string;
    buttonText?: string;
    buttonClickUrl?: string;
  };
  insurerData?: {
    logo?: string;
    details?: {
      title1?: string;
      title2?: string;
      description?: string;
      list?: string[];
      buttonText?: string;
      footerText1?: string;
      footerText2?: string;
    };
  };
}

export interface DriverStatus {
  /** Missing if the user hasn't joined the programme. */
  driverId?: string;
  metrics?: DriverMetrics;
  adUnit?: OfferAdUnit;
}

export interface Place {
  latitude: number;
  longitude: number;
}

export interface DriveTrip {
  tripId?: string;
  startLocation?: Place;
  endLocation?: Place;
  startTime?: string;
  endTime?: string;
  /** In miles. */
  distance?: number;
  startAddress?: string;
  endAddress?: string;
  imageUrl?: string;
  drivingBehavior?: { score?: { kivodriveScoreType?: string }; eventRating?: Record<string, string> };
}

/** The user's answers for insurers. Answers can be missing. */
export interface AdUserDetails {
  currentInsuranceProvider?: string;
}

/** The data was saved if there is an id. */
export interface AdUser {
  _id?: string;
  details?: AdUserDetails;
}

export interface InsuranceQuote {
  ad_id?: string;
  carrier?: string;
  headline?: string;
  /** A list in simple HTML. */
  description?: string;
  large_image_url?: string;
  small_image_url?: string;
  /** Can contain the placeholders "{position}" and "{total_ads}". */
  click_url?: string;
}
