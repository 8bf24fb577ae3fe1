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

/** Whether a text begins with a prefix as a whole: "kivo.example" isn't the start of "kivo.example.org". */
const hasPrefix = (url: string, prefix: string) =>
  url.startsWith(prefix) && (prefix.endsWith('//') || /^(?:[/?#]|$)/.test(url.slice(prefix.length)));

/** A link that only leads to the real one. */
export const is3rdPartyDeeplink = (url?: string | null): boolean =>
  !!url && attributionPrefixes.some((prefix) => hasPrefix(url, prefix));

/** The path and query of a link to the app; nothing for any other address. */
export function pathOf(url: string): string | undefined {
  const prefix = prefixes.find((start) => hasPrefix(url, start));
  return prefix && url.slice(prefix.length).replace(/^\/+/, '').replace(/#.*$/, '');
}

/** All that follows the first question mark: the value of a parameter may be a link with a query of its own. */
export const queryOf = (address = '') => new URLSearchParams(address.replace(/^[^?]*/, ''));

export interface Target {
  /** The page by its way from the root. */
  way: readonly string[];
  params: Record<string, string>;
}

function matchSegments(pattern: string, segments: readonly string[]): Record<string, string> | undefined {
  const wanted = pattern.split('/');
  if (segments.length > wanted.length) return undefined;
  const params: Record<string, string> = {};
  for (const [place, part] of wanted.entries()) {
    const given = segments[place];
    if (part.startsWith(':')) {
      if (given) params[part.slice(1).replace('?', '')] = given;
      else if (!part.endsWith('?')) return undefined;
    } else if (part !== given) return undefined;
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

/** The page that a path opens, if any. Pure: what else a link does stands with whoever opens it. */
export function resolvePath(path: string): Target | undefined {
  const segments = path.replace(/\?.*$/, '').split('/').filter(Boolean).map(decode);
  for (const [pattern, way] of Object.entries(paths)) {
    const found = matchSegments(pattern, segments);
    if (!found) continue;
    const held = ['screen', 'params', 'accounts', ...(appOnly[way.at(-1)!] ?? [])];
    const asked = [...queryOf(path)].filter(([name]) => !held.includes(name));
    return { way, params: { ...Object.fromEntries(asked), ...found, path } };
  }
  return undefined;
}
