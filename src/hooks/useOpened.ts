import { useEffect } from 'react';
import { opened, report } from '../telemetry/events';

/** Sends the event for an opened screen, once. */
export function useOpened(...event: Parameters<typeof opened>): void {
  useEffect(() => opened(...event), []);
}

/** The same for the events that `report` sends: they have no label. */
export function useReported(...event: Parameters<typeof report>): void {
  useEffect(() => report(...event), []);
}
