import { createContext } from 'react';

/** Whether no other page covers the form. Phones see that by themselves. */
export const InFront = createContext(true);
