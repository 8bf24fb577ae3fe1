import { pageOfRoute } from '../../hooks/pageOfRoute';
import { CreditAlerts } from './CreditAlerts';
import { CreditProgress } from './CreditProgress';
import { DebtAnalysis } from './DebtAnalysis';
import { FactorPage } from './FactorPage';
import { MonitorCashCarousel } from './MonitorCashCarousel';
import { MonitorCredit } from './MonitorCredit';
import { MonitoredAccounts } from './MonitoredAccounts';
import { ScoreFactors } from './ScoreFactors';
import { SimulateScore } from './SimulateScore';

/** `FactorPage` renders the screens of all single factors, such as `CreditAge`. */
export default pageOfRoute(
  {
    CreditAlerts,
    CreditProgress,
    DebtAnalysis,
    MonitorCashCarousel,
    MonitorCredit,
    MonitoredAccounts,
    ScoreFactors,
    SimulateScore,
  },
  FactorPage,
);
