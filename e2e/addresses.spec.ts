import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { resolvePath } from '../src/platform/links/resolveLink';
import { everyPath } from './addresses';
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

declare const kivo: Testing;

/** What hands out addresses: banners, messages and reminders, cards with the pages behind them, boosts. */
const sources = [
  '{ fundsSummary }',
  '{ userNotifications(input: { page: 1 }) }',
  '{ getPrimaryCards(input: { limit: 100 }) }',
  '{ getCashboostOffers }',
];
const behind = 'query ($input: GetSecondaryCardInput) { getSecondaryCard(input: $input) }';

const linksIn = (answer: unknown) =>
  [...(JSON.stringify(answer) ?? '').matchAll(/kivo:\/\/([^"\\]*)/g)].map(([, path]) => path!);

/** Every address that the backend gives to a person. */
async function linksFor(sandbox: Sandbox, email: string): Promise<string[]> {
  const answers: unknown[] = await Promise.all(sources.map((query) => requestAs(sandbox, email, query)));
  const cards = (answers[2] ?? []) as { secondaryCardId?: string }[];
  const pages = await Promise.all(
    (Array.isArray(cards) ? cards : [])
      .filter(({ secondaryCardId }) => secondaryCardId)
      .map(({ secondaryCardId }) => requestAs(sandbox, email, behind, { secondaryCardId })),
  );
  const { varnTransactions } = answers[0] as { varnTransactions: { _id: string }[] };
  return [...linksIn([answers, pages]), ...varnTransactions.map(({ _id }) => `transaction/${_id}`)];
}

/** Addresses that mean something to one person only. */
const isOwn = (path: string) => /^(primaryCard|transaction)\/|^home\/\w/.test(path);

/** Gives somebody a reminder of a card, and an alert about what is theirs. */
async function fillInbox(sandbox: Sandbox, email: string) {
  const [card] = await requestAs<{ _id: string }[]>(sandbox, email, '{ getPrimaryCards }');
  const date = new Date(Date.now() + 60_000).toISOString().replace(/\.\d+/, '');
  const remind = 'mutation ($input: RemindLaterInput) { remindLater(input: $input) { success } }';
  if (card) await requestAs(sandbox, email, remind, { cardId: card._id, date });
  await sandbox.post('/sandbox/clock', { seconds: 61 });
}

/** What stands on the page in front besides its headings and the way back. */
const wordsOf = (page: Page) =>
  page.locator('#root').evaluate((root) => {
    const isSeen = (one: Element) => one.checkVisibility({ visibilityProperty: true });
    const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
    const words: string[] = [];
    while (texts.nextNode()) {
      const parent = texts.currentNode.parentElement!;
      if (isSeen(parent) && !parent.closest('[role=heading], [role=tablist]'))
        words.push(texts.currentNode.nodeValue!);
    }
    const frames = [...root.querySelectorAll('iframe')]
      .filter(isSeen)
      .map(({ title }) => `the page “${title}”`);
    return [...words, ...frames].join(' ').trim();
  });

/** For whoever is signed in and known these have nothing more to ask, and leave the page in front as it is. */
const isOver = ['signin', 'enter-phone', 'date-of-birth', 'review-identity/x'];

const FAILED = /(didn|couldn)’t load|There is no such|no longer there/;

const people = {
  'a member': 'ann@kivo.test',
  'somebody without a bank': 'cara@kivo.test',
  'somebody without a plan': 'rae@kivo.test',
};

for (const [who, email] of Object.entries(people)) {
  test(`every address opens a page with something on it for ${who}`, async ({ page, sandbox }) => {
    test.slow();
    await fillInbox(sandbox, email);
    const everybody = await sandbox.get<{ email: string | null }[]>('/sandbox/people');
    const given = new Set(everyPath.filter((path) => !isOwn(path)));
    for (const one of everybody) {
      if (!one.email) continue;
      for (const path of await linksFor(sandbox, one.email))
        if (one.email === email || !isOwn(path)) given.add(path);
    }
    expect([...given]).toEqual(expect.arrayContaining(['choose-plan', 'budget/home', 'kivo-drive']));
    // The banner itself finds the page for this one: how far somebody is, only the backend knows.
    given.delete('kivo-drive');

    const errors = consoleErrors(page);
    await openSignedIn(page, sandbox, email);
    await waitForScreen(page, 'Home');
    await allowDriving(page);
    for (const path of given) {
      expect(resolvePath(path), path).toBeDefined();
      // No link leads to this one.
      await page.evaluate(() =>
        kivo.services.nav.restart('PostAuth', { screen: 'PartnerPages' as 'Account' }),
      );
      await waitForScreen(page, 'PartnerPages');
      await openLink(page, path);
      if (isOver.includes(path)) continue;
      await expect(async () => {
        expect(await currentScreen(page)).not.toBe('PartnerPages');
        await expect(page.getByLabel(/^Loading/).filter({ visible: true })).toHaveCount(0, { timeout: 1 });
        const words = await wordsOf(page);
        expect(words.length, words).toBeGreaterThan(12);
        expect(words).not.toMatch(FAILED);
        const waysBack = page
          .getByRole('button', { name: /^(Back|Close|Not now)\b/ })
          .or(page.getByRole('tablist'));
        await expect(waysBack.filter({ visible: true })).not.toHaveCount(0, { timeout: 1 });
      }, path).toPass({ intervals: [50, 100, 200], timeout: 15_000 });
      expect(errors, path).toEqual([]);
    }
  });
}
