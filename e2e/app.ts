import { type ChildProcess, spawn } from 'node:child_process';
import { type AddressInfo, createServer } from 'node:net';
import { test as base, expect, type Locator, type Page, type Request } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { accessibilityFaults } from './accessibility';

export { expect };

export interface Sandbox {
  url: string;
  get<T>(path: string): Promise<T>;
  post<T>(path: string, body?: unknown): Promise<T>;
}

const isUp = (url: string) =>
  fetch(`${url}/sandbox/people`).then(
    (response) => response.ok,
    () => false,
  );

/** Other test runs can use this machine at the same time, so no port is fixed. */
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

/** Each worker starts its own sandbox. Every flow begins with the seeded data. */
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
          const response = await fetch(server + path, {
            method: 'POST',
            headers,
            body: JSON.stringify(body),
          });
          return response.json();
        },
      };
      await sandbox.post('/sandbox/reset');
      await use(sandbox);
    },
    { auto: true },
  ],
});

declare const kivo: Testing;

/** The PIN that `openSignedIn` sets. */
export const PIN = '8317';

export async function enterPin(page: Page, pin = PIN): Promise<void> {
  await page.getByRole('textbox', { name: 'PIN' }).last().fill(pin);
  await page.getByRole('button', { name: 'Continue' }).last().click();
}

/** Starts the app with a stored session, and enters the PIN. With `isLocked` the app stays on the PIN screen. */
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

export async function waitForScreen(page: Page, name: string): Promise<void> {
  await page.waitForFunction(
    (expected) =>
      'kivo' in globalThis &&
      kivo.services.nav.n.isReady() &&
      kivo.services.nav.n.getCurrentRoute()?.name === expected,
    name,
  );
}

/** Finds an element by its full name. Earlier screens stay mounted, so the current screen has the last match. */
const lastByRole =
  (role: 'button' | 'heading' | 'tab') =>
  (on: Page | Locator, name: string | RegExp): Locator =>
    on.getByRole(role, { name, exact: true }).last();
export const button = lastByRole('button');
export const heading = lastByRole('heading');
export const tab = lastByRole('tab');
export const press = (on: Page | Locator, name: string | RegExp): Promise<void> => button(on, name).click();

/**
 * Taps twice, `gap` milliseconds apart. The second tap hits what is at that position by then. Both taps are made inside
 * the browser: sent from here, the second one would come much later on a slow machine.
 */
export async function pressTwice(page: Page, name: string | RegExp, gap: number): Promise<void> {
  await button(page, name).click({ trial: true });
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  await page.evaluate(
    async ([clientX, clientY, pause]) => {
      const point = { clientX, clientY, bubbles: true, cancelable: true, view: window };
      function tap() {
        const target = document.elementFromPoint(clientX, clientY);
        target?.dispatchEvent(new MouseEvent('mousedown', { ...point, buttons: 1 }));
        target?.dispatchEvent(new MouseEvent('mouseup', point));
        target?.dispatchEvent(new MouseEvent('click', { ...point, detail: 1 }));
      }
      tap();
      await new Promise((resolve) => setTimeout(resolve, pause));
      tap();
    },
    [x + width / 2, y + height / 2, gap] as const,
  );
}

export const currentScreen = (page: Page): Promise<string | undefined> =>
  page.evaluate(() => kivo.services.nav.front());

export const currentRoute = (page: Page) => page.evaluate(() => kivo.services.nav.n.getCurrentRoute());

/** Opens the link `kivo://PATH` in the running app. */
export const openLink = (page: Page, path: string): Promise<void> =>
  page.evaluate((link) => kivo.links.open(link), `kivo://${path}`);

/** Starts the app with a stored session of the seeded user `name`, and waits for Home. */
export async function openHome(page: Page, sandbox: Sandbox, name = 'ann'): Promise<void> {
  await openSignedIn(page, sandbox, `${name}@kivo.test`);
  await waitForScreen(page, 'Home');
}

/** Starts the app with a link and a stored session of the seeded user `name`. */
export const openWithLink = (page: Page, sandbox: Sandbox, name: string, link: string): Promise<void> =>
  openSignedIn(page, sandbox, `${name}@kivo.test`, { path: `/?link=${encodeURIComponent(link)}` });

/** Closes all other screens and opens the tabs again. */
export async function goHome(page: Page): Promise<void> {
  await page.evaluate(() => kivo.services.nav.push('App'));
  await waitForScreen(page, 'Home');
}

/**
 * Button labels that are cut off. Labels with an inline font size belong to `FittedText`, which doesn't measure them
 * again when a flow resizes the window.
 */
export const cutLabels = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('[role=button] *')]
      .filter((element) => !element.childElementCount && !(element as HTMLElement).style.fontSize)
      .filter((element) => element.scrollWidth > element.clientWidth + 1)
      .map((element) => element.textContent)
      .filter(Boolean),
  );

/** Checks a screen on a small and on a usual phone: accessible, no wider than the phone, and no label cut off. */
export async function expectUsable(page: Page, name: string): Promise<void> {
  for (const [width, height] of [
    [320, 568],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height });
    expect.soft(await accessibilityFaults(page), `${name} at ${width} points`).toEqual([]);
    expect.soft(await page.evaluate(() => document.documentElement.scrollWidth), name).toBe(width);
    expect.soft(await cutLabels(page), `${name} at ${width} points`).toEqual([]);
  }
}

/** Puts the app in the background, as another app or tab does, or back in front. */
export const setVisibility = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((visibility) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: visibility });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

/** Collects console errors from now on. Missing pictures don't count, because the app shows a fallback for them. */
export function consoleErrors(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  page.on('console', (message) => {
    const isPicture = message.location().url.includes('/upload/');
    if (message.type() === 'error' && !isPicture) errors.push(message.text());
  });
  return errors;
}

/** Opens a screen of the stack `PostAuth`, as a tap in the app would. */
export const openScreen = (page: Page, screen: string, params?: object): Promise<void> =>
  page.evaluate(
    ([name, parameters]) =>
      kivo.services.nav.push('PostAuth', { screen: name as 'Home', params: parameters as undefined }),
    [screen, params] as const,
  );

export interface SentRequest {
  operation: string;
  endpoint: string;
  variables: { input?: Record<string, unknown> } & Record<string, unknown>;
}

/** The requests for these operations that the sandbox has received since the flow began. */
export const sentRequests = async (sandbox: Sandbox, ...names: string[]): Promise<SentRequest[]> =>
  (await sandbox.get<SentRequest[]>('/sandbox/calls')).filter(({ operation }) => names.includes(operation));

/** Sets up the lock that the app requires after a sign-in: Kivo's PIN, or the phone's own lock. */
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

/** Sends a query as this user would from another phone. Returns the value of its first field. */
export async function requestAs<T>(
  sandbox: Sandbox,
  email: string,
  query: string,
  input?: object,
): Promise<T> {
  const { IdToken } = await sandbox.post<{ IdToken: string }>('/sandbox/session', { email });
  const response = await fetch(`${sandbox.url}/graphql`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: IdToken },
    body: JSON.stringify({ query, variables: { input } }),
  });
  return Object.values((await response.json()).data)[0] as T;
}

/** Sends money as this user would from another phone. Without a contact it returns a link to claim the money. */
export async function payAs(
  sandbox: Sandbox,
  email: string,
  amount: number,
  {
    brella = 0,
    ...contact
  }: { brella?: number; phone?: string; kivoTag?: string; name?: string; isPreApproved?: boolean } = {},
): Promise<string> {
  const pay = 'mutation ($input: sendMoneyInput) { sendMoney(input: $input) }';
  const { paymentLink } = await requestAs<{ paymentLink: string }>(sandbox, email, pay, {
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

/** Grants the permissions that the app needs to record drives. */
export const allowDriving = (page: Page): Promise<void> =>
  page.evaluate(() => {
    for (const kind of ['location', 'motion']) localStorage.setItem(`kivo-${kind}`, 'granted');
  });

/** Holds back the requests for this operation until `release` is called. `isSent` resolves with the first one. */
export async function holdRequests(page: Page, operation: string) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const isHeld = (request: Request) =>
    request.url().endsWith('/graphql') && !!request.postData()?.includes(operation);
  await page.route('**/graphql', async (route) => {
    if (isHeld(route.request())) await released;
    await route.continue();
  });
  return { isSent: page.waitForRequest(isHeld), release };
}

/**
 * Breaks the connection during each request for this operation, while a slow backend is still working on it. The returned
 * function lets the backend finish: it executes the requests, but the app gets no response.
 */
export async function breakRequests(page: Page, operation: string): Promise<() => Promise<unknown>> {
  const requests: Request[] = [];
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes(operation)) return route.fallback();
    requests.push(route.request());
    await route.abort();
  });
  const execute = async (request: Request) =>
    fetch(request.url(), {
      method: 'POST',
      headers: await request.allHeaders(),
      body: request.postData(),
    });
  return () => Promise.all(requests.map(execute));
}

/**
 * Leaves the open card page, and then pays on it with a card, as if the charge had taken longer. The app shows the old
 * balance until the returned function is called.
 */
export async function chargeLater(page: Page, sandbox: Sandbox): Promise<() => void> {
  const address = new URL((await page.locator('iframe').last().getAttribute('src'))!, sandbox.url);
  const { release } = await holdRequests(page, 'fundsSummary');
  await press(page, 'Back');
  address.searchParams.set('card', 'fp_visa');
  await fetch(address, { method: 'POST', redirect: 'manual' });
  return release;
}
