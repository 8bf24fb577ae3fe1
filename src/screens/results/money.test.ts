import { repaymentTexts } from './money';

const updated = 'Your kivo balance has been updated ';

test.each([
  [{ amountPaid: '40' }, "You've paid $40.00", "You've paid $40.00"],
  [{ amountPaid: '1,250.50' }, "You've paid $1,250.50", "You've paid $1,250.50"],
  [{ amountPaid: 'soon' }, "You've paid $0.00", "You've paid $0.00"],
  [
    { amountBreakdown: { addedToWallet: 20, totalDuesPaid: 5 } },
    '$20 added $5 paid',
    `${updated}$5.00 paid for dues`,
  ],
  [{ amountBreakdown: { addedToWallet: 0, totalDuesPaid: 12.5 } }, '$12.50 paid', '$12.50 paid for dues'],
  [{ amountBreakdown: { addedToWallet: 10.456, totalDuesPaid: 0 } }, '$10.46 added ', updated],
  [
    { amountPaid: '40', amountBreakdown: { addedToWallet: 0, totalDuesPaid: 0 } },
    "You've paid $40.00",
    "You've paid $40.00",
  ],
])('the texts for a card payment of %j', (payment, title, info) => {
  expect(repaymentTexts(payment)).toEqual({ title, info });
});
