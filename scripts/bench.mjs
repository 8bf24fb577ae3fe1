// Checks how fast the release web app starts on a slow phone, beside an empty Expo app, and how smoothly it scrolls.
import { mkdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { chromium } from '@playwright/test';
import { executablePath } from '../playwright.config';
import { giveUp, needPort, root, run, start, testSettings } from './settings.mjs';
import { splitSharedScript } from './sharedScript.mjs';

const RUNS = Number(process.env.RUNS ?? 7);
const PORT = Number(process.env.PORT ?? 4900);
/** How long the app shows its splash to users who aren't signed in. */
const SPLASH_MS = 2500;
/**
 * Limits for the size of the script at first load, and for the time until Home shows the balance. They are slightly
 * higher than the measured values, and multiples of the empty app's, because absolute times depend on the machine.
 */
const budget = { script: 1.5, home: 2.3 };
/** The time that a user needs to type a PIN. Meanwhile the app loads Home. */
const TYPING_MS = 1500;
/** A slow phone's time for one round of `calculate`: about four times that of the machine that the limits come from. */
const PHONE_MS = 40;

const empty = `${root}dist/empty`;

/** An app with a single screen in a stack. */
function writeEmptyApp() {
  rmSync(empty, { recursive: true, force: true });
  mkdirSync(empty, { recursive: true });
  symlinkSync(`${root}node_modules`, `${empty}/node_modules`);
  const files = {
    'package.json': JSON.stringify({ name: 'empty', version: '1.0.0', main: 'index.js' }),
    'app.json': JSON.stringify({
      expo: { name: 'Empty', slug: 'empty', web: { bundler: 'metro', output: 'single' } },
    }),
    'babel.config.js': 'module.exports = (api) => (api.cache(true), { presets: ["babel-preset-expo"] });',
    'metro.config.js': `const { getDefaultConfig } = require('expo/metro-config');
const config = getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(`${root}node_modules`)}];
module.exports = config;`,
    'index.js': `import { registerRootComponent } from 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { createElement } from 'react';
import { Text } from 'react-native';
const Stack = createNativeStackNavigator();
const Home = () => createElement(Text, null, 'Ready');
registerRootComponent(() =>
  createElement(NavigationContainer, null, createElement(Stack.Navigator, null, createElement(Stack.Screen, { name: 'Home', component: Home }))));`,
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(`${empty}/${name}`, text);
}

/** The kB of script, with gzip, that a browser loads before the first screen. */
const firstLoad = (folder) => {
  const page = readFileSync(`${folder}/index.html`, 'utf8');
  const paths = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, path]) => path);
  return paths.reduce((sum, path) => sum + gzipSync(readFileSync(folder + path)).length, 0) / 1000;
};

async function waitUntilUp(url) {
  for (let left = 100; left > 0; left--) {
    if (
      await fetch(`${url}/sandbox/people`).then(
        (response) => response.ok,
        () => false,
      )
    )
      return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  giveUp(`The sandbox at ${url} didn't start: run "npm start" to see why.`);
}

/**
 * Runs in the page. This calculation never changes, so its time shows how fast the processor is. It does what apps do
 * when they start: it creates texts and objects.
 */
function calculate() {
  performance.mark('calculated');
  for (let round = 0; round < 30; round++) {
    const sums = new Map();
    for (let index = 0; index < 100_000; index++) {
      const name = `name ${(index * 7919) % 5021}`;
      sums.set(name, (sums.get(name) ?? 0) + index);
    }
    [...sums].sort(([a], [b]) => (a < b ? -1 : 1)).map(([name, sum]) => ({ name, sum }));
    performance.mark('calculated');
  }
}

/** The shortest round of `calculate` so far, in ms. Later pages can lower it, so results are calculated at the end. */
let shortestRound = Infinity;
const slowdown = () => PHONE_MS / shortestRound;

const startRecording = async (browser, page) => {
  await browser.startTracing(page, { categories: ['blink.user_timing'] });
  await page.evaluate(calculate);
};

/**
 * Returns functions that measure the recorded page. They use its calls of `performance.mark`, for which the browser also
 * records how long the processor has worked for the page so far (`tts`, in microseconds).
 *
 * The browser can slow a page down itself, but not evenly: at the same setting, a calculation can take twice as long as
 * a moment before. So the page runs at full speed, and the additional time of a slow processor is calculated.
 */
async function stopRecording(browser) {
  const { traceEvents: marks } = JSON.parse(String(await browser.stopTracing()));
  const find = (name) => marks.find((mark) => mark.name === name);
  const work = (from, to) => (to.tts - from.tts) / 1000;
  /** The work between each two successive marks with this name. */
  const steps = (name) =>
    marks
      .filter((mark) => mark.name === name)
      .flatMap((mark, index, all) => (index ? work(all[index - 1], mark) : []));
  shortestRound = Math.min(shortestRound, ...steps('calculated'));
  /** The time between two marks at full speed, in ms. */
  const time = (from, to) => find(to).args.data.startTime - find(from).args.data.startTime;
  return {
    time,
    timeOnPhone: (from, to) => time(from, to) + (slowdown() - 1) * work(find(from), find(to)),
    longestFrameOnPhone: () => slowdown() * Math.max(...steps('frame')),
  };
}

/** Runs in the page and marks when each milestone was first visible. Polling from outside would slow the page down. */
function markMilestones() {
  performance.mark('start', { startTime: 0 });
  const seen = new Set();
  globalThis.seen = seen;
  const mark = (name, options) => {
    performance.mark(name, options);
    seen.add(name);
  };
  const text = () => document.getElementById('root')?.textContent ?? '';
  const star = 'path[d^="M32 0"]';
  const arePicturesHere = () => [...document.images].every(({ complete }) => complete);
  const milestones = {
    empty: () => text().includes('Ready'),
    // Before the splash, the app shows the same star without a rotation.
    splash: () => !!document.querySelector(`#root [style*="rotate"] ${star}`),
    landing: () =>
      !document.querySelector(`#root ${star}`) && text().includes('Get Started') && arePicturesHere(),
    // The launch screen still covers the PIN for a fixed time, which isn't counted.
    pin: () => text().includes('Enter PIN'),
    // The balance of Ann, who is signed in.
    home: () => text().includes('$148.20'),
  };
  const look = () => {
    for (const [name, isThere] of Object.entries(milestones)) if (!seen.has(name) && isThere()) mark(name);
    requestAnimationFrame(look);
  };
  look();
  addEventListener('click', () => mark('click'), true);
  new PerformanceObserver((list) => {
    const [paint] = list.getEntriesByName('first-contentful-paint');
    if (paint) mark('painted', { startTime: paint.startTime });
  }).observe({ type: 'paint', buffered: true });
}

const countHeap = async (session) => {
  // What `calculate` left behind would count too.
  await session.send('HeapProfiler.collectGarbage');
  await session.send('Performance.enable');
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === 'JSHeapUsedSize').value / 1e6;
};

/** Opens the app with a slow network, and uses it until all milestones are visible. */
async function open(browser, url, visit, storageState) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState });
  const page = await context.newPage();
  page.setDefaultTimeout(60_000);
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  const throughput = (1.6 * 1024 * 1024) / 8;
  await session.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: throughput,
    uploadThroughput: throughput,
  });
  await startRecording(browser, page);
  await page.addInitScript(markMilestones);
  await page.goto(url, { waitUntil: 'commit' });
  const waitFor = (name) =>
    page.waitForFunction((milestone) => globalThis.seen.has(milestone), name, { polling: 250 });
  await visit(waitFor, page);
  await waitFor('painted');
  const recording = await stopRecording(browser);
  const memory = await countHeap(session);
  await context.close();
  return { ...recording, memory };
}

async function signIn(waitFor, page) {
  await waitFor('pin');
  await page.getByRole('textbox', { name: 'PIN' }).fill('8317');
  await page.waitForTimeout(TYPING_MS);
  await page.getByRole('button', { name: 'Continue' }).click();
  await waitFor('home');
}

/**
 * Long lists: the button on Home that opens each, the name of its rows, and the longest allowed frame in ms, which is
 * slightly longer than the measured ones.
 */
const lists = {
  'the transactions of a busy person': { who: 'zelda', opener: /^Transactions/, row: /\$/, limit: 60 },
  'the gift cards on sale': { who: 'zelda', opener: /^Gift cards/, row: /Gift Card$/, limit: 60 },
  'the feed with a card of every kind': { who: 'odette', opener: 'Feed', row: /^See/, limit: 80 },
};

/** Scrolls through a list at about 16 rows a second. */
async function scrollList(browser, url, storageState, { opener, row }) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState });
  const page = await context.newPage();
  await page.goto(url);
  await page.getByRole('textbox', { name: 'PIN' }).fill('8317');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page
    .getByRole('button', { name: opener })
    .or(page.getByRole('tab', { name: opener }))
    .click();
  await page.getByRole('button', { name: row }).first().waitFor();
  // Lets the work of the app's start finish, so that it isn't measured.
  await page.waitForTimeout(2000);
  await startRecording(browser, page);
  await page.evaluate(() => {
    const markFrame = () => {
      performance.mark('frame');
      requestAnimationFrame(markFrame);
    };
    markFrame();
  });
  const session = await context.newCDPSession(page);
  const gesture = { x: 200, y: 500, yDistance: -6000, speed: 1200, gestureSourceType: 'mouse' };
  await session.send('Input.synthesizeScrollGesture', gesture);
  const recording = await stopRecording(browser);
  await context.close();
  return recording;
}

/** Signs in, sets a PIN, and returns the browser's stored state, so that later runs start signed in. */
async function storedSession(browser, url, email) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const press = (name) => page.getByRole('button', { name, exact: true }).last().click();
  await page.goto(url);
  await press('Get Started');
  await press('Login');
  await page.getByLabel('Enter email or phone').pressSequentially(email);
  await press('Send code');
  const code = page.getByRole('textbox', { name: 'Code' });
  await code.waitFor();
  const [{ code: sent }] = await (await fetch(`${url}/sandbox/inbox?to=${email}`)).json();
  await code.fill(sent);
  await page.getByRole('radio', { name: 'Setup a 4-digit Kivo PIN' }).click();
  await press('Continue');
  for (const name of ['Continue', 'Confirm PIN']) {
    await page.getByRole('textbox', { name: 'PIN' }).last().fill('8317');
    await press(name);
  }
  await page.getByRole('button', { name: /^Transactions/ }).waitFor();
  // The app writes its state to the storage with a delay.
  await page.waitForTimeout(3000);
  const state = await context.storageState();
  await context.close();
  return state;
}

await needPort(PORT);
await needPort(PORT + 1);
writeEmptyApp();
const release = `${root}dist/bench`;
const { EXPO_PUBLIC_STORAGE_KEY, EXPO_PUBLIC_ENVIRONMENT_TOKEN } = testSettings;
await run('expo', ['export', '--platform', 'web', '--output-dir', 'dist/bench'], {
  env: {
    EXPO_PUBLIC_STORAGE_KEY,
    EXPO_PUBLIC_ENVIRONMENT_TOKEN,
    EXPO_PUBLIC_API_URL: `http://localhost:${PORT}`,
    EXPO_PUBLIC_TEST_BUILD: '0',
    EXPO_OFFLINE: '1',
  },
});
splitSharedScript(release);
await run('expo', ['export', '--platform', 'web', '--output-dir', 'web'], {
  env: { EXPO_OFFLINE: '1' },
  cwd: empty,
});

function serve(folder, port) {
  start('tsx', ['sandbox/main.ts'], { env: { PORT: String(port), APP_DIR: folder }, stdio: 'ignore' });
  return `http://localhost:${port}`;
}
const apps = {
  kivo: serve(release, PORT),
  empty: serve(`${empty}/web`, PORT + 1),
};
await Promise.all(Object.values(apps).map(waitUntilUp));

const browser = await chromium.launch({ executablePath });
const session = await storedSession(browser, apps.kivo, 'ann@kivo.test');
const storedSessions = {};
for (const { who } of Object.values(lists))
  storedSessions[who] ??= await storedSession(browser, apps.kivo, `${who}@kivo.test`);
const recordings = { empty: [], landing: [], signedIn: [] };
for (const name of Object.keys(lists)) recordings[name] = [];

/** Other load on the machine only makes everything longer, so the lowest result of all runs counts. */
const lowest = (name, measure) => Math.round(Math.min(...recordings[name].map(measure)));
const untilPainted = ({ timeOnPhone }) => timeOnPhone('start', 'painted');
const untilPin = ({ timeOnPhone }) => timeOnPhone('start', 'pin');
const memory = (recording) => recording.memory;
function evaluate() {
  const times = {
    empty: lowest('empty', ({ timeOnPhone }) => timeOnPhone('start', 'empty')),
    splash: lowest('landing', ({ timeOnPhone }) => timeOnPhone('start', 'splash')),
    // The landing screen is rendered during the splash. After that it only waits for its pictures.
    landing: lowest('landing', ({ time }) => Math.max(0, time('splash', 'landing') - SPLASH_MS)),
    home: lowest('signedIn', (recording) => untilPin(recording) + recording.timeOnPhone('click', 'home')),
  };
  const homeRatio = times.home / times.empty;
  const longestFrames = Object.fromEntries(
    Object.keys(lists).map((name) => [name, lowest(name, (recording) => recording.longestFrameOnPhone())]),
  );
  const tooSlow = Object.keys(lists).filter((name) => longestFrames[name] > lists[name].limit);
  if (homeRatio > budget.home) tooSlow.push('home');
  return { times, homeRatio, longestFrames, tooSlow };
}

const scripts = { kivo: firstLoad(release), empty: firstLoad(`${empty}/web`) };
const scriptRatio = scripts.kivo / scripts.empty;

function print({ times, homeRatio, longestFrames }) {
  console.log(`
The best results so far, with 1.7 Mbit/s and a processor ${slowdown().toFixed(1)} times slower than this one:
launch splash painted      ${lowest('landing', untilPainted)} ms (empty app: first content after ${lowest('empty', untilPainted)} ms)
splash of the app          ${times.splash} ms (empty app complete after ${times.empty} ms)
landing complete           ${times.landing} ms after its splash
PIN ready, signed in       ${lowest('signedIn', untilPin)} ms
balance, typing left out   ${times.home} ms, ${homeRatio.toFixed(2)} times the empty app
${Object.entries(longestFrames)
  .map(([name, ms]) => `longest frame of a list    ${ms} ms, ${name}`)
  .join('\n')}
script at first load       ${Math.round(scripts.kivo)} kB gzipped, ${scriptRatio.toFixed(2)} times the empty app
memory                     ${lowest('landing', memory)} MB (empty app ${lowest('empty', memory)} MB)`);
}

/** Other load can last for all runs. So the app is only called too slow if more runs give no lower result. */
function countRunsLeft(tooSlow) {
  const runs = recordings.empty.length;
  if (runs < RUNS) return RUNS - runs;
  return tooSlow.length ? 3 * RUNS - runs : 0;
}

let tooSlow = [];
for (let runsLeft = RUNS; runsLeft > 0; ) {
  recordings.empty.push(await open(browser, apps.empty, (waitFor) => waitFor('empty')));
  recordings.landing.push(await open(browser, apps.kivo, (waitFor) => waitFor('landing')));
  recordings.signedIn.push(await open(browser, apps.kivo, signIn, session));
  for (const [name, list] of Object.entries(lists))
    recordings[name].push(await scrollList(browser, apps.kivo, storedSessions[list.who], list));

  // A run takes about a minute, so each one shows its results at once.
  const results = evaluate();
  tooSlow = results.tooSlow;
  runsLeft = countRunsLeft(tooSlow);
  print(results);
  console.log(`Runs: ${recordings.empty.length} done, ${runsLeft} left`);
}
await browser.close();

const over = scriptRatio > budget.script ? ['script', ...tooSlow] : tooSlow;
if (over.length) giveUp(`Over the budget: ${over.join(', ')}`);
process.exit(0);
