import type { AnalyticsEvent } from './PushEvent';
import { PushEvent } from './PushEvent';

type Details = [additionalData?: Record<string, unknown>, options?: Parameters<typeof PushEvent>[1]];

const reporter =
  (category: AnalyticsEvent['category']) =>
  (action: AnalyticsEvent['action'], ...[additionalData, options]: Details): void =>
    PushEvent({ category, action, label: action, additionalData }, options);

/** These send the event's name as its label too. New events use them. */
export const clicked = reporter('clicked');
export const opened = reporter('opened');
export const viewed = reporter('viewed');
export const entered = reporter('entered');
export const selected = reporter('selected');
export const submitted = reporter('submitted');

/** For the events that have never had a label: with one, their statistics would be split in two. */
export const report = (
  category: AnalyticsEvent['category'],
  action: AnalyticsEvent['action'],
  ...[additionalData, options]: Details
): void => PushEvent({ category, action, additionalData }, options);
