import type { AnalyticsEvent } from './PushEvent';
import { PushEvent } from './PushEvent';

type Reporter = (action: AnalyticsEvent['action'], additionalData?: Record<string, unknown>) => void;

const reporter =
  (category: AnalyticsEvent['category']): Reporter =>
  (action, additionalData) =>
    PushEvent({ category, action, label: action, additionalData });

/** The everyday events, whose label repeats their name. */
export const clicked = reporter('clicked');
export const opened = reporter('opened');
export const viewed = reporter('viewed');
export const entered = reporter('entered');
export const selected = reporter('selected');
