import { config } from '../../config/config';
import { ANSWER_MS, fetchWithin } from '../../utils/fetchWithin';

/** What happens inside the pages of the bank-linking service, as it tells it itself. */
export interface BankLinkingEvent {
  eventName: string;
  metadata?: Record<string, unknown>;
}

export interface Bank {
  id: string;
  name: string;
  accounts: { id: string; name: string; mask: string; subtype: string }[];
}

type Listener = (event: BankLinkingEvent) => void;

const listeners = new Set<Listener>();

/** The service that links bank accounts. Its kit is not included: only the sandbox has banks. */
export const bankLinking = {
  isIncluded: config.outsideUrl !== undefined,
  /** The banks that a link token is good for: all of them, or the one to sign in to anew. */
  banks: (linkToken: string): Promise<Bank[]> =>
    fetchWithin(ANSWER_MS, `${config.outsideUrl}/banks?token=${encodeURIComponent(linkToken)}`, (answer) => {
      if (!answer.ok) throw new Error('Banks can’t be looked up right now');
      return answer.json();
    }),
  onEvent(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  emit(event: BankLinkingEvent): void {
    for (const listener of listeners) listener(event);
  },
};
