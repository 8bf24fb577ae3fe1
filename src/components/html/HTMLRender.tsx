/*
 * Renders an HTML string as native text, pictures and lists. The string is parsed into a tree,
 * which `Blocks` walks from one block element to the next, calling itself for their children.
 * `runs` first gathers the loose text between blocks into paragraphs, and `Inline` renders those
 * as nested texts. One map of styles by tag, fixed when the component mounts, is handed down the
 * whole way.
 */
import { memo, type ReactNode, useState } from 'react';
import type { TextStyle } from 'react-native';
import { colorValue, faces, schemes } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { isSafeLink, openLink } from '../../services/openLink';
import { lookUp } from '../../utils/records';
import { CustomImage } from '../image/CustomImage';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { type HtmlElement, type HtmlNode, parseHtml } from './parseHtml';

const item: TextStyle = { fontSize: 14, margin: 4, lineHeight: 20 };

/**
 * `body` is the base for all text, and the style of the enclosing block goes on top. Headings have
 * no entry, so they look like body text unless the caller adds a style.
 */
const defaults: Record<string, TextStyle> = {
  body: { fontFamily: faces.textRegular, color: colorValue('grey10'), fontSize: 14, lineHeight: 20 },
  p: { ...item, fontFamily: faces.textRegular },
  b: { fontFamily: faces.displaySemibold, color: colorValue('primary') },
  ul: item,
  ol: item,
  li: item,
  strong: { fontSize: 14, lineHeight: 20, fontFamily: faces.displaySemibold },
  a: { color: colorValue('grey10'), textDecorationLine: 'underline' },
};

/**
 * Any other tag becomes part of the text around it, together with everything nested inside of it,
 * because `Inline` doesn't return to `Blocks`.
 */
const BLOCKS = ['p', 'div', 'ul', 'ol', 'li', 'h1', 'h2', 'h3', 'img', 'hr'];
const isBlock = (node: HtmlNode): node is HtmlElement =>
  typeof node !== 'string' && BLOCKS.includes(node.tag);

interface HTMLRenderProps {
  html?: string | null;
  /** Replaces the default style of a tag completely. */
  styles?: Record<string, TextStyle>;
  /** Merged into the style of the body. */
  bStyles?: TextStyle;
}

type Styles = Record<string, TextStyle>;

/**
 * Nested texts inherit the look of the outer one in React Native, so each needs only the style of
 * its own tag.
 */
function Inline({ nodes, styles }: { nodes: HtmlNode[]; styles: Styles }): ReactNode {
  return nodes.map((node, index) => {
    if (typeof node === 'string') return node;
    if (node.tag === 'br') return '\n';
    const { href } = node.attributes;
    // The address comes from the HTML, so it is checked first. A link that fails keeps its text
    // and style but can't be pressed.
    const isLink = node.tag === 'a' && !!href && isSafeLink(href);
    return (
      <Text
        key={index}
        style={lookUp(styles, node.tag)}
        role={isLink ? 'link' : undefined}
        onPress={isLink ? () => openLink(href) : undefined}
      >
        <Inline nodes={node.children} styles={styles} />
      </Text>
    );
  });
}

/** The height of a picture is unknown until it has loaded, so it starts as a square. */
function Picture({ attributes }: Pick<HtmlElement, 'attributes'>) {
  const { src, alt, width = '100%' } = attributes;
  // Width divided by height. If a loaded picture reports 0 by 0, the result is NaN and the square
  // stays.
  const [aspectRatio, setAspectRatio] = useState(1);
  // "50%" becomes half of the screen's width and "120" becomes 120 points. A width without a
  // number, such as "auto", counts as 100 points.
  const size = Number.parseFloat(width) || 100;
  return (
    <CustomImage
      source={{ uri: src }}
      alt={alt}
      onLoad={({ source }) => setAspectRatio(source.width / source.height || 1)}
      style={{
        width: width.endsWith('%') ? (screenWidth * size) / 100 : size,
        maxWidth: '100%',
        aspectRatio,
      }}
    />
  );
}

/** As in browsers, blanks at the start and end of a paragraph don't count. */
const trimmed = (run: HtmlNode[]): HtmlNode[] =>
  run
    .map((node, index) => {
      if (typeof node !== 'string') return node;
      // Only plain blanks at the two ends of the run are removed. Those beside an inline tag
      // separate words, and a no-break space is kept on purpose of the text.
      const words = index === 0 ? node.replace(/^ /, '') : node;
      return index === run.length - 1 ? words.replace(/ $/, '') : words;
    })
    .filter(Boolean);

/** Groups the text between block elements into paragraphs. */
function runs(nodes: HtmlNode[]): (HtmlElement | HtmlNode[])[] {
  const blocks: (HtmlElement | HtmlNode[])[] = [];
  for (const node of nodes) {
    // An array at the end is a paragraph that is still open. In `one <b>two</b><p>three</p>`, "one
    // " and the `b` share an array, and the `p` closes it.
    const last = blocks.at(-1);
    if (isBlock(node)) blocks.push(node);
    else if (Array.isArray(last)) last.push(node);
    else blocks.push([node]);
  }
  // The line break between two paragraphs is a run of its own. Trimming empties it, and without
  // the filter it would show as an empty line.
  return blocks
    .map((block) => (Array.isArray(block) ? trimmed(block) : block))
    .filter((block) => !Array.isArray(block) || block.length > 0);
}

function Blocks({
  nodes,
  styles,
  blockStyle,
}: {
  nodes: HtmlNode[];
  styles: Styles;
  /**
   * Belongs to the nearest block only: a paragraph in a list item gets the style of `p` in place
   * of that of `li`.
   */
  blockStyle?: TextStyle;
}): ReactNode {
  return runs(nodes).map((block, index) => {
    if (Array.isArray(block)) {
      return (
        <Text key={index} style={[styles.body, blockStyle]}>
          <Inline nodes={block} styles={styles} />
        </Text>
      );
    }
    const { tag, attributes, children } = block;
    if (tag === 'img') return <Picture key={index} attributes={attributes} />;
    if (tag !== 'ul' && tag !== 'ol') {
      return <Blocks key={index} nodes={children} styles={styles} blockStyle={lookUp(styles, tag)} />;
    }
    // Blanks between the items are nodes too. They are left out here so that the numbers of an
    // `ol` count items only.
    const items = children.filter(
      (node): node is HtmlElement => typeof node !== 'string' && node.tag === 'li',
    );
    return (
      <Stack key={index} style={styles[tag]}>
        {items.map((entry, index) => (
          <Stack key={index} row>
            <Text style={[styles.body, styles.li]}>{tag === 'ol' ? `${index + 1}.` : '•'}</Text>
            <Stack shrink>
              <Blocks nodes={entry.children} styles={styles} blockStyle={styles.li} />
            </Stack>
          </Stack>
        ))}
      </Stack>
    );
  });
}

export const HTMLRender = memo(function HTMLRender({ html, styles, bStyles }: HTMLRenderProps) {
  // Computed once, so later changes of `styles` or `bStyles` have no effect, while a new `html` is
  // rendered.
  const [looks] = useState<Styles>(() => {
    const merged = { ...defaults, ...styles };
    // The order matters: `bStyles` wins over the body style, and the scheme's colour shows only if
    // a custom `body` sets none.
    return { ...merged, body: { color: schemes.light.textColor, ...merged.body, ...bStyles } };
  });
  return (
    <Stack>
      <Blocks nodes={parseHtml(html ?? '')} styles={looks} />
    </Stack>
  );
});
