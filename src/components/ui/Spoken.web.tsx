import type { ReactNode } from 'react';

/** Browsers go by the roles "alert" and "status". */
export const Spoken = (_: { children: ReactNode }) => null;
