import { spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';

const COUNT = 4;
const room = screenWidth - 2 * spacing.s4;

/** On a narrow screen four of them still stand apart. */
const side = Math.min(72, (room - (COUNT - 1) * spacing.s3) / COUNT);

/** Between two of them. Their names may be wider than they are, and take some of it. */
export const buttonGap = (room - COUNT * side) / (COUNT - 1);

/** What the buttons under the amount have in common. */
export const roundButton = { width: side, height: side, backgroundColor: 'white' } as const;
