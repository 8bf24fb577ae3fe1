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

const BLOCKS = ['p', 'div', 'ul', 'ol', 'li', 'h1', 'h2', 'h3', 'img', 'hr'];
const isBlock = (node: HtmlNode): node is HtmlElement =>
  typeof node !== 'string' && BLOCKS.includes(node.tag);

interface HTMLRenderProps {
  html?: string | null;
  /** Replace the default style of a tag, whole. */
  styles?: Record<string, TextStyle>;
  /** Laid over the base style. */
  bStyles?: TextStyle;
}

type Styles = Record<string, TextStyle>;

function Inline({ nodes, styles }: { nodes: HtmlNode[]; styles: Styles }): ReactNode {
  return nodes.map((node, place) => {
    if (typeof node === 'string') return node;
    if (node.tag === 'br') return '\n';
    const { href } = node.attributes;
    const isLink = node.tag === 'a' && !!href && isSafeLink(href);
    return (
      <Text
        key={place}
        style={lookUp(styles, node.tag)}
        role={isLink ? 'link' : undefined}
        onPress={isLink ? () => openLink(href) : undefined}
      >
        <Inline nodes={node.children} styles={styles} />
      </Text>
    );
  });
}

/** As high as it is by itself, which nobody knows before it is here. */
function Picture({ attributes }: Pick<HtmlElement, 'attributes'>) {
  const { src, alt, width = '100%' } = attributes;
  const [aspectRatio, setAspectRatio] = useState(1);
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

/** Blanks count between words, not around them. */
const trimmed = (run: HtmlNode[]): HtmlNode[] =>
  run
    .map((node, place) => {
      if (typeof node !== 'string') return node;
      const words = place === 0 ? node.replace(/^ /, '') : node;
      return place === run.length - 1 ? words.replace(/ $/, '') : words;
    })
    .filter(Boolean);

/** Runs of text between the blocks become paragraphs of their own. */
function runs(nodes: HtmlNode[]): (HtmlElement | HtmlNode[])[] {
  const parts: (HtmlElement | HtmlNode[])[] = [];
  for (const node of nodes) {
    const last = parts.at(-1);
    if (isBlock(node)) parts.push(node);
    else if (Array.isArray(last)) last.push(node);
    else parts.push([node]);
  }
  return parts
    .map((part) => (Array.isArray(part) ? trimmed(part) : part))
    .filter((part) => !Array.isArray(part) || part.length > 0);
}

function Blocks({ nodes, styles, own }: { nodes: HtmlNode[]; styles: Styles; own?: TextStyle }): ReactNode {
  return runs(nodes).map((part, place) => {
    if (Array.isArray(part)) {
      return (
        <Text key={place} style={[styles.body, own]}>
          <Inline nodes={part} styles={styles} />
        </Text>
      );
    }
    const { tag, attributes, children } = part;
    if (tag === 'img') return <Picture key={place} attributes={attributes} />;
    if (tag !== 'ul' && tag !== 'ol') {
      return <Blocks key={place} nodes={children} styles={styles} own={lookUp(styles, tag)} />;
    }
    const items = children.filter(
      (node): node is HtmlElement => typeof node !== 'string' && node.tag === 'li',
    );
    return (
      <Stack key={place} style={styles[tag]}>
        {items.map((entry, index) => (
          <Stack key={index} row>
            <Text style={[styles.body, styles.li]}>{tag === 'ol' ? `${index + 1}.` : '•'}</Text>
            <Stack shrink>
              <Blocks nodes={entry.children} styles={styles} own={styles.li} />
            </Stack>
          </Stack>
        ))}
      </Stack>
    );
  });
}

/** Simple HTML in the app's faces. */
export const HTMLRender = memo(function HTMLRender({ html, styles, bStyles }: HTMLRenderProps) {
  const [looks] = useState<Styles>(() => {
    const merged = { ...defaults, ...styles };
    return { ...merged, body: { color: schemes.light.textColor, ...merged.body, ...bStyles } };
  });
  return (
    <Stack>
      <Blocks nodes={parseHtml(html ?? '')} styles={looks} />
    </Stack>
  );
});
