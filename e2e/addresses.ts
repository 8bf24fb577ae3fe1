import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { paths } from '../src/navigation/links/paths';

declare const kivo: Testing;

/** Every path that a link can have, with its parameters filled in. */
export const everyPath = Object.keys(paths).map((path) => path.replace(/:\w+\??/g, 'x'));

/** Opens a link as if it came from outside, by its path. */
export const follow = (page: Page, path: string): Promise<unknown> =>
  page.evaluate((link) => kivo.links.open(link), `kivo://${path}`);
