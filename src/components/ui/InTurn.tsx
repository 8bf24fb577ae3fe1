import type { ReactNode } from 'react';

export interface InTurnProps {
  /** The height is remembered under this name for the next time. */
  name: string;
  /** Used until the real height is known. */
  usualHeight: number;
  children: ReactNode;
}

/** Phones scroll in a separate thread, so everything can be rendered at once. */
export const InTurn = ({ children }: InTurnProps) => children;
