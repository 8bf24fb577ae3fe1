const version = '4.0.120';

const STATES =
  'AL AK AS AZ AR CA CO CT DE DC FL GA GU HI ID IL IN IA KS KY LA ME MD MA MI MN MS MO MT NE NV NH NJ NM NY NC ND MP OH OK OR PA PR RI SC SD TN TX UT VT VA VI WA WV WI WY';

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
  USStateList: STATES.split(' ').map((stateCode) => ({ stateCode })),
  screenData: { explore: { cards: [] } },
});
