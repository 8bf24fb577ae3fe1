import type { faces } from '../../constants/tokens';

/** These files are placeholders. The licensed fonts can replace them under the same names. */
export const faceFiles: Record<(typeof faces)[keyof typeof faces], number> = {
  'ClashDisplay-Medium': require('../../assets/fonts/ClashDisplay-Medium.ttf'),
  'ClashDisplay-Semibold': require('../../assets/fonts/ClashDisplay-Semibold.ttf'),
  'ClashGrotesk-Medium': require('../../assets/fonts/ClashGrotesk-Medium.ttf'),
  'ClashGrotesk-Regular': require('../../assets/fonts/ClashGrotesk-Regular.ttf'),
};
