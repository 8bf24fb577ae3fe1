/** The requests that tell the marketing service what has happened to a message. */
export type MessageReport = 'trackInAppOpen' | 'trackInAppClick' | 'trackInAppClose' | 'inAppConsume';

/** A message that the marketing service wants to be shown inside the app. */
export interface InAppMessage {
  id: string;
  html: string;
  /** Only some messages have one. */
  title?: string;
  /** Tells the service about the user to whom it sent the message, even if they have signed out since. */
  report: (name: MessageReport, details?: { clickedUrl?: string; closeAction?: 'link' | 'back' }) => void;
}

/** A message as the service sends it. */
export interface SentMessage {
  messageId: string;
  /** Missing if the message only contains data. */
  content?: { html?: string | null } | null;
  /** Only "immediate" messages open by themselves. The others are for an inbox, which this app doesn't have. */
  trigger?: { type?: string } | null;
  /** The lowest number is the most urgent. */
  priorityLevel?: number | null;
  /** In milliseconds. */
  expiresAt?: number | null;
  read?: boolean;
  saveToInbox?: boolean;
  inboxMetadata?: { title?: string | null } | null;
}

/** The service's own value for messages without a priority. */
const NO_PRIORITY = 300.5;

const isDue = ({ content, trigger, expiresAt, read }: SentMessage) =>
  !!content?.html &&
  (!trigger || trigger.type === 'immediate') &&
  !read &&
  !(expiresAt && expiresAt < Date.now());

/** The messages that are due, the most urgent first. */
export const dueMessages = (
  messages: readonly SentMessage[],
  report: (message: SentMessage, ...call: Parameters<InAppMessage['report']>) => void,
): InAppMessage[] =>
  messages
    .filter(isDue)
    .sort((a, b) => (a.priorityLevel ?? NO_PRIORITY) - (b.priorityLevel ?? NO_PRIORITY))
    .map((message) => ({
      id: message.messageId,
      html: message.content!.html!,
      title: message.inboxMetadata?.title || undefined,
      report: (...call) => report(message, ...call),
    }));
