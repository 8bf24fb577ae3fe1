import { WithDrawError } from '../../constants/enums';
import { services } from '../../services/services';

const LIMITS: readonly (string | undefined)[] = [WithDrawError.DAILY_LIMIT, WithDrawError.WEEKLY_LIMIT];

export const isLimit = (code?: string): boolean => LIMITS.includes(code);

/** Opens a screen that tells the user how long to wait. */
export const showLimit = (reason?: string): void =>
  services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'WithDrawLimit', reason } });
