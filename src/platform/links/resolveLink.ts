import { linkHosts } from '../../config/linkHosts';
import { appOnly, paths } from '../../constants/paths';

const { web, app, development, short, attribution } = linkHosts;

const attributionPrefixes = [`https://${short}/a`, `https://${attribution}`];

const prefixes = [
  'kivo://',
  'varn://',
  `https://${web}`,
  attributionPrefixes[0]!,
  `https://${development}/dl`,
  `https://${development}/snr`,
  `https://${app}/dl`,
  `https://${app}/snr`,
];

/** The prefix has to end at a boundary: "kivo.example" isn't a prefix of "kivo.example.org". */
const hasPrefix = (url: string, prefix: string) =>
  url.startsWith(prefix) && (prefix.endsWith('//') || /^(?:[/?#]|$)/.test(url.slice(prefix.length)));

/** Links of the attribution service, which redirect to the real link. */
export const is3rdPartyDeeplink = (url?: string | null): boolean =>
  !!url && attributionPrefixes.some((prefix) => hasPrefix(url, prefix));

/** The path and query of a link to the app, or `undefined` for other links. */
export function pathOf(url: string): string | undefined {
  const prefix = prefixes.find((start) => hasPrefix(url, start));
  return prefix && url.slice(prefix.length).replace(/^\/+/, '').replace(/#.*$/, '');
}

/** Only the first question mark starts the query, because a parameter can itself be a link with a query. */
export const queryOf = (address = '') => new URLSearchParams(address.replace(/^[^?]*/, ''));

export interface Target {
  /** The screen and the stacks that contain it, outermost first. */
  screens: readonly string[];
  params: Record<string, string>;
}

function matchSegments(pattern: string, segments: readonly string[]): Record<string, string> | undefined {
  const patternParts = pattern.split('/');
  if (segments.length > patternParts.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, patternPart] of patternParts.entries()) {
    const segment = segments[index];
    if (patternPart.startsWith(':')) {
      if (segment) params[patternPart.slice(1).replace('?', '')] = segment;
      else if (!patternPart.endsWith('?')) return undefined;
    } else if (patternPart !== segment) return undefined;
  }
  return params;
}

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** Returns the screen that a path opens. Doesn't check whether the user may open it. */
export function resolvePath(path: string): Target | undefined {
  const segments = path.replace(/\?.*$/, '').split('/').filter(Boolean).map(decode);
  for (const [pattern, screens] of Object.entries(paths)) {
    const pathParams = matchSegments(pattern, segments);
    if (!pathParams) continue;
    const ignored = ['screen', 'params', 'accounts', ...(appOnly[screens.at(-1)!] ?? [])];
    const queryParams = [...queryOf(path)].filter(([name]) => !ignored.includes(name));
    return { screens, params: { ...Object.fromEntries(queryParams), ...pathParams, path } };
  }
  return undefined;
}
