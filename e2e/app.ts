import { type ChildProcess, spawn } from 'node:child_process';
import { type AddressInfo, createServer } from 'node:net';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { faultsOf } from './accessibility';

export { expect };

export interface Sandbox {
  url: string;
  get<T>(path: string): Promise<T>;
  post<T>(path: string, body?: unknown): Promise<T>;
}

const isUp = (url: string) =>
  fetch(`${url}/sandbox/people`).then(
    (answer) => answer.ok,
    () => false,
  );

/** One that nobody uses: other runs of the flows may be under way on this machine. */
function freePort(): Promise<number> {
  const server = createServer();
  return new Promise((resolve) => {
    server.listen(0, () => {
      const { port } = server.address() as AddressInfo;
      server.close(() => resolve(port));
    });
  });
}

async function startSandbox(): Promise<{ url: string; child: ChildProcess }> {
  const port = await freePort();
  const url = `http://localhost:${port}`;
  const child = spawn('node_modules/.bin/tsx', ['sandbox/main.ts'], {
    env: { ...process.env, PORT: String(port), APP_DIR: 'dist/preview' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  while (!(await isUp(url))) {
    if (child.exitCode !== null) throw new Error('The sandbox ended before it answered');
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  return { url, child };
}

/** Each worker has a backend of its own, seeded afresh before each flow. */
export const test = base.extend<{ sandbox: Sandbox }, { server: string }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures here
    async ({}, use) => {
      const { url, child } = await startSandbox();
      await use(url);
      child.kill();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server),
  sandbox: [
    async ({ server }, use) => {
      const sandbox: Sandbox = {
        url: server,
        get: async (path) => (await fetch(server + path)).json(),
        post: async (path, body = {}) => {
          const headers = { 'Content-Type': 'application/json' };
          const answer = await fetch(server + path, { method: 'POST', headers, body: JSON.stringify(body) });
          return answer.json();
        },
      };
      await sandbox.post('/sandbox/reset');
      await use(sandbox);
    },
    { auto: true },
  ],
});

declare const kivo: Testing;

/** The lock of everybody who signed in before. */
export const PIN = '8317';

/** Types the PIN where the app asks for it. */
export async function enterPin(page: Page, pin = PIN): Promise<void> {
  await page.getByRole('textbox', { name: 'PIN' }).last().fill(pin);
  await page.getByRole('button', { name: 'Continue' }).last().click();
}

/** Opens the app as somebody who signed in before, and passes the lock unless told to stop there. */
export async function openSignedIn(
  page: Page,
  sandbox: Sandbox,
  email = 'ann@kivo.test',
  { isLocked = false, path = '/' } = {},
): Promise<void> {
  await page.goto('/');
  const tokens = await sandbox.post<{ AccessToken: string; RefreshToken: string; IdToken: string }>(
    '/sandbox/session',
    { email },
  );
  await page.waitForFunction(() => 'kivo' in globalThis && kivo.services.nav.n.isReady());
  await page.evaluate(
    async ([access, refresh, id, pin]) => {
      const { session, settings } = kivo.stores;
      settings.setKivoPIN(pin!);
      settings.setKivoPINEnabled(true);
      session.setTokens(access!, refresh!, id!, 3600);
      session.setIsAuthenticated(true);
      await kivo.storage.flush();
    },
    [tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, PIN],
  );
  await page.goto(path);
  if (path === '/') await page.reload();
  const first = await page.waitForFunction(() => {
    const name =
      'kivo' in globalThis && kivo.services.nav.n.isReady() && kivo.services.nav.n.getCurrentRoute()?.name;
    return name === 'EnterPIN' || name === 'OTAUpdate' ? name : false;
  });
  if ((await first.jsonValue()) === 'EnterPIN' && !isLocked) await enterPin(page);
}

/** Waits until the screen of this name is in front. */
export async function waitForScreen(page: Page, name: string): Promise<void> {
  await page.waitForFunction(
    (wanted) =>
      'kivo' in globalThis &&
      kivo.services.nav.n.isReady() &&
      kivo.services.nav.n.getCurrentRoute()?.name === wanted,
    name,
  );
}

/** What a page shows, by its whole name. Earlier pages stay mounted beneath it: the last one is in front. */
const shown =
  (role: 'button' | 'heading' | 'tab') =>
  (on: Page | Locator, name: string | RegExp): Locator =>
    on.getByRole(role, { name, exact: true }).last();
export const button = shown('button');
export const heading = shown('heading');
export const tab = shown('tab');
export const press = (on: Page | Locator, name: string | RegExp): Promise<void> => button(on, name).click();

/** A double tap, so many milliseconds apart. The second one falls where the first did, on whatever is there by then. */
export async function pressTwice(page: Page, name: string | RegExp, gap: number): Promise<void> {
  await button(page, name).click({ trial: true });
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  const tap = () => page.mouse.click(x + width / 2, y + height / 2);
  await tap();
  await page.waitForTimeout(gap);
  await tap();
}

/** The screen in front. */
export const front = (page: Page): Promise<string | undefined> =>
  page.evaluate(() => kivo.services.nav.front());

/** The same with the parameters that it got. */
export const routeInFront = (page: Page) => page.evaluate(() => kivo.services.nav.n.getCurrentRoute());

/** Follows a link to the app, by its path. */
export const follow = (page: Page, path: string): Promise<void> =>
  page.evaluate((link) => kivo.links.open(link), `kivo://${path}`);

/** Opens Home as somebody who signed in before. */
export async function arrive(page: Page, sandbox: Sandbox, name = 'ann'): Promise<void> {
  await openSignedIn(page, sandbox, `${name}@kivo.test`);
  await waitForScreen(page, 'Home');
}

/** Starts the app with a link to it, as somebody who signed in before. */
export const arriveBy = (page: Page, sandbox: Sandbox, name: string, link: string): Promise<void> =>
  openSignedIn(page, sandbox, `${name}@kivo.test`, { path: `/?link=${encodeURIComponent(link)}` });

/** The tabs anew, whatever lay over them. */
export async function goHome(page: Page): Promise<void> {
  await page.evaluate(() => kivo.services.nav.push('App'));
  await waitForScreen(page, 'Home');
}

/** Buttons whose words don't fit. Long words shrink, but not for a window that changes under them: no phone does that. */
export const cutLabels = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('[role=button] *')]
      .filter((part) => !part.childElementCount && !(part as HTMLElement).style.fontSize)
      .filter((part) => part.scrollWidth > part.clientWidth + 1)
      .map((part) => part.textContent)
      .filter(Boolean),
  );

/** Whoever has a small phone can read and use all of it too. */
export async function expectFinished(page: Page, name: string): Promise<void> {
  for (const [width, height] of [
    [320, 568],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height });
    expect.soft(await faultsOf(page), `${name} at ${width} points`).toEqual([]);
    expect.soft(await page.evaluate(() => document.documentElement.scrollWidth), name).toBe(width);
    expect.soft(await cutLabels(page), `${name} at ${width} points`).toEqual([]);
  }
}

/** Whatever a page writes on the console as an error, from now on. A missing picture has its fallback. */
export function consoleErrors(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  page.on('console', (message) => {
    const isPicture = message.location().url.includes('/upload/');
    if (message.type() === 'error' && !isPicture) errors.push(message.text());
  });
  return errors;
}

/** Opens a page of the signed-in app by its name. */
export const openPage = (page: Page, screen: string, params?: object): Promise<void> =>
  page.evaluate(
    ([name, given]) =>
      kivo.services.nav.push('PostAuth', { screen: name as 'Home', params: given as undefined }),
    [screen, params] as const,
  );

export interface SandboxCall {
  operation: string;
  endpoint: string;
  variables: { input?: Record<string, unknown> } & Record<string, unknown>;
}

/** What the app has sent to the sandbox, by the names of the operations. */
export const callsOf = async (sandbox: Sandbox, ...names: string[]): Promise<SandboxCall[]> =>
  (await sandbox.get<SandboxCall[]>('/sandbox/calls')).filter(({ operation }) => names.includes(operation));

/** Chooses the lock that the app asks for after a sign-in. */
export async function setLock(page: Page, kind: 'PIN' | 'phone'): Promise<void> {
  await waitForScreen(page, 'BiometricRegister');
  if (kind === 'phone') {
    await page.getByRole('radio', { name: 'Set a screen lock' }).click();
    await press(page, 'Continue');
    await press(page, 'Enable Touch ID');
    return press(page, 'It is me');
  }
  await page.getByRole('radio', { name: 'Setup a 4-digit Kivo PIN' }).click();
  await press(page, 'Continue');
  await enterPin(page);
  await expect(page.getByRole('heading', { name: 'Confirm PIN' })).toBeVisible();
  await page.getByRole('textbox', { name: 'PIN' }).last().fill(PIN);
  await press(page, 'Confirm PIN');
}

/** Calls as somebody would from another phone, and gives what the first field of the query brings. */
export async function callAs<T>(sandbox: Sandbox, email: string, query: string, input?: object): Promise<T> {
  const { IdToken } = await sandbox.post<{ IdToken: string }>('/sandbox/session', { email });
  const answer = await fetch(`${sandbox.url}/graphql`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: IdToken },
    body: JSON.stringify({ query, variables: { input } }),
  });
  return Object.values((await answer.json()).data)[0] as T;
}

/** Pays as somebody would from another phone: a contact, or else whoever opens the link that this gives. */
export async function payAs(
  sandbox: Sandbox,
  email: string,
  amount: number,
  { brella = 0, ...contact }: { brella?: number; phone?: string; kivoTag?: string; name?: string } = {},
): Promise<string> {
  const pay = 'mutation ($input: sendMoneyInput) { sendMoney(input: $input) }';
  const { paymentLink } = await callAs<{ paymentLink: string }>(sandbox, email, pay, {
    amount,
    kivoAmount: amount - brella,
    brellaAmount: brella,
    otherAmount: 0,
    method: 'KIVO',
    receiverMode: contact.phone || contact.kivoTag ? 'CONTACT' : 'PAYMENT_LINK',
    isPreApproved: true,
    ...contact,
  });
  return paymentLink;
}

/** The phone lets the app notice drives, as if somebody had agreed. */
export const allowDriving = (page: Page): Promise<void> =>
  page.evaluate(() => {
    for (const kind of ['location', 'motion']) localStorage.setItem(`kivo-${kind}`, 'granted');
  });
