import { config } from '../../config/config';
import { fetchWithin, RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';

export interface PlaceSuggestion {
  id: string;
  /** For example "1420 Barton Springs Rd" and "Austin, TX 78704". */
  title: string;
  subtitle: string;
}

export interface Place {
  name: string;
  addressComponents: { types: string[]; name: string; shortName: string }[];
}

const request = <T>(query: Record<string, string>): Promise<T> =>
  fetchWithin(
    RESPONSE_TIMEOUT_MS,
    `${config.outsideUrl}/places?${new URLSearchParams(query)}`,
    (response) => {
      if (!response.ok) throw new Error('Addresses can’t be looked up right now');
      return response.json();
    },
  );

/** Searches for addresses. The SDK of the address service isn't included, so only the sandbox returns results. */
export const places = {
  isIncluded: config.outsideUrl !== undefined,
  suggest: (input: string, country: string): Promise<PlaceSuggestion[]> => request({ input, country }),
  find: (id: string): Promise<Place> => request({ id }),
};
