import { partnerPage, type Visit } from './partnerPage';
import { escapeHtml } from './shortPage';

/** What somebody sees who follows a quote: it says which place in the list it was told. */
export function quotePage({ url: { searchParams } }: Visit): string {
  const insurer = escapeHtml(searchParams.get('insurer') ?? 'An insurer');
  const place = `${searchParams.get('position')} of ${searchParams.get('total')}`;
  return partnerPage(
    `Quote of ${insurer}`,
    `<p>${insurer}</p><h1>$84.20</h1><p>a month, for one car</p><p><small>Quote ${escapeHtml(place)}</small></p>`,
  );
}

export const insurerPage = (): string =>
  partnerPage(
    'Fairway Mutual',
    '<p>Fairway Mutual</p><h1>22% off</h1><p>for safe drivers</p><button>Switch now</button>',
  );
