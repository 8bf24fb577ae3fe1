import type { Ref } from 'react';

/** Controls of a player. The last command that is given before the file has loaded runs afterwards. */
export interface PlayerHandle {
  /** Plays the whole animation, or the frames from `from` to `to`. */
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
