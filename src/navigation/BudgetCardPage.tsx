import { pageOfRoute } from '../hooks/pageOfRoute';
import CategoryDetails from '../screens/budget/CategoryDetails';
import UpcomingTransaction from '../screens/budget/UpcomingTransaction';
import SecondaryCard from '../screens/feed/secondary/SecondaryCard';

/** These screens share most of their components, so they are bundled in one file. */
export default pageOfRoute({ CategoryDetails, SecondaryCard, UpcomingTransaction });
