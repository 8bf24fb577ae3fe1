import { spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';

/** On a narrow screen four of them still stand apart. */
const side = Math.min(72, (screenWidth - 2 * spacing.s4 - 3 * spacing.s3) / 4);

/** What the buttons under the amount have in common. */
export const roundButton = { width: side, height: side, backgroundColor: 'white' } as const;
