import { DeviceHeightMapper } from '../../constants/enums';
import { screenHeight, screenWidth } from '../../platform/screen';

/** As low as the smallest iPhones, where pictures and gaps shrink to leave room for the texts. */
export const isLowScreen = screenHeight <= DeviceHeightMapper.SE;

/** Too narrow for most content that is side by side on other phones. */
export const isNarrowScreen = screenWidth < 360;
