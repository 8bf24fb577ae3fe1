import { pageOfRoute } from '../hooks/pageOfRoute';
import CategoryDetails from '../screens/budget/CategoryDetails';
import UpcomingTransaction from '../screens/budget/UpcomingTransaction';
import SecondaryCard from '../screens/feed/secondary/SecondaryCard';

/** What explains a category, the days ahead or a card of the feed is made of the same pieces. */
export default pageOfRoute({ CategoryDetails, SecondaryCard, UpcomingTransaction });
