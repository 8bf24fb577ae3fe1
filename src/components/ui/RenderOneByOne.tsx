import type { ReactNode } from 'react';

export interface RenderOneByOneProps {
  /** The height is remembered under this name for the next time. */
  name: string;
  /** Used until the real height is known. */
  usualHeight: number;
  children: ReactNode;
}

/** Phones scroll in a separate thread, so everything can be rendered at once. */
export const RenderOneByOne = ({ children }: RenderOneByOneProps) => children;
