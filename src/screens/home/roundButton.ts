import { spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';

const COUNT = 4;
const availableWidth = screenWidth - 2 * spacing.s4;

/** The buttons are smaller on narrow screens, to keep a gap between them. */
const side = Math.min(72, (availableWidth - (COUNT - 1) * spacing.s3) / COUNT);

/** The gap between two buttons. Labels that are wider than their button extend into it. */
export const buttonGap = (availableWidth - COUNT * side) / (COUNT - 1);

export const roundButton = { width: side, height: side, backgroundColor: 'white' } as const;
