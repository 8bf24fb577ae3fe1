import { randomUUID } from 'node:crypto';
import { unlockBoost } from '../../money/boosts';
import type { Open } from '../../money/open';
import type { BankAccount } from '../../money/wallet';
import type { Person } from '../../people/person';
import type { TaxReturn } from '../../people/taxReturn';
import type { World } from '../../world';
import { filingBoosts } from './config';

interface RefundEntry {
  refundAmount?: string;
  /** Set once the account for this refund is linked. */
  accountDetails?: object;
}

/** What the app saves about one jurisdiction. Users who don't share their return enter this themselves. */
interface Answers {
  refunds?: Record<string, RefundEntry>;
  accountDetails?: object;
}

interface Checkout {
  person: Person;
  dollars: number;
  isPaid: boolean;
}

/** What the sandbox knows about a user's filing, apart from the partner's return. */
interface Filing {
  /** Tokens that open the partner's page. Each new one starts the filing over; the app gets the latest. */
  links: string[];
  tip?: { status: 'paid' | 'none'; dollars: number };
  saved: Record<string, unknown>;
  /** The refund whose account the user links next. `known` are the accounts that were linked before. */
  awaitedRefund?: { jurisdiction: string; entry: string; known: string[] };
}

const filings = new WeakMap<Person, Filing>();
const checkouts = new Map<string, Checkout>();

export function filingOf(person: Person): Filing {
  const { taxTip } = person;
  const filing = filings.get(person) ?? {
    links: [randomUUID()],
    tip: taxTip ? { status: 'paid', dollars: taxTip } : undefined,
    saved: {},
  };
  filings.set(person, filing);
  return filing;
}

export const filerWith = (world: World, link: string | null) =>
  world.people.find((person) => filings.get(person)?.links.includes(link ?? ''));

const detailsOf = ({ bankName, mask }: BankAccount) => ({ name: bankName, mask });
const answersIn = (filing: Filing, jurisdiction: string) => filing.saved[jurisdiction] as Answers | undefined;

/** Replaces only the jurisdictions that the app sends. */
export function save({ person, wallet }: Open<Person>, data: Record<string, unknown>) {
  const filing = filingOf(person);
  Object.assign(filing.saved, data);
  for (const jurisdiction of Object.keys(data)) {
    const entries = Object.entries(answersIn(filing, jurisdiction)?.refunds ?? {});
    const open = entries.filter(([, { accountDetails }]) => !accountDetails).at(-1);
    if (open)
      filing.awaitedRefund = { jurisdiction, entry: open[0], known: wallet.accounts.map(({ id }) => id) };
  }
}

/** An account that was linked after the user had entered a refund belongs to that refund. */
function assignLinkedAccount({ person, wallet }: Open<Person>) {
  const filing = filingOf(person);
  const { awaitedRefund } = filing;
  const account = awaitedRefund && wallet.accounts.find(({ id }) => !awaitedRefund.known.includes(id));
  const entry =
    awaitedRefund && answersIn(filing, awaitedRefund.jurisdiction)?.refunds?.[awaitedRefund.entry];
  if (!account || !entry) return;
  entry.accountDetails = detailsOf(account);
  filing.awaitedRefund = undefined;
}

/** If the user shares the return, it lists the accounts for refunds and payments. This finds those that are linked. */
function linkedAccounts({ person, wallet }: Open<Person>): Record<string, Answers> {
  const { taxReturn } = person;
  if (taxReturn?.information_disclosure_consent_status !== 'consented') return {};
  const found = (taxReturn.jurisdictions ?? []).flatMap(({ code, refunds = [], payment }) => {
    const accounts = (payment ? [payment] : refunds).map(({ account }) =>
      wallet.accounts.find(({ mask }) => account?.account_number.endsWith(mask)),
    );
    const [first] = accounts;
    const key = code === 'US' ? 'federal_US' : `state-${code}_${code}`;
    return first && accounts.every(Boolean) ? [[key, { accountDetails: detailsOf(first) }] as const] : [];
  });
  return Object.fromEntries(found);
}

/** Everything that was saved, with the accounts that were linked since. */
export function savedData(state: Open<Person>) {
  assignLinkedAccount(state);
  const saved = { ...filingOf(state.person).saved };
  for (const [key, linked] of Object.entries(linkedAccounts(state)))
    saved[key] = { ...(saved[key] as Answers), ...linked };
  return saved;
}

/** Creates a checkout page for a tip. */
export function openCheckout(person: Person, dollars: number): string {
  const id = randomUUID();
  checkouts.set(id, { person, dollars, isPaid: false });
  return id;
}
export const checkoutOf = (id: string | null) => checkouts.get(id ?? '');
export const hasPaid = (person: Person, tip: number) =>
  [...checkouts.values()].some((one) => one.person === person && one.isPaid && one.dollars === tip);

/** The partner has submitted the federal return. On some plans this unlocks a boost. */
export function file(state: Open<Person>, cents: number, isShared: boolean) {
  const { person, wallet } = state;
  const account = {
    account_type: 'checking' as const,
    routing_number: '021000021',
    account_number: `00058172${wallet.primary?.mask ?? '4821'}`,
  };
  const filed: TaxReturn = {
    status: 'submitted',
    information_disclosure_consent_status: isShared ? 'consented' : 'declined',
    jurisdictions: [
      {
        code: 'US',
        submission_status: 'submitted',
        refund_or_amount_owed_cents: cents,
        ...(cents < 0
          ? { payment: { account } }
          : { refunds: [{ refund_method: 'direct_deposit', amount_cents: cents, account }] }),
      },
    ],
  };
  person.taxReturn = filed;
  const boost = filingBoosts[String(person.detail.subscriptionPlan)];
  if (boost) unlockBoost(state, 'tax_boost', boost * 100);
}

/** Starts a return without submitting it. */
export function begin(person: Person) {
  person.taxReturn ??= {
    status: 'started',
    information_disclosure_consent_status: 'not_requested',
    jurisdictions: [{ code: 'US', submission_status: 'started' }],
  };
}

const FAULTY = ['rejected', 'retryable', 'not_submitted'];
export const isFaulty = ({ jurisdictions = [] }: TaxReturn) =>
  jurisdictions.some(({ submission_status: status }) => FAULTY.includes(status));

/** Submits the rejected returns again. */
export function resubmit({ jurisdictions = [] }: TaxReturn) {
  for (const jurisdiction of jurisdictions)
    if (FAULTY.includes(jurisdiction.submission_status)) jurisdiction.submission_status = 'submitted';
}
