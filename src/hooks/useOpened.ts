import { useEffect } from 'react';
import { opened, report } from '../telemetry/events';

/** Reports once that a screen was opened. */
export function useOpened(...event: Parameters<typeof opened>): void {
  useEffect(() => opened(...event), []);
}

/** The same for screens whose event has no label, or is counted in another category. */
export function useReported(...event: Parameters<typeof report>): void {
  useEffect(() => report(...event), []);
}
