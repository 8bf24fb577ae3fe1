import { type Context, caller, type Input, open } from '../../context';

import { receiptsFor } from '../../money/payments';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { inboxOf } from '../inbox/inbox';
import { completeSignUp } from '../signup/completeSignUp';

type Changes = Record<string, unknown>;

/** Fields of an update that are no part of the person's record. */
const ASIDE = ['token', 'platform', 'uuid', 'availBrella'];

/** Dollars of the cash advance that the Plus plan covers. */
const WITHIN_PLUS = 50;

/** Whoever has agreed to the higher plan that we gave them may use what it covers of the cash advance. */
function switchOnAdvance(person: Person) {
  const { detail, isWithoutAdvance } = person;
  if (!isWithoutAdvance || detail.subscriptionChangeType !== 'upgrade') return;
  person.isWithoutAdvance = false;
  if (detail.subscriptionPlan === 'plus')
    detail.unlockedLoanAmount = Math.min(Number(detail.unlockedLoanAmount), WITHIN_PLUS);
}

function updateUser({ input }: Input<Changes>, context: Context) {
  const person = caller(context);
  const { detail } = person;
  const { step, idDoc, ...changes } = input ?? {};
  const plain = context.world.revealAll(changes) as Changes;
  for (const [name, value] of Object.entries(plain)) if (!ASIDE.includes(name)) detail[name] = value;
  // The number of a document stays an alias: the app never gets to read it.
  if (idDoc) detail.idDoc = idDoc;
  if (plain.subscriptionChangeModalSeen) switchOnAdvance(person);
  // On the web everything else was asked for and proven.
  const isWebSignUp = (detail.meta as { lastOnboardedStep?: string }).lastOnboardedStep === 'dobScreen_web';
  if (isWebSignUp && step === 'EmailEnterScreen') completeSignUp(person);
  if (person.skipEmailReview && step === 'addressScreen') completeSignUp(person);
  if (step) detail.meta = { ...(detail.meta as object), lastOnboardedStep: step };
  return { success: true, ...detail };
}

function explore(field: 'carouselsExplored' | 'featuresExplored') {
  return ({ input }: Input<{ featureName: string }>, context: Context) => {
    const { detail } = caller(context);
    if (input?.featureName) detail[field] = { ...(detail[field] as object), [input.featureName]: true };
    return { success: true };
  };
}

const TAG = /^[a-z0-9_]{3,25}$/i;

function readTag(input: Input<{ varnHandle: string }>['input']): string {
  const tag = input?.varnHandle?.trim() ?? '';
  if (!TAG.test(tag)) throw new Refusal('A tag has 3 to 25 letters, digits or underscores.');
  return tag;
}

export const user = {
  getUser(_: unknown, context: Context) {
    const state = open(context);
    const { detail, person, now } = state;
    const { world } = context;
    // A reminder may have come due.
    inboxOf(person, now);
    return {
      ...detail,
      newMoneyReceiptsAvailable: receiptsFor(state).length > 0,
      tokenizeEmail: detail.email && world.alias(detail.email),
      tokenizePhoneNumber: world.phoneAlias(detail.phoneNumber),
    };
  },
  updateUser,
  markCarouselAsExplored: explore('carouselsExplored'),
  markFeatureAsExplored: explore('featuresExplored'),

  /** Whether somebody else has this tag. */
  checkVarnHandle({ input }: Input<{ varnHandle: string }>, { world, token }: Context) {
    return { varnHandleFound: world.isTagTaken(readTag(input), world.personOf(token)) };
  },
  checkAndStoreVarnHandle({ input }: Input<{ varnHandle: string }>, context: Context) {
    const person = caller(context);
    const tag = readTag(input);
    if (context.world.isTagTaken(tag, person)) {
      throw new Refusal('This tag is already taken. Please try another one.');
    }
    person.detail.varnHandle = tag;
    return { success: true, varnHandle: tag };
  },

  getUserAccountsStatus(_: unknown, context: Context) {
    const { userAccountStatus, checkingAccountsLinked, checkingAccountsPreLinked, primaryBankCardStatus } =
      caller(context).detail;
    return { userAccountStatus, checkingAccountsLinked, checkingAccountsPreLinked, primaryBankCardStatus };
  },
  setPreferredChannel({ input }: Input<{ channel: string }>, context: Context) {
    const { detail } = caller(context);
    const channel = input?.channel ?? '';
    if (!['email', 'sms'].includes(channel)) throw new Refusal('We can write an e-mail or a text message.');
    detail.preferredChannel = channel;
    return { success: true, channel };
  },

  deactivateUserAccount(_: unknown, context: Context) {
    const { detail } = caller(context);
    Object.assign(detail, { userAccountStatus: 'deactivated', userLoanStatus: 0, kycCheck: null });
    return { success: true };
  },
  reactivateUserAccount({ confirmReactivation }: { confirmReactivation?: boolean }, context: Context) {
    const { detail } = caller(context);
    if (!confirmReactivation) throw new Refusal('Please confirm that the account should be restored.');
    Object.assign(detail, { userAccountStatus: 'subscribed', userLoanStatus: 3, kycCheck: 'qualified' });
    return { success: true };
  },

  storeUserFeedback: (_: unknown, context: Context) => ({ success: !!caller(context) }),
  setUserRatingAction(_: unknown, context: Context) {
    caller(context).detail.showRateUsPopUp = false;
    return { success: true };
  },
};
