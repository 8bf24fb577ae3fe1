import type { ReactNode } from 'react';

/** Browsers announce elements with the roles "alert" and "status" themselves. */
export const Spoken = (_: { children: ReactNode }) => null;
