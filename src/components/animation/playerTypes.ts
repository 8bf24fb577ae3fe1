import type { Ref } from 'react';

/** What both players offer to whoever wants to steer them. */
export interface PlayerHandle {
  play(): void;
  pause(): void;
  reset(): void;
}

export interface PlayerProps {
  address: string;
  loop: boolean;
  speed: number;
  handle?: Ref<PlayerHandle>;
}
