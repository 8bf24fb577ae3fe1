import { pageOfRoute } from '../../hooks/pageOfRoute';
import { CashBoostCarousel } from './CashBoostCarousel';
import { CashBoostHome } from './CashBoostHome';
import { KivoPowerPlay } from './KivoPowerPlay';

export default pageOfRoute({ CashBoostCarousel, CashBoostHome, KivoPowerPlay });
