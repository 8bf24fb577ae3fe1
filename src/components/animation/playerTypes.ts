import type { Ref } from 'react';

/** What both players offer to whoever wants to steer them. What is wished before the file is there comes after it. */
export interface PlayerHandle {
  /** All of it, or from one frame to another. */
  play(from?: number, to?: number): void;
  pause(): void;
  reset(): void;
}

export interface PlayerProps {
  address: string;
  loop: boolean;
  speed: number;
  handle?: Ref<PlayerHandle>;
}
