/*
 * Plays the sticker contest and its scratch card in a browser page and checks the result in two
 * places: the texts on screen and the state of the sandbox behind the app. A test opens a user's
 * home or a link, acts through the page, then looks at the wallet balance or the number of scratch
 * requests. Balances are compared with one read at the start, so `fundsOf` has to run before the
 * page changes anything. Failures are set up in the sandbox or by a page route before the action
 * that should meet them.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { accessibilityFaults } from './accessibility';
import {
  button,
  consoleErrors,
  enterPin,
  expect,
  openHome,
  openScreen,
  openWithLink,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

const card = (page: Page) => button(page, 'Scratch card');

/**
 * Asks the sandbox directly as the user, past the page, so the balance doesn't depend on what the
 * screen shows.
 */
const fundsOf = async (sandbox: Sandbox, name: string): Promise<number> =>
  (await requestAs<{ walletBalance: number }>(sandbox, `${name}@kivo.test`, '{ fundsSummary }'))
    .walletBalance;

/** Scratches lines of the card from the top. Each line uncovers a fifth of it. */
async function scratch(page: Page, lines: number) {
  // Wait until the screen accepts touches.
  await card(page).hover();
  // Measured after the hover, which scrolls the card into view if needed; the mouse takes viewport
  // positions, so an earlier box could be out of date. The box is null for an invisible element,
  // which the hover has ruled out.
  const { x, y } = (await card(page).boundingBox())!;
  for (let line = 0; line < lines; line += 1) {
    // Three lines run 20, 60 and 100 pixels below the card's top edge and uncover three fifths of
    // it.
    const at = y + 20 + line * 40;
    await page.mouse.move(x + 4, at);
    await page.mouse.down();
    // Six steps give the page a move event about every 32 of the 192 pixels. Without them the
    // pointer would jump to the end in a single event.
    await page.mouse.move(x + 196, at, { steps: 6 });
    await page.mouse.up();
  }
}

test('Skye pays Ben $5, wins the fifth sticker, and scratches for $12.50', async ({ page, sandbox }) => {
  // Set up before the app opens, so that errors during its start also reach the list that must be
  // empty at the end.
  const errors = consoleErrors(page);
  const before = await fundsOf(sandbox, 'skye');
  await openHome(page, sandbox, 'skye');
  await press(page, 'Pay');
  await waitForScreen(page, 'SendTo');
  await press(page, 'Enable Contacts');
  await press(page, 'Allow');
  await page.getByPlaceholder('Enter @Kivotag, Name or Phone').fill('2025550102');
  await press(page, /^Ben Ortiz/);
  await waitForScreen(page, 'EnterAmountNote');
  await page.getByLabel('Amount in dollars').fill('5');
  await press(page, 'Win up to $30');
  await waitForScreen(page, 'Halloween');
  // The second tap must not press a button of the screen below.
  await button(page, 'Send money & earn rewards').dblclick();
  await waitForScreen(page, 'EnterAmountNote');
  // The visit to the contest screen must not lose the amount typed before it.
  await expect(page.getByLabel('Amount in dollars')).toHaveValue('5');
  await press(page, 'Continue');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.getByText('$5.00 Sent')).toBeVisible();

  await expect(page.getByText(/Yayy! You have\s+won a sticker/)).toBeVisible();
  await press(page, 'View');
  await waitForScreen(page, 'HalloweenHorray');
  await expect(page.getByText('You have earned all 5 stickers!')).toBeVisible();
  await press(page, 'Redeem Rewards');
  await scratch(page, 3);
  await expect(page.getByText('+ $12.50', { exact: true })).toBeVisible();
  await expect(card(page)).toHaveCount(0);
  // $5 went out and $12.50 came in, so the balance grows by 7.5. Comparing to two decimals
  // tolerates the rounding of floating-point sums.
  expect(await fundsOf(sandbox, 'skye')).toBeCloseTo(before + 7.5, 2);

  await openScreen(page, 'Transactions');
  await expect(page.getByText('Scratch card', { exact: true })).toHaveCount(1);
  // A full page load drops what the app held in memory, hence the PIN again. The prize shown
  // afterwards must survive that, and the request count below proves that showing it didn't
  // scratch a second time.
  await page.goto('/');
  await enterPin(page);
  await waitForScreen(page, 'Home');
  await page.getByRole('button', { name: /Trick or Treat! contest/ }).click();
  await waitForScreen(page, 'HalloweenRedeem');
  await expect(page.getByText('+ $12.50', { exact: true })).toBeVisible();
  expect(await sentRequests(sandbox, 'scratchHalloweenCard')).toHaveLength(1);
  expect(errors).toEqual([]);
});

/**
 * Whether a shared picture shows the purple ring above, below, left and right of its centre, and the page's background
 * in its corner.
 */
const checkRing = (page: Page, jpeg: string) =>
  page.evaluate(async (data) => {
    const image = new Image();
    image.src = `data:image/jpeg;base64,${data}`;
    // Width and height are 0 until the picture is loaded, so the canvas can't be sized before
    // this.
    await image.decode();
    const { width, height } = image;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const pen = canvas.getContext('2d')!;
    pen.drawImage(image, 0, 0);
    // Takes a position relative to the centre and adds up the differences of red, green and blue;
    // alpha is ignored. For the purple below, a found pixel of 120, 60, 210 gives 5 + 4 + 9 = 18,
    // which is under 30 and passes. Some tolerance is needed because JPEG changes colours
    // slightly. An x of `8 - width / 2` ends up at column 8, near the left edge.
    const isColor = (x: number, y: number, color: number[], tolerance = 30) => {
      const found = pen.getImageData(width / 2 + x, height / 2 + y, 1, 1).data;
      return color.reduce((sum, channel, at) => sum + Math.abs(channel - found[at]!), 0) < tolerance;
    };
    const purple = [125, 56, 201];
    // The ring's radius is 60 points. The picture has two pixels a point.
    return [
      isColor(0, -120, purple),
      isColor(0, 120, purple),
      isColor(-120, 0, purple),
      isColor(120, 0, purple),
      // White differs by 24 only, hence the lower tolerance.
      isColor(8 - width / 2, height / 2 - 8, [249, 237, 255], 12),
    ];
  }, jpeg);

test('Basil leaves a card half scratched: the prize is paid once, and shows each time he returns', async ({
  page,
  sandbox,
}) => {
  const before = await fundsOf(sandbox, 'basil');
  await openWithLink(page, sandbox, 'basil', 'kivo://halloween-redeem');
  await scratch(page, 1);
  // The prize is paid while the card still covers it, so no text announces the payment and the
  // balance is polled instead.
  await expect.poll(() => fundsOf(sandbox, 'basil')).toBeCloseTo(before + 20, 2);
  await expect(card(page)).toBeVisible();
  await press(page, 'Back');

  await waitForScreen(page, 'Home');
  const won = page.getByText('+ $20', { exact: true });
  await page.getByRole('button', { name: /Trick or Treat! contest/ }).click();
  await expect(won).toBeVisible();
  await press(page, 'Back');
  await openScreen(page, 'Halloween');
  await press(page, 'Redeem Rewards');
  // Screens lower in the stack can hold the same text, and Playwright refuses an expectation that
  // matches several elements.
  await expect(won.last()).toBeVisible();
  await openWithLink(page, sandbox, 'basil', 'kivo://halloween-redeem');
  await expect(won).toBeVisible();
  expect(await sentRequests(sandbox, 'scratchHalloweenCard')).toHaveLength(1);

  // Start listening before the press and await it afterwards; a download that began before the
  // listener existed would be missed.
  const saved = page.waitForEvent('download');
  await press(page, 'Share');
  const picture = await saved;
  expect(picture.suggestedFilename()).toBe('trick-or-treat.jpg');
  expect(await checkRing(page, readFileSync(await picture.path(), 'base64'))).toEqual(Array(5).fill(true));
});

test('a refused scratch can be repeated, and one with a lost response has paid the prize', async ({
  page,
  sandbox,
}) => {
  // Has to be awaited before the scratch, so that the outcome is in place when the request
  // arrives.
  const failNext = (outcome: string) =>
    sandbox.post('/sandbox/next', { operation: 'scratchHalloweenCard', outcome });
  const before = await fundsOf(sandbox, 'basil');
  await openHome(page, sandbox, 'basil');
  await openScreen(page, 'HalloweenRedeem');
  await failNext('refuse');
  await scratch(page, 3);
  await expect(page.getByText('Something went wrong.')).toBeVisible();
  await expect(page.getByText("You've won a spooky scratch card")).toBeVisible();
  await failNext('lose');
  // For the keyboard the card is a button.
  await card(page).press('Enter');
  await expect(page.getByText('+ $20', { exact: true })).toBeVisible();
  // The refused attempt pays nothing and the one with the lost response pays 20. A second payment
  // would make it 40.
  expect(await fundsOf(sandbox, 'basil')).toBeCloseTo(before + 20, 2);
});

test('a link can set the sticker, but not the prize', async ({ page, sandbox }) => {
  await openWithLink(page, sandbox, 'skye', 'kivo://halloween-redeem?rewardAmount=500');
  await expect(page.getByText('Collect all 5 stickers to win up to $30').last()).toBeVisible();
  // A count of 0 is also true of a page that is still empty, so the visible text above has to come
  // first.
  await expect(page.getByText('500')).toHaveCount(0);
  await openWithLink(page, sandbox, 'skye', 'kivo://halloween-horray?sticker=WITCH&lock=true');
  await expect(page.getByText("Halloween witch sticker on it's way.")).toBeVisible();
});

test('the campaign shows when stickers didn’t load, whom to remind, and why no money can be sent', async ({
  page,
  sandbox,
}) => {
  // Home requests the stickers too, so all such requests must fail.
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('getHalloweenCampaignStats') ? route.abort() : route.continue(),
  );
  await openHome(page, sandbox, 'maximiliana');
  await openScreen(page, 'Halloween');
  await expect(page.getByText('We couldn’t load your stickers.')).toBeVisible();
  // Lets the requests through again, so that the retry can succeed.
  await page.unroute('**/graphql');
  await press(page, 'Try again');
  await expect(page.getByText('Just 3 stickers to go!')).toBeVisible();
  await expect(page.getByRole('timer')).toHaveText(/^Ends in \d\d:\d\d:\d\d:\d\d$/);
  await press(page, 'Ghost, locked');
  await expect(page.getByText(/^Remind Ann to claim money within 72 hours/)).toBeVisible();
  await press(page, 'Okay got it');

  const message = 'You can move up to $500 a day.';
  await sandbox.post('/sandbox/next', {
    operation: 'verifyVelocityCheck',
    outcome: 'refuse',
    error: { message },
  });
  await press(page, 'Send money & earn rewards');
  await expect(page.getByRole('alert')).toContainText(message);
  // The refusal was meant for one request, so the same button now leads on.
  await press(page, 'Send money & earn rewards');
  await waitForScreen(page, 'SendTo');
});

test('the screens of both contests are accessible', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'basil');
  // Collected over all four screens and compared once, so a fault on the first doesn't keep the
  // others from being checked.
  const faults: string[] = [];
  for (const [screen, text] of [
    ['ReviewAndWin', 'Keep us posted!'],
    ['Halloween', 'All Stickers unlocked!'],
    ['HalloweenHorray', 'You have earned all 5 stickers!'],
    ['HalloweenRedeem', 'Scratch the card to reveal your reward'],
  ] as const) {
    await openScreen(page, screen);
    await expect(page.getByText(text).last()).toBeVisible();
    faults.push(...(await accessibilityFaults(page)));
  }
  expect(faults).toEqual([]);
});
