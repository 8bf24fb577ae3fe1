import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { CreditAlerts } from './CreditAlerts';
import { CreditProgress } from './CreditProgress';
import { DebtAnalysis } from './DebtAnalysis';
import { FactorPage } from './FactorPage';
import { MonitorCashCarousel } from './MonitorCashCarousel';
import { MonitorCredit } from './MonitorCredit';
import { MonitoredAccounts } from './MonitoredAccounts';
import { ScoreFactors } from './ScoreFactors';
import { SimulateScore } from './SimulateScore';

const pages: Record<string, ComponentType> = {
  CreditAlerts,
  CreditProgress,
  DebtAnalysis,
  MonitorCashCarousel,
  MonitorCredit,
  MonitoredAccounts,
  ScoreFactors,
  SimulateScore,
};

/**
 * The page of credit monitoring that its route names. All of them come in one file: what they share loads with them, not
 * before the first screen.
 */
export default function CreditPage() {
  const Page = pages[useRouteName()] ?? FactorPage;
  return <Page />;
}
