export interface PaymentTag {
  name: string;
  /** A path in the app's folder on the image CDN. */
  imageUrl: string;
  color: `#${string}`;
}

const tag = (name: string, icon: string, color: PaymentTag['color']): PaymentTag => ({
  name,
  imageUrl: `icons/reason-pay-${icon}`,
  color,
});

/** The backend stores these names with the payments, so the misspelled one has to stay. `tagText` corrects it. */
export const paymentPurposeTags: readonly PaymentTag[] = [
  tag('Food & Drink', 'grocery', '#F59E0B'),
  tag('Entertainment', 'entertainment', '#EC4899'),
  tag('Utilities', 'utilities', '#D472FF'),
  tag('Shopping', 'shopping', '#00AFBA'),
  tag('Childcare', 'childcare', '#2E8BFF'),
  tag('Medical', 'medicine', '#FF5E5E'),
  tag('Transport', 'transport', '#FF422E'),
  tag('Education', 'education', '#765AE2'),
  tag('Personal care', 'personal-care', '#00BDD3'),
  tag('Home Improvement', 'home-improvement', '#324EFF'),
  tag('Loans & Mortagages', 'loan-and-mortgages', '#FF7327'),
  tag('Govt. & Non - Profit', 'govt-and-non-profit', '#FF8A54'),
  tag('Transfers', 'transfers', '#5DD39E'),
];
