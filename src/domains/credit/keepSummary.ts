import type { CreditSummary } from '../../operations/creditAnswers';
import { stores } from '../../stores/stores';
import { withoutNulls } from '../../utils/records';

/** For all pages of credit monitoring. What the bureau doesn't know can come as null, and is simply missing then. */
export const keepSummary = (summary: CreditSummary): void => stores.monitorCredit.set(withoutNulls(summary));
