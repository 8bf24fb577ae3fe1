import { type Context, caller, type Input } from '../../context';
import { isOnTrial } from '../../money/open';
import { Refusal } from '../../refusal';
import { notify } from '../inbox/inbox';
import { groups, readItem, type Sent } from './kinds';
import { type Protection, protectionOf } from './protection';

const PLANS = ['plus', 'pro', 'medium'];

/** Identity protection requires a paid plan or a running trial. */
function openProtection(context: Context) {
  const person = caller(context);
  const { world } = context;
  const { detail } = person;
  if (!isOnTrial({ detail, now: world.now() }) && !PLANS.includes(String(detail.subscriptionPlan)))
    throw new Refusal('You need a Pro or Plus plan to protect your identity.', 'PLAN_NEEDED');
  return { person, world, protection: protectionOf(person, world) };
}

function itemRecords(protection: Protection, { detail }: { detail: { firstName: unknown } }, origin: string) {
  return (group: string) => {
    const items = protection.of(group).map((item) => {
      const content = protection.alerts
        .filter((alert) => alert.item === item)
        .map(({ id, title, createdAt, isSeen }) => ({
          id,
          title,
          subtitle: createdAt.slice(0, 10),
          isNew: !isSeen,
          iconurl: `${origin}/image/upload/icons/issueIcon.png`,
        }));
      return {
        id: item.id,
        ...item.shown,
        ...(group === 'ssn' && { firstName: detail.firstName }),
        ...(content.length && { content }),
      };
    });
    // With `null` the app offers to add data of this kind.
    return [group, items.length ? items : null];
  };
}

function summary(context: Context) {
  const { person, protection } = openProtection(context);
  return { infoMonitored: Object.fromEntries(groups.map(itemRecords(protection, person, context.origin))) };
}

function register(all: Sent[], context: Context) {
  const { person, world, protection } = openProtection(context);
  const items = all.map((sent) => readItem(sent, world)).filter((item) => item !== undefined);
  if (items.length < all.length) throw new Refusal('Please check what you have entered.', 'INVALID_DATA');
  for (const item of items) {
    const alert = protection.add(item, world.now());
    const message = { title: 'New identity alert', url: 'kivo://identity-protect' };
    if (alert) notify(person, world.now(), { ...message, body: alert.title });
  }
  return { success: true, ...summary(context) };
}

export const protection = {
  getIDPSummary: (_: unknown, context: Context) => summary(context),
  updateIDPSummary: ({ input }: Input<Sent>, context: Context) => register([input ?? {}], context),
  modifyIDPparameters: ({ input }: Input<{ parameters: Sent[] }>, context: Context) =>
    register(input?.parameters ?? [], context),
  removeIDPMonitoring({ input }: Input<{ monitorId: string }>, context: Context) {
    if (!openProtection(context).protection.remove(input?.monitorId))
      throw new Refusal('This is not monitored.');
    return { success: true };
  },

  getIDPAlerts: (_: unknown, context: Context) =>
    openProtection(context).protection.alerts.map(({ id, kind, isSeen, createdAt, record }) => ({
      _id: id,
      seen: isSeen,
      alertSubType: kind,
      alertDetails: { class: kind, createdAt, properties: record },
    })),
  markAlertSeen({ input }: Input<{ id: string }>, context: Context) {
    const alert = openProtection(context).protection.alerts.find(({ id }) => id === input?.id);
    if (!alert) throw new Refusal('This alert does not exist.');
    alert.isSeen = true;
    return { success: true };
  },

  getIDPInsuranceInfo(_: unknown, context: Context) {
    caller(context);
    return {
      header: '$1M ID theft insurance',
      para1:
        'Your plan insures you for up to <b>$1 million</b> against the costs of a stolen identity: lost wages, legal fees, and money that was taken and not paid back.',
      para2:
        'When something happens, <b>call us first</b>. One specialist stays with you, talks to banks and offices in your name, and goes on until your records are right again.',
      contactNumber: '+1-800-555-0142',
    };
  },
};
