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

/** Credit monitoring. Each factor has a page of its own, drawn by one. */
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
