import { config } from '../../config/config';
import { ANSWER_MS, fetchWithin } from '../../utils/fetchWithin';

export interface PlaceSuggestion {
  id: string;
  /** "1420 Barton Springs Rd", and "Austin, TX 78704" under it. */
  title: string;
  subtitle: string;
}

export interface Place {
  name: string;
  addressComponents: { types: string[]; name: string; shortName: string }[];
}

const ask = <T>(query: Record<string, string>): Promise<T> =>
  fetchWithin(ANSWER_MS, `${config.outsideUrl}/places?${new URLSearchParams(query)}`, (answer) => {
    if (!answer.ok) throw new Error('Addresses can’t be looked up right now');
    return answer.json();
  });

/** Looks up addresses. Its service's kit is not included: only the sandbox knows some. */
export const places = {
  isIncluded: config.outsideUrl !== undefined,
  suggest: (input: string, country: string): Promise<PlaceSuggestion[]> => ask({ input, country }),
  find: (id: string): Promise<Place> => ask({ id }),
};
