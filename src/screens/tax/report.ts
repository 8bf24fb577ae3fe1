import { type AnalyticsEvent, PushEvent } from '../../telemetry/PushEvent';

/** Events of taxes go without a label, except for those of the questions about a return. */
export const report = (
  category: AnalyticsEvent['category'],
  action: AnalyticsEvent['action'],
  additionalData?: Record<string, unknown>,
): void => PushEvent({ category, action, additionalData });
