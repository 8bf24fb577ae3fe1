import type { ReactNode } from 'react';

export interface InTurnProps {
  /** By this name its height is known when it is drawn once more. */
  name: string;
  /** Until it has been drawn once. */
  usualHeight: number;
  children: ReactNode;
}

/** Phones scroll on a thread of their own: all of it can come at once. */
export const InTurn = ({ children }: InTurnProps) => children;
