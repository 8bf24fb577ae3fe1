import { randomBytes, randomInt } from 'node:crypto';
import { Ledger } from './money/ledger';
import { seedPeople } from './people/people';
import type { Person } from './people/person';
import { seedMoney } from './people/seed';
import { Refusal } from './refusal';
import type { Update } from './updates';
import { Uploads } from './uploads';

const TOKEN_SECONDS = 3600;
const REFRESH_SECONDS = 30 * 24 * 3600;
const CODE_SECONDS = 600;
const CODE_TRIES = 5;
const KEPT = 1000;

export interface Message {
  to: string;
  text: string;
  code?: string;
  sentAt: string;
}

export interface Call {
  operation: string;
  endpoint: string;
  headers: Record<string, string | string[] | undefined>;
  variables: unknown;
}

/** How the next calls of an operation, or of a path, end instead of being answered. */
export interface Switch {
  operation: string;
  /**
   * Refused by the backend, failed before it, never answered, or done without its answer getting through: the line
   * breaks, or with a status in `error` a gateway's page comes in its place.
   */
  outcome: 'refuse' | 'fail' | 'hang' | 'lose';
  error?: { message?: string; code?: string; status?: number };
  /** With "hang": the answer comes after all, this late. */
  ms?: number;
  times?: number;
}

/** What real backends do now and then, and this one when a test asks for it. */
export interface Answers {
  /** `emailVerified` is "true" or "false", as text. */
  hasTextFlags?: boolean;
  /** Each text gets a new alias each time, so that equal values can't be told by theirs. */
  hasNewAliases?: boolean;
}

interface Session {
  person: Person;
  accessToken: string;
  expiresAt: number;
  refreshToken: string;
  refreshableUntil: number;
}

const BASE58 = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz';

/** An alias as the vault writes them: nine characters of its own, then 22 that say nothing. */
const newAlias = () => `tok_test_${Array.from({ length: 22 }, () => BASE58[randomInt(58)]).join('')}`;

const random = (prefix: string) => `${prefix}_${randomBytes(12).toString('hex')}`;

/** Everything the stand-in backend knows, from one seeding to the next. */
export class World {
  people: Person[] = seedPeople();
  ledger = new Ledger();
  inbox: Message[] = [];
  calls: Call[] = [];
  switches: Switch[] = [];
  /** What tests changed of the meta information. */
  meta: Record<string, unknown> = {};
  sendUsersToWaitlist = false;
  answers: Answers = {};
  uploads = new Uploads();
  /** The package of newer code that waits for the app. */
  update?: Update;

  /** Phone numbers whose code was right, each with the device that this counts for; empty until one has used it. */
  proven = new Map<string, string>();
  /** Numbers of closed accounts: nobody may sign up with them. */
  closedPhones = new Set(['+12025550199']);

  /** Open sign-ins: who may answer with a code. */
  challenges = new Map<string, Person>();

  private clock = 0;
  private tokens = new Map<string, Session>();
  /** By where they went; an e-mail counts in any letter case. */
  private codes = new Map<string, { code: string; expiresAt: number; triesLeft: number }>();
  private aliases = new Map<string, string>();
  private values = new Map<string, string>();

  constructor() {
    seedMoney(this, this.people);
  }

  now(): number {
    return Date.now() + this.clock;
  }
  moveClock(seconds: number): void {
    this.clock += seconds * 1000;
  }

  /** Ten digits with the country code in front; empty when it is no number. The vault holds nothing but the ten. */
  phone(text: string): string {
    const plain = this.reveal(text);
    const digits = plain === text ? text.replace(/\D/g, '').replace(/^1(?=\d{10}$)/, '') : plain;
    return /^\d{10}$/.test(digits) ? `+1${digits}` : '';
  }
  /** The alias under which the vault knows somebody's phone. */
  phoneAlias(phone: string | null): string | null {
    return phone && this.alias(phone.replace('+1', ''));
  }
  /** The person behind an e-mail or a phone number, in plain or as an alias. */
  find(contact: string): Person | undefined {
    const plain = this.reveal(contact).trim().toLowerCase();
    const phone = this.phone(contact);
    return this.people.find(
      ({ detail }) => detail.email?.toLowerCase() === plain || (phone !== '' && detail.phoneNumber === phone),
    );
  }
  isTagTaken(tag: string, except?: Person): boolean {
    return this.people.some(
      (other) => other !== except && other.detail.varnHandle?.toLowerCase() === tag.toLowerCase(),
    );
  }

  record(call: Call): void {
    this.calls = [...this.calls.slice(1 - KEPT), call];
  }

  /** The switch that holds for this call, used up by it. */
  takeSwitch(...names: (string | undefined)[]): Switch | undefined {
    const found = this.switches.find(({ operation }) => names.includes(operation));
    if (!found) return undefined;
    found.times = (found.times ?? 1) - 1;
    if (found.times <= 0) this.switches = this.switches.filter((other) => other !== found);
    return found;
  }

  /** One alias for each text, so that equal texts can be told without being read. */
  alias(value: string): string {
    let alias = this.answers.hasNewAliases ? undefined : this.aliases.get(value);
    if (!alias) {
      alias = newAlias();
      this.aliases.set(value, alias);
      this.values.set(alias, value);
    }
    return alias;
  }
  reveal(value: string): string {
    return this.values.get(value) ?? value;
  }
  /** A copy in which each alias, however deep, gives way to its value. */
  revealAll(value: unknown): unknown {
    if (typeof value === 'string') return this.reveal(value);
    if (Array.isArray(value)) return value.map((item) => this.revealAll(item));
    if (typeof value !== 'object' || value === null) return value;
    return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, this.revealAll(item)]));
  }

  /** A phone signs in by itself for whoever used it last, and for nobody else. */
  bindDevice(person: Person, uuid: string | undefined): void {
    if (!uuid) return;
    for (const { devices } of this.people) devices.delete(uuid);
    person.devices.add(uuid);
  }

  signIn(person: Person) {
    const IdToken = random('id');
    const AccessToken = random('access');
    const RefreshToken = random('refresh');
    this.tokens.set(IdToken, {
      person,
      accessToken: AccessToken,
      expiresAt: this.now() + TOKEN_SECONDS * 1000,
      refreshToken: RefreshToken,
      refreshableUntil: this.now() + REFRESH_SECONDS * 1000,
    });
    return { AccessToken, RefreshToken, IdToken, ExpiresIn: TOKEN_SECONDS };
  }
  /** New tokens in place of those that the refresh token came with; nothing after a sign-out. */
  refresh(refreshToken: string | undefined) {
    for (const [idToken, session] of this.tokens)
      if (session.refreshToken === refreshToken && session.refreshableUntil > this.now()) {
        this.tokens.delete(idToken);
        return this.signIn(session.person);
      }
    return undefined;
  }
  signOut(accessToken: string): void {
    for (const [idToken, entry] of this.tokens)
      if (entry.accessToken === accessToken) this.tokens.delete(idToken);
  }
  personOf(idToken: string | undefined): Person | undefined {
    const entry = idToken === undefined ? undefined : this.tokens.get(idToken);
    if (idToken !== undefined && (!entry || entry.expiresAt <= this.now())) throw new Refusal('jwt expired');
    return entry?.person;
  }

  /** Sends a new code; it replaces the one before, and what that one has proven. */
  sendCode(to: string): void {
    this.proven.delete(this.phone(to));
    const code = String(randomInt(10_000)).padStart(4, '0');
    this.codes.set(to.toLowerCase(), {
      code,
      expiresAt: this.now() + CODE_SECONDS * 1000,
      triesLeft: CODE_TRIES,
    });
    this.send({ to, text: `${code} is your Kivo code. It is good for ten minutes.`, code });
  }
  /** Whether the code is the one that was sent there last. A right one is used up, and so is one tried too often. */
  checkCode(to: string, code: string | null | undefined): boolean {
    const sent = this.codes.get(to.toLowerCase());
    if (!sent || sent.expiresAt <= this.now()) return false;
    sent.triesLeft -= 1;
    const isRight = sent.code === code;
    if (isRight || sent.triesLeft === 0) this.codes.delete(to.toLowerCase());
    return isRight;
  }
  hasCode(to: string): boolean {
    return this.codes.has(to.toLowerCase());
  }
  send(message: Omit<Message, 'sentAt'>): void {
    this.inbox = [{ ...message, sentAt: new Date(this.now()).toISOString() }, ...this.inbox].slice(0, KEPT);
  }
}
