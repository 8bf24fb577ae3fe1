import { lookUp } from '../../utils/records';

export interface HtmlElement {
  tag: string;
  attributes: Record<string, string>;
  children: HtmlNode[];
}
export type HtmlNode = string | HtmlElement;

const VOID = ['br', 'img', 'hr'];
const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' };

const decode = (text: string) =>
  text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (whole, decimal, hex, name) => {
    const code = decimal ? Number(decimal) : hex ? Number.parseInt(hex, 16) : undefined;
    if (code !== undefined) return code <= 0x10ffff ? String.fromCodePoint(code) : '';
    return lookUp(ENTITIES, name.toLowerCase()) ?? whole;
  });

const attributesOf = (text: string) =>
  Object.fromEntries(
    [...text.matchAll(/([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/g)].map(([, name, a, b, c]) => [
      name!.toLowerCase(),
      decode(a ?? b ?? c ?? ''),
    ]),
  );

/**
 * Parses the simple HTML of the app's texts into a tree. Scripts and styles are dropped, and a "<" that starts no tag
 * is text.
 */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: 'body', attributes: {}, children: [] };
  const open = [root];
  const source = html
    .replace(/<!--[\s\S]*?-->|<(script|style)\b[\s\S]*?<\/\1\s*>/gi, '')
    .replace(/\s*(<br\b[^>]*>)\s*/gi, '$1');
  for (const [, closing, name, rest = '', text] of source.matchAll(
    /<(\/?)([a-z][\w-]*)\b((?:"[^"]*"|'[^']*'|[^"'>])*)>|([^<]+|<)/gi,
  )) {
    const parent = open.at(-1)!;
    if (text !== undefined) {
      parent.children.push(decode(text.replace(/[ \t\r\n]+/g, ' ')));
      continue;
    }
    const tag = name!.toLowerCase();
    if (closing) {
      const position = open.findLastIndex((element) => element.tag === tag);
      if (position > 0) open.length = position;
      continue;
    }
    const element: HtmlElement = { tag, attributes: attributesOf(rest), children: [] };
    parent.children.push(element);
    if (!VOID.includes(tag) && !rest.endsWith('/')) open.push(element);
  }
  return root.children;
}
