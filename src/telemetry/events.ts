import type { AnalyticsEvent } from './PushEvent';
import { PushEvent } from './PushEvent';

type Reporter = (
  action: AnalyticsEvent['action'],
  additionalData?: Record<string, unknown>,
  options?: Parameters<typeof PushEvent>[1],
) => void;

const reporter =
  (category: AnalyticsEvent['category']): Reporter =>
  (action, additionalData, options) =>
    PushEvent({ category, action, label: action, additionalData }, options);

/** The everyday events, whose label repeats their name. */
export const clicked = reporter('clicked');
export const opened = reporter('opened');
export const viewed = reporter('viewed');
export const entered = reporter('entered');
export const selected = reporter('selected');
