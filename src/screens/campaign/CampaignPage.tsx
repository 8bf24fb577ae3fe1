import { pageOfRoute } from '../../hooks/pageOfRoute';
import { Halloween } from './Halloween';
import { HalloweenHorray } from './HalloweenHorray';
import { HalloweenRedeem } from './HalloweenRedeem';
import { ReviewAndWin } from './ReviewAndWin';

export default pageOfRoute({ Halloween, HalloweenHorray, HalloweenRedeem, ReviewAndWin });
