import type { ReactNode } from 'react';

/** Browsers announce elements with the roles "alert" and "status" themselves. */
export const Announcement = (_: { children: ReactNode }) => null;
