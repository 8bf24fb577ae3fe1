/** What happens inside the pages of the bank-linking service, as it tells it itself. */
export interface BankLinkingEvent {
  eventName: string;
  metadata?: Record<string, unknown>;
}

type Listener = (event: BankLinkingEvent) => void;

const listeners = new Set<Listener>();

export const bankLinking = {
  onEvent(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  emit(event: BankLinkingEvent): void {
    for (const listener of listeners) listener(event);
  },
};
