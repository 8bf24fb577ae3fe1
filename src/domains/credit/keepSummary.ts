import type { CreditSummary } from '../../operations/creditAnswers';
import { stores } from '../../stores/stores';

/** For all pages of credit monitoring. What the bureau doesn't know can come as null, and is simply missing then. */
export const keepSummary = (summary: CreditSummary): void =>
  stores.monitorCredit.set(JSON.parse(JSON.stringify(summary), (_, value) => value ?? undefined));
