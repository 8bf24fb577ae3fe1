import { useEffect } from 'react';
import { opened } from '../telemetry/events';

/** Reports once that a screen was opened. */
export function useOpened(...event: Parameters<typeof opened>): void {
  useEffect(() => opened(...event), []);
}
