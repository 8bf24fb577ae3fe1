import { type Context, caller, type Input, open } from '../../context';
import { receiptsFor } from '../../money/payments';
import { deleteAccount, restoreAccount } from '../../people/deletion';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { isTag } from '../../tags';
import { inboxOf } from '../inbox/inbox';
import { completeSignUp } from '../signup/completeSignUp';

type Changes = Record<string, unknown>;

/** Fields of the request that aren't part of the user record. */
const REQUEST_FIELDS = ['token', 'platform', 'uuid', 'availBrella'];

/** The part of the cash advance that the Plus plan includes, in dollars. */
const PLUS_ADVANCE = 50;

/**
 * For users who were moved to a higher plan: confirming that turns on the cash advance, up to the amount of the plan.
 */
function switchOnAdvance(person: Person) {
  const { detail, isWithoutAdvance } = person;
  if (!isWithoutAdvance || detail.subscriptionChangeType !== 'upgrade') return;
  person.isWithoutAdvance = false;
  if (detail.subscriptionPlan === 'plus')
    detail.unlockedLoanAmount = Math.min(Number(detail.unlockedLoanAmount), PLUS_ADVANCE);
}

function updateUser({ input }: Input<Changes>, context: Context) {
  const person = caller(context);
  const { detail } = person;
  const { step, idDoc, ...changes } = input ?? {};
  const plain = context.world.revealAll(changes) as Changes;
  for (const [name, value] of Object.entries(plain)) if (!REQUEST_FIELDS.includes(name)) detail[name] = value;
  // The document number stays a token, because the app must never read it.
  if (idDoc) detail.idDoc = idDoc;
  if (plain.subscriptionChangeModalSeen) switchOnAdvance(person);
  // The website has already verified everything except the e-mail.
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

function readTag(input: Input<{ varnHandle: string }>['input']): string {
  const tag = input?.varnHandle?.trim() ?? '';
  if (!isTag(tag)) throw new Refusal('A tag has 3 to 25 letters, digits or underscores.');
  return tag;
}

export const user = {
  getUser(_: unknown, context: Context) {
    const state = open(context);
    const { detail, person, now } = state;
    const { world } = context;
    // Delivers reminders that are due, so that the unread count below is up to date.
    inboxOf(person, now);
    return {
      ...detail,
      // Without an id the app shows an empty grey disc in place of the profile button.
      defaultProfileImageId: detail.defaultProfileImageId ?? `Alp_${detail.firstName?.charAt(0) ?? 'K'}`,
      newMoneyReceiptsAvailable: receiptsFor(state).length > 0,
      tokenizeEmail: detail.email && world.alias(detail.email),
      tokenizePhoneNumber: world.phoneAlias(detail.phoneNumber),
    };
  },
  updateUser,
  markCarouselAsExplored: explore('carouselsExplored'),
  markFeatureAsExplored: explore('featuresExplored'),

  /** Whether another user has this tag. */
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
    const { person, detail, now } = open(context);
    if (detail.isKycCompleted) deleteAccount(person, now);
    else context.world.forget(person, context.token);
    return { success: true };
  },
  reactivateUserAccount({ confirmReactivation }: { confirmReactivation?: boolean }, context: Context) {
    const { person, now } = open(context);
    if (!confirmReactivation) throw new Refusal('Please confirm that the account should be restored.');
    if (!restoreAccount(person, now)) throw new Refusal('This account can no longer be restored.');
    return { success: true };
  },

  storeUserFeedback: (_: unknown, context: Context) => ({ success: !!caller(context) }),
  setUserRatingAction(_: unknown, context: Context) {
    caller(context).detail.showRateUsPopUp = false;
    return { success: true };
  },
};
