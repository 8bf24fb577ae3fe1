import { config } from '../../config/config';
import { tell } from '../outside/tell';

export interface DriveEvent {
  kind: string;
  [field: string]: unknown;
}

type Listener = (event: DriveEvent) => unknown;

const listeners = new Set<Listener>();

/** Whose drives this phone notices. */
let driver: string | undefined;
/** A set-up that ends after one of them came for somebody who may have left. */
let teardowns = 0;

/** Notices drives by itself and tells everyone who listens. */
export const telematics = {
  async setup({ driverId, sdkKey }: { driverId: string; sdkKey: string }): Promise<void> {
    if (!sdkKey) throw new Error('The telematics service has no key');
    tell('telematics', 'setup', { driverId });
    const before = teardowns;
    const service = config.outsideUrl ? await import('./playedDrives') : undefined;
    await service?.register(driverId);
    if (driver === driverId || teardowns !== before) return;
    driver = driverId;
    void service?.followDrives(driverId, () => driver === driverId, telematics.emit);
  },
  /** No drive is noticed any more. */
  async teardown(): Promise<void> {
    driver = undefined;
    teardowns += 1;
    tell('telematics', 'teardown');
  },
  isNoticing: (): boolean => !!driver,
  onEvent(listener: Listener): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  /** Plays a drive in development and test builds. */
  emit(event: DriveEvent): void {
    for (const listener of listeners) listener(event);
  },
};
