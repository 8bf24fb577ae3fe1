import { WithDrawError } from '../../constants/enums';
import { services } from '../../services/services';

const LIMITS: readonly (string | undefined)[] = [WithDrawError.DAILY_LIMIT, WithDrawError.WEEKLY_LIMIT];

export const isLimit = (code?: string): boolean => LIMITS.includes(code);

/** Says how long to wait. */
export const showLimit = (reason?: string): void =>
  services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'WithDrawLimit', reason } });
