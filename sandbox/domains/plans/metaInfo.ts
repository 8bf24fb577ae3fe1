import { planFeatures } from './features';

const version = '4.0.120';

const STATES = `
AL Alabama|AK Alaska|AS American Samoa|AZ Arizona|AR Arkansas|CA California|CO Colorado|CT Connecticut
DE Delaware|DC District of Columbia|FL Florida|GA Georgia|GU Guam|HI Hawaii|ID Idaho|IL Illinois|IN Indiana
IA Iowa|KS Kansas|KY Kentucky|LA Louisiana|ME Maine|MD Maryland|MA Massachusetts|MI Michigan|MN Minnesota
MS Mississippi|MO Missouri|MT Montana|NE Nebraska|NV Nevada|NH New Hampshire|NJ New Jersey|NM New Mexico
NY New York|NC North Carolina|ND North Dakota|MP Northern Mariana Islands|OH Ohio|OK Oklahoma|OR Oregon
PA Pennsylvania|PR Puerto Rico|RI Rhode Island|SC South Carolina|SD South Dakota|TN Tennessee|TX Texas|UT Utah
VT Vermont|VA Virginia|VI Virgin Islands|WA Washington|WV West Virginia|WI Wisconsin|WY Wyoming`;

/** Address forms use `stateCode`, pickers `name` and `abbreviation`. */
const states = STATES.trim()
  .split(/[|\n]/)
  .map((line) => {
    const abbreviation = line.slice(0, 2);
    return { name: line.slice(3), abbreviation, stateCode: abbreviation };
  });

const card = (id: string, title: string, description: string, logoId: string, colour: string) => ({
  id: `explore-kivo-${id}`,
  title,
  description,
  logoId,
  colour,
});

const exploreCards = [
  card('wallet', 'Brella', 'Cash for the days before payday', 'brella', '#ECEAFF'),
  card('credit-report', 'Credit report', 'Your score, and what moves it', 'Credit_Monitoring.png', '#E2EEFF'),
  card('budget', 'Budget', 'See where your money goes', 'budget-home', '#FEE8DB'),
  card('tax', 'Taxes', 'File your return for free', 'tax', '#E0F2E5'),
  card('protect', 'Protect', 'Know when your data leaks', 'data_protected', '#F7E7F9'),
  card('cashbacks', 'Cash back', 'Earn while you shop', 'cashback-v2_d0qa7o', '#F6ECD7'),
  card('insurance', 'Car insurance', 'Compare quotes in minutes', 'carInsurance', '#E1F3F7'),
  card('review', 'Review & win', 'Tell us what you think', 'like_thumbs_up.png', '#FFE6E3'),
];

/** The app requests this each time it starts. */
export const metaInfo = (now: number) => ({
  fetchedAt: new Date(now).toISOString(),
  minAndroidAppVersion: version,
  miniOSAppVersion: version,
  subscriptionPlans: [
    { id: 'basic', name: 'Basic', amount: 0, frequency: 'month' },
    { id: 'plus', name: 'Plus', amount: 2.47, frequency: 'month' },
    { id: 'pro', name: 'Pro', amount: 9.97, frequency: 'month' },
  ],
  planFeatures: [planFeatures],
  USStateList: states,
  screenData: { explore: { cards: exploreCards } },
});
