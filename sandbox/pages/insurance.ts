import { partnerPage, type Visit } from './partnerPage';
import { escapeHtml } from './shortPage';

/**
 * The page behind an insurance quote. It shows the position in the list that the app sent, so that tests can check it.
 */
export function quotePage({ url: { searchParams } }: Visit): string {
  const insurer = escapeHtml(searchParams.get('insurer') ?? 'An insurer');
  const position = `${searchParams.get('position')} of ${searchParams.get('total')}`;
  return partnerPage(
    `Quote of ${insurer}`,
    `<p>${insurer}</p><h1>$84.20</h1><p>a month, for one car</p><p><small>Quote ${escapeHtml(position)}</small></p>`,
  );
}

export const insurerPage = (): string =>
  partnerPage(
    'Fairway Mutual',
    '<p>Fairway Mutual</p><h1>22% off</h1><p>for safe drivers</p><button>Switch now</button>',
  );
