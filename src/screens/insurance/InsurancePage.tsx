import { pageOfRoute } from '../../hooks/pageOfRoute';
import { InsuranceMyQuote } from './InsuranceMyQuote';
import { InsuranceOnboard } from './InsuranceOnboard';
import { InsuranceQuotes } from './InsuranceQuotes';

export default pageOfRoute({ InsuranceMyQuote, InsuranceOnboard, InsuranceQuotes });
