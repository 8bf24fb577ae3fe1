import { useEffect } from 'react';
import { opened, report } from '../telemetry/events';

/** Sends the event for an opened screen, once. */
export function useOpened(...event: Parameters<typeof opened>): void {
  useEffect(() => opened(...event), []);
}

/** Like `useOpened`, for events without a label or with another category. */
export function useReported(...event: Parameters<typeof report>): void {
  useEffect(() => report(...event), []);
}
