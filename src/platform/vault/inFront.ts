import { createContext } from 'react';

/** Whether no other screen covers the form. Only browsers need it: the native code on phones detects that itself. */
export const InFront = createContext(true);
