import { DeviceHeightMapper } from '../../constants/enums';
import { screenHeight, screenWidth } from '../../platform/screen';
import { isLowScreen } from '../ui/screenSize';

/** Distance of the dots from the lower edge: just above the footer. */
export const DOTS_BOTTOM = 120;
/** Free space under the texts, for the dots and the footer. */
export const ROOM_BELOW = DOTS_BOTTOM + 16;
/** Free space under the texts if there are neither dots nor a footer. */
export const NO_DOTS_BELOW = 16;

/** On small phones the feature rows need this much more height than a subtitle. */
export const ROOM_FOR_FEATURES = isLowScreen ? 48 : 0;

const phone = { width: screenWidth, height: screenHeight };

/**
 * The height of a square picture as wide as the screen, limited to half of the screen's height and to what the texts
 * leave free. `area` is the height of the carousel.
 */
export function pictureHeight(area: number, { width, height } = phone, below = ROOM_BELOW): number {
  const texts = height <= DeviceHeightMapper.SE ? 206 : 260;
  return Math.max(0, Math.min(width, height / 2, area - below - texts));
}
