import type { MonthAmount } from '../../components/charts/chartRules';
import type { CreditSummary } from '../../operations/creditResponses';
import { calendarDay } from '../../utils/dates';
import { counted } from '../../utils/texts';

type History = NonNullable<CreditSummary['creditProgress']>['scoreHistory'];

/** The chart shows months without a score at about the lowest possible score. */
const UNSCORED = 500;

/** The oldest month first. */
export const scoresByMonth = (history: History = []): MonthAmount[] =>
  history
    .map(({ scoreMetrics, createdAt }) => ({
      date: calendarDay(createdAt).slice(0, 7),
      amount: scoreMetrics?.creditScore || UNSCORED,
    }))
    .reverse();

/** For example "+25 pts", "+1 pt" or "-7 pts". */
export function pointsText(points = 0): string {
  return `${points > 0 ? '+' : ''}${counted(points, 'pt')}`;
}
