import { type HtmlNode, parseHtml } from '../../components/html/parseHtml';

const textOf = (nodes: readonly HtmlNode[]): string =>
  nodes.map((node) => (typeof node === 'string' ? node : textOf(node.children))).join('');

/** The items of a list in simple HTML, without their tags. */
export function bulletsOf(html = ''): string[] {
  const itemsIn = (nodes: readonly HtmlNode[]): string[] =>
    nodes.flatMap((node) => {
      if (typeof node === 'string') return [];
      return node.tag === 'li' ? [textOf(node.children).trim()] : itemsIn(node.children);
    });
  return itemsIn(parseHtml(html)).filter(Boolean);
}
