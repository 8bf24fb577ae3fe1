import { pageOfRoute } from '../../hooks/pageOfRoute';
import { Feed } from './Feed';
import { GetStartedFeeds } from './GetStartedFeeds';
import { LinkBankAccountCarousel } from './LinkBankAccountCarousel';
import { Report } from './Report';
import { SetReminder } from './SetReminder';

/** The details screen of a card isn't here: it is bundled with `BudgetCardPage`. */
export default pageOfRoute({ Feed, GetStartedFeeds, LinkBankAccountCarousel, Report, SetReminder });
