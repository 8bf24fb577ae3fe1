import { DeviceHeightMapper } from '../../constants/enums';
import { screenHeight, screenWidth } from '../../platform/screen';
import { isLowScreen } from '../ui/screenSize';

/** The dots stand this far above the lower edge: just above the footer. */
export const DOTS_BOTTOM = 120;
/** Kept free under the texts, for dots and footer. */
export const ROOM_BELOW = DOTS_BOTTOM + 16;
/** Where there are neither dots nor a footer of the carousel. */
export const NO_DOTS_BELOW = 16;

/** On a small phone rows of features take this much more than a subtitle. */
export const ROOM_FOR_FEATURES = isLowScreen ? 48 : 0;

const phone = { width: screenWidth, height: screenHeight };

/**
 * A square picture, but never more than half of the screen, nor so much that the texts have no room. `area` is the
 * height of the carousel, which may share the screen with a button.
 */
export function pictureHeight(area: number, { width, height } = phone, below = ROOM_BELOW): number {
  const texts = height <= DeviceHeightMapper.SE ? 206 : 260;
  return Math.max(0, Math.min(width, height / 2, area - below - texts));
}
