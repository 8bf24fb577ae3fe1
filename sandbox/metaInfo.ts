const version = '4.0.120';

const STATES = `
AL Alabama|AK Alaska|AS American Samoa|AZ Arizona|AR Arkansas|CA California|CO Colorado|CT Connecticut
DE Delaware|DC District of Columbia|FL Florida|GA Georgia|GU Guam|HI Hawaii|ID Idaho|IL Illinois|IN Indiana
IA Iowa|KS Kansas|KY Kentucky|LA Louisiana|ME Maine|MD Maryland|MA Massachusetts|MI Michigan|MN Minnesota
MS Mississippi|MO Missouri|MT Montana|NE Nebraska|NV Nevada|NH New Hampshire|NJ New Jersey|NM New Mexico
NY New York|NC North Carolina|ND North Dakota|MP Northern Mariana Islands|OH Ohio|OK Oklahoma|OR Oregon
PA Pennsylvania|PR Puerto Rico|RI Rhode Island|SC South Carolina|SD South Dakota|TN Tennessee|TX Texas|UT Utah
VT Vermont|VA Virginia|VI Virgin Islands|WA Washington|WV West Virginia|WI Wisconsin|WY Wyoming`;

/** Address forms know a state by its code, pickers by its name and abbreviation. */
const states = STATES.trim()
  .split(/[|\n]/)
  .map((line) => {
    const abbreviation = line.slice(0, 2);
    return { name: line.slice(3), abbreviation, stateCode: abbreviation };
  });

/** What every start of the app asks for. */
export const metaInfo = (now: number) => ({
  fetchedAt: new Date(now).toISOString(),
  minAndroidAppVersion: version,
  miniOSAppVersion: version,
  subscriptionPlans: [
    { id: 'basic', name: 'Basic', amount: 0, frequency: 'month' },
    { id: 'plus', name: 'Plus', amount: 2.47, frequency: 'month' },
    { id: 'pro', name: 'Pro', amount: 9.97, frequency: 'month' },
  ],
  planFeatures: [],
  USStateList: states,
  screenData: { explore: { cards: [] } },
});
