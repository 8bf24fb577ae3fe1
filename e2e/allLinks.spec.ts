import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { resolvePath } from '../src/platform/links/resolveLink';
import {
  allowDriving,
  consoleErrors,
  currentScreen,
  expect,
  openLink,
  openSignedIn,
  requestAs,
  type Sandbox,
  test,
  waitForScreen,
} from './app';
import { everyPath } from './linkPaths';

declare const kivo: Testing;

/** Responses that contain links: banners, messages and reminders, cards of the feed, boosts. */
const sources = [
  '{ fundsSummary }',
  '{ userNotifications(input: { page: 1 }) }',
  '{ getPrimaryCards(input: { limit: 100 }) }',
  '{ getCashboostOffers }',
];
/** Cards have a second screen, which contains more links. */
const secondaryCard = 'query ($input: GetSecondaryCardInput) { getSecondaryCard(input: $input) }';

const linksIn = (response: unknown) =>
  [...(JSON.stringify(response) ?? '').matchAll(/kivo:\/\/([^"\\]*)/g)].map(([, path]) => path!);

/** The paths of all links that the backend sends to this user. */
async function linksFor(sandbox: Sandbox, email: string): Promise<string[]> {
  const responses: unknown[] = await Promise.all(sources.map((query) => requestAs(sandbox, email, query)));
  const cards = (responses[2] ?? []) as { secondaryCardId?: string }[];
  const pages = await Promise.all(
    (Array.isArray(cards) ? cards : [])
      .filter(({ secondaryCardId }) => secondaryCardId)
      .map(({ secondaryCardId }) => requestAs(sandbox, email, secondaryCard, { secondaryCardId })),
  );
  const { varnTransactions } = responses[0] as { varnTransactions: { _id: string }[] };
  return [...linksIn([responses, pages]), ...varnTransactions.map(({ _id }) => `transaction/${_id}`)];
}

/** Links to a card, a transaction or a payment work for one user only. */
const isPersonal = (path: string) => /^(primaryCard|transaction)\/|^home\/\w/.test(path);

/** Sets a reminder for the user's newest card, and moves the clock until it is due. */
async function fillInbox(sandbox: Sandbox, email: string) {
  const [card] = await requestAs<{ _id: string }[]>(sandbox, email, '{ getPrimaryCards }');
  const date = new Date(Date.now() + 60_000).toISOString().replace(/\.\d+/, '');
  const remind = 'mutation ($input: RemindLaterInput) { remindLater(input: $input) { success } }';
  if (card) await requestAs(sandbox, email, remind, { cardId: card._id, date });
  await sandbox.post('/sandbox/clock', { seconds: 61 });
}

/** The visible text of the current screen, without its title and tabs. An embedded page counts as its title. */
const wordsOf = (page: Page) =>
  page.locator('#root').evaluate((root) => {
    const isVisible = (element: Element) => element.checkVisibility({ visibilityProperty: true });
    const title = [...root.querySelectorAll('[role=heading]')].find(isVisible);
    const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
    const words: string[] = [];
    while (texts.nextNode()) {
      const parent = texts.currentNode.parentElement!;
      if (isVisible(parent) && !title?.contains(parent) && !parent.closest('[role=tablist]'))
        words.push(texts.currentNode.nodeValue!);
    }
    const frames = [...root.querySelectorAll('iframe')]
      .filter(isVisible)
      .map(({ title }) => `the page “${title}”`);
    return [...words, ...frames].join(' ').trim();
  });

/** Links to steps of the sign-up. They do nothing for these users, who have finished it. */
const signUpLinks = ['signin', 'enter-phone', 'date-of-birth', 'review-identity/x'];

const FAILED = /(didn|couldn)’t load|There is no such|no longer there/;

const users = {
  'a subscriber': 'ann@kivo.test',
  'a user without a bank': 'cara@kivo.test',
  'a user without a plan': 'rae@kivo.test',
};

for (const [user, email] of Object.entries(users)) {
  test(`every link opens a screen with content and a way back for ${user}`, async ({ page, sandbox }) => {
    test.slow();
    await fillInbox(sandbox, email);
    const seeded = await sandbox.get<{ email: string | null }[]>('/sandbox/people');
    const links = new Set(everyPath.filter((path) => !isPersonal(path)));
    for (const other of seeded) {
      if (!other.email) continue;
      for (const path of await linksFor(sandbox, other.email))
        if (other.email === email || !isPersonal(path)) links.add(path);
    }
    expect([...links]).toEqual(expect.arrayContaining(['choose-plan', 'budget/home', 'kivo-drive']));
    // Home's banner handles this link itself: it asks the backend how far the user's registration is.
    links.delete('kivo-drive');

    const errors = consoleErrors(page);
    await openSignedIn(page, sandbox, email);
    await waitForScreen(page, 'Home');
    await allowDriving(page);
    for (const path of links) {
      expect(resolvePath(path), path).toBeDefined();
      // A screen that no link opens, so that a new screen is always noticed.
      await page.evaluate(() =>
        kivo.services.nav.restart('PostAuth', { screen: 'PartnerPages' as 'Account' }),
      );
      await waitForScreen(page, 'PartnerPages');
      await openLink(page, path);
      if (signUpLinks.includes(path)) continue;
      await expect(async () => {
        expect(await currentScreen(page)).not.toBe('PartnerPages');
        await expect(page.getByLabel(/^Loading/).filter({ visible: true })).toHaveCount(0, { timeout: 1 });
        const words = await wordsOf(page);
        // While the new screen opens, the last one is still visible.
        expect(words).not.toContain('Open another');
        expect(words.length, words).toBeGreaterThan(10);
        expect(words).not.toMatch(FAILED);
        const backButtons = page
          .getByRole('button', { name: /^(Back|Close|Not now)\b/ })
          .or(page.getByRole('tablist'));
        await expect(backButtons.filter({ visible: true })).not.toHaveCount(0, { timeout: 1 });
      }, path).toPass({ intervals: [50, 100, 200], timeout: 15_000 });
      expect(errors, path).toEqual([]);
    }
  });
}
