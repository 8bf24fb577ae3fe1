import { execSync } from 'node:child_process';
import { defineConfig } from '@playwright/test';

/** The headless shell comes first, because it needs half the time. */
const browsers = ['chromium-headless-shell', 'chromium', 'google-chrome'];
const findBrowser = browsers.map((name) => `command -v ${name}`).join(' || ');
/** If this is `undefined`, Playwright uses its own browser, or says how to install it. */
export const executablePath =
  process.env.CHROMIUM ?? (execSync(`${findBrowser} || true`, { encoding: 'utf8' }).trim() || undefined);

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/build.ts',
  fullyParallel: true,
  workers: Number(process.env.E2E_WORKERS ?? 4),
  // A flow can fail on a busy machine, so it gets a second attempt.
  retries: 1,
  timeout: 240_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    viewport: { width: 390, height: 844 },
    launchOptions: { executablePath },
    trace: 'on-first-retry',
  },
});
