/** The boost in dollars that filing unlocks, by plan. */
export const filingBoosts: Record<string, number> = { plus: 50 };

const questions = [
  {
    icon: 'refund_timer',
    title: 'When will my refund arrive?',
    shortSubTitle: 'Most refunds arrive within 21 days.',
    subTitle:
      'Most refunds arrive within 21 days after the return was accepted. Paper checks take up to two weeks longer.',
  },
  {
    icon: 'tax_issue',
    title: 'What if my return is rejected?',
    shortSubTitle: 'Nothing is lost: mend it and send it again.',
    subTitle:
      'Nothing is lost. Open the return, correct what was found, and send it again. Most rejections come from a mistyped number or name.',
  },
  {
    icon: 'tax_bank',
    title: 'Can my refund go to several accounts?',
    shortSubTitle: 'Yes, to up to three.',
    subTitle:
      'Yes, to up to three accounts. Link them with Kivo, and you see each part in your transactions.',
  },
  {
    icon: 'tax_bank',
    title: 'How do I pay tax that I owe?',
    shortSubTitle: 'From your bank account or by card, until the due date.',
    subTitle:
      'From your bank account or by card, on the pages of the tax offices, until the due date. Later payments cost interest.',
  },
];

/** The app parses each value as JSON. */
export const configValues: Record<string, string> = {
  TAX_PLAN_FEES: JSON.stringify(filingBoosts),
  TAX_FAQS: JSON.stringify(questions),
  STATE_TAX_PAYMENT_LINKS: JSON.stringify({
    NY: 'https://tax.newyork.example/pay',
    TX: 'https://tax.texas.example/pay',
  }),
};
