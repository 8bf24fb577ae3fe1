import { config } from '../../config/config';
import { fetchWithin, RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';

/** An event from the screens of the bank-linking service, in its own format. */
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

/** The service that links bank accounts. Its SDK isn't included, so only the sandbox has banks. */
export const bankLinking = {
  isIncluded: config.outsideUrl !== undefined,
  /** The banks that the user can link with this token: all of them, or only the one that needs a new sign-in. */
  banks: (linkToken: string): Promise<Bank[]> =>
    fetchWithin(
      RESPONSE_TIMEOUT_MS,
      `${config.outsideUrl}/banks?token=${encodeURIComponent(linkToken)}`,
      (response) => {
        if (!response.ok) throw new Error('Banks can’t be looked up right now');
        return response.json();
      },
    ),
  onEvent(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  emit(event: BankLinkingEvent): void {
    for (const listener of listeners) listener(event);
  },
};
