import { pageOfRoute } from '../../hooks/pageOfRoute';
import { Feed } from './Feed';
import { GetStartedFeeds } from './GetStartedFeeds';
import { LinkBankAccountCarousel } from './LinkBankAccountCarousel';
import { Report } from './Report';
import { SetReminder } from './SetReminder';

/** The feed. A card's own page comes with `BudgetCardPage`. */
export default pageOfRoute({ Feed, GetStartedFeeds, LinkBankAccountCarousel, Report, SetReminder });
