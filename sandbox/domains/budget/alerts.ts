import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';

const channels = {
  feed: 'Feed',
  pushNotification: 'Push notifications',
  email: 'Email',
  sms: 'Text messages',
};

export const alerts = {
  overdraft: 'Overdraft',
  bankFees: 'Bank fees',
  billsAndSubscriptions: 'Bills and subscriptions',
  spend: 'Spending',
  duplicatePayment: 'Duplicate payments',
  income: 'Income',
  creditMonitoring: 'Credit monitoring',
  identityTheft: 'Identity theft',
  tax: 'Tax',
};

export const alertSettings = {
  getPfmSettings(_: unknown, context: Context) {
    const { alertsOff } = caller(context);
    const alertTypes = (channel: string) =>
      Object.entries(alerts).map(([key, name]) => ({
        key,
        name,
        isEnabled: !alertsOff.has(`${channel}.${key}`),
      }));
    return {
      pfmSettings: Object.entries(channels).map(([key, name]) => ({
        key,
        name,
        alertTypes: alertTypes(key),
      })),
    };
  },
  updatePfmSettings(
    { input }: Input<{ category: string; type: string; isEnabled: boolean }>,
    context: Context,
  ) {
    const { alertsOff } = caller(context);
    const { category = '', type = '', isEnabled } = input ?? {};
    if (!Object.hasOwn(channels, category) || !Object.hasOwn(alerts, type))
      throw new Refusal('There is no such alert.');
    if (isEnabled) alertsOff.delete(`${category}.${type}`);
    else alertsOff.add(`${category}.${type}`);
    return { success: true };
  },
};
