/** A band for each thing that the score is made of: EXCELLENT, GOOD, AVERAGE or POOR, or "Excellent" and so on. */
export type EventRating = Partial<
  Record<'rapidAcceleration' | 'overSpeeding' | 'phoneUse' | 'hardBrake' | 'hardTurn', string>
>;

/** A person's place in the driving programme. */
export interface KivodriveUser {
  /** The page that goes on from there. */
  screen?: string;
  currentDriver?: { id?: string };
}

export interface DriverMetrics {
  kivodriveScore?: number | null;
  kivodriveScoreType?: string;
  /** Of the way to an offer: 0 to 100. */
  progressPercentage?: number;
  distanceMiles?: number | null;
  tripsCount?: number;
  uniqueDrivingDays?: number;
  dateFirstDrive?: string;
  offerAvailable?: boolean;
  eventRating?: EventRating;
}

/** What an insurer offers to a driver: on the card, on its page, and where it leads. */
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
  /** Absent while the person is no driver. */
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
  /** Miles. */
  distance?: number;
  startAddress?: string;
  endAddress?: string;
  imageUrl?: string;
  drivingBehavior?: { score?: { kivodriveScoreType?: string }; eventRating?: Record<string, string> };
}

/** What somebody has told insurers about themselves; not all has to be answered at once. */
export interface AdUserDetails {
  currentInsuranceProvider?: string;
}

/** It was stored when there is an id. */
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
  /** May hold "{position}" and "{total_ads}". */
  click_url?: string;
}
