import { DeviceHeightMapper } from '../../constants/enums';
import { screenHeight, screenWidth } from '../../platform/screen';

/** No higher than the smallest iPhones: pictures and gaps leave their room to the words. */
export const isLowScreen = screenHeight <= DeviceHeightMapper.SE;

/** What stands side by side elsewhere hardly fits here. */
export const isNarrowScreen = screenWidth < 360;
