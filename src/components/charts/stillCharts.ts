import { createContext } from 'react';

/** `true` for charts that are captured as a picture. They are rendered without animations. */
export const StillCharts = createContext(false);
