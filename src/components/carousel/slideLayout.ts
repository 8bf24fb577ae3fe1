import { DeviceHeightMapper } from '../../constants/enums';

/** The dots stand this far above the lower edge: just above the footer. */
export const DOTS_BOTTOM = 120;
/** Kept free under the texts, for dots and footer. */
export const ROOM_BELOW = DOTS_BOTTOM + 20;

/** A square picture, but never more than half of the screen, nor so much that the texts have no room. */
export function pictureHeight(width: number, height: number): number {
  const texts = height <= DeviceHeightMapper.SE ? 230 : 260;
  return Math.max(0, Math.min(width, height / 2, height - ROOM_BELOW - texts));
}
