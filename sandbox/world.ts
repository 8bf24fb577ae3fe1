import { randomBytes, randomInt } from 'node:crypto';
import { owed } from './money/dues';
import { Ledger } from './money/ledger';
import { openFor } from './money/openFor';
import { isRemovable } from './people/deletion';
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
const MAX_ENTRIES = 1000;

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

/** Set by tests: how the next requests for an operation or a path end. */
export interface Switch {
  operation: string;
  /**
   * `refuse`: the backend responds with an error. `deny`: it responds with `success: false` instead. `fail`: a gateway
   * responds in its place. `hang`: no response, or a late one. `lose`: the request is executed, but its response gets
   * lost; with a `status` in `error` a gateway's error page arrives instead.
   */
  outcome: 'refuse' | 'deny' | 'fail' | 'hang' | 'lose';
  error?: { message?: string; code?: string; status?: number };
  /** Only for `hang`: responds after this delay. Without it, no response ever comes. */
  ms?: number;
  times?: number;
}

/** Unusual response formats that real backends sometimes use. Tests switch them on. */
export interface Answers {
  /** `emailVerified` is the text "true" or "false". */
  hasTextFlags?: boolean;
  /** Equal values get different tokens, so that the app can't compare them by token. */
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

/** A token in the format of the vault: a fixed prefix of nine characters and 22 random ones. */
const newAlias = () => `tok_test_${Array.from({ length: 22 }, () => BASE58[randomInt(58)]).join('')}`;

const random = (prefix: string) => `${prefix}_${randomBytes(12).toString('hex')}`;

/** The complete state of the sandbox. `/sandbox/reset` replaces it. */
export class World {
  people: Person[] = seedPeople();
  ledger = new Ledger();
  inbox: Message[] = [];
  calls: Call[] = [];
  switches: Switch[] = [];
  /** Fields that tests have changed in the response of `/getMetaInfoV2`. */
  meta: Record<string, unknown> = {};
  sendUsersToWaitlist = false;
  answers: Answers = {};
  uploads = new Uploads();
  /** The app update that is offered to the app. */
  update?: Update;

  /**
   * Verified phone numbers, each with the id of the device that may continue with it. The id is empty until a device
   * does so.
   */
  proven = new Map<string, string>();
  /** The phone numbers of closed accounts, which can't sign up again. */
  closedPhones = new Set(['+12025550199']);

  /** Sign-ins that wait for a code, by session. */
  challenges = new Map<string, Person>();

  private clock = 0;
  private tokens = new Map<string, Session>();
  /** By phone number or e-mail in lower case. */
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

  /**
   * Normalizes a phone number to "+1" and ten digits. Returns an empty text if it's invalid. Tokens of phone numbers
   * stand for the ten digits only.
   */
  phone(text: string): string {
    const plain = this.reveal(text);
    const digits = plain === text ? text.replace(/\D/g, '').replace(/^1(?=\d{10}$)/, '') : plain;
    return /^\d{10}$/.test(digits) ? `+1${digits}` : '';
  }
  /** The vault's token for a phone number. */
  phoneAlias(phone: string | null): string | null {
    return phone && this.alias(phone.replace('+1', ''));
  }
  /** Finds a user by e-mail or phone number, in plain text or as a token. */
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

  /**
   * Removes the deleted accounts that can't be restored any more, so that their users can sign up again with the same
   * phone number and e-mail. Users who owe money can't get rid of their debt like this.
   */
  removeDeleted(): void {
    for (const person of this.people)
      if (isRemovable(person, this.now()) && owed(openFor(this, person)) === 0) this.forget(person);
  }

  /**
   * Deletes everything about a user. The session of `token` stays valid, because the app still needs it to sign out.
   */
  forget(person: Person, token?: string): void {
    const { phoneNumber, kycCheck } = person.detail;
    this.people = this.people.filter((other) => other !== person);
    for (const [idToken, session] of this.tokens)
      if (session.person === person && idToken !== token) this.tokens.delete(idToken);
    if (!phoneNumber) return;
    this.proven.delete(phoneNumber);
    // Otherwise somebody who was refused could try again as a new user.
    if (kycCheck === 'blocked') this.closedPhones.add(phoneNumber);
  }

  record(call: Call): void {
    this.calls = [...this.calls.slice(1 - MAX_ENTRIES), call];
  }

  /** The outcome that a test has set for this request. Each request uses it up once. */
  takeSwitch(...names: (string | undefined)[]): Switch | undefined {
    const found = this.switches.find(({ operation }) => names.includes(operation));
    if (!found) return undefined;
    found.times = (found.times ?? 1) - 1;
    if (found.times <= 0) this.switches = this.switches.filter((other) => other !== found);
    return found;
  }

  /** Equal texts get the same token, so that they can be compared without being read. */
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
  /** Replaces all tokens in a value by their plain texts, at any depth. */
  revealAll(value: unknown): unknown {
    if (typeof value === 'string') return this.reveal(value);
    if (Array.isArray(value)) return value.map((item) => this.revealAll(item));
    if (typeof value !== 'object' || value === null) return value;
    return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, this.revealAll(item)]));
  }

  /** Only the last user of a phone can sign in on it without a code. */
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
  /** Replaces the tokens that belong to this refresh token. Returns `undefined` after a sign-out. */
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

  /** Sends a new code. The previous code becomes invalid, and so does a phone verification that was made with it. */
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
  /**
   * Checks the last code that was sent to this address. A code works once, and expires after too many wrong attempts.
   */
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
    this.inbox = [{ ...message, sentAt: new Date(this.now()).toISOString() }, ...this.inbox].slice(
      0,
      MAX_ENTRIES,
    );
  }
}
