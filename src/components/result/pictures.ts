import { screenWidth } from '../../platform/screen';

export const square = { width: screenWidth, height: screenWidth } as const;

/** Size of the success animation. */
export const successSize = { width: 234, height: 180 } as const;

export const smallSquare = { width: screenWidth * 0.4, height: screenWidth * 0.4, marginBottom: 40 } as const;
