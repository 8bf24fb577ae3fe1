import { createContext } from 'react';

/** True where charts stand as they will in the end, from the first moment: in a picture of them. */
export const StillCharts = createContext(false);
