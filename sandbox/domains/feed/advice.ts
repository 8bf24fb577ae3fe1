import { keyOf } from '../wallet/categories';

/** A row of text. With a `url` it gets a button. */
export const row = (title: string, description: string, logoId?: string, url = '') => ({
  id: keyOf(title),
  title,
  description,
  logoId,
  cta: { type: url && 'link', url },
});

const notify = row(
  'Turn on your notifications',
  'Know right away when money comes in.',
  'notification_zo6fqt.png',
  'kivo://allow-notification',
);
const join = row(
  'Join Kivo Pro/Plus',
  'Members get money before payday, without interest.',
  'subscribe',
  'kivo://choose-plan',
);
const lookAhead = row(
  'Look at the days ahead',
  'Your budget shows what each account will hold.',
  'calendar.png',
  'kivo://budget/home',
);
const bills = row(
  'Know your next bills',
  'All that is due soon, with its day and its account.',
  'Bill',
  'kivo://budget/budget-upcoming-bills',
);
const limit = row(
  'Set a limit',
  'Choose what a month may cost, and see how much of it is left.',
  'spend-alerts.png',
  'kivo://budget/home',
);
const cash = row(
  'Take cash out before payday',
  'It is free. A fee from your bank isn’t.',
  'withdraw_dfrfjq',
  'kivo://withdraw',
);
const earn = row(
  'Earn something on the side',
  'Thousands of jobs wait for somebody with a few free hours.',
  'income_alerts.png',
  'https://www.usajobs.gov',
);

const list = (info: string, ...rows: ReturnType<typeof row>[]) => ({ info: `<p>${info}</p>`, rows });

/** Recommendations by the subject of a card. */
export const advice = {
  fee: list('Three steps keep the next fee away.', notify, lookAhead, cash, join),
  balance: list('There is still time to act.', notify, cash, lookAhead, join),
  income: list('Make the most of it.', bills, limit, earn),
  spending: list('Small steps make a difference.', limit, notify, join),
  bill: list('Be ready for the next one.', bills, notify),
};
