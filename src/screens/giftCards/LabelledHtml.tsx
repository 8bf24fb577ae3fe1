import { HTMLRender } from '../../components/html/HTMLRender';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

// Without the default margin, paragraphs line up with the other texts.
const styles = { p: { fontSize: 14, lineHeight: 20 } };

interface LabelledHtmlProps {
  label: string;
  /** Without a text, nothing is rendered. */
  html?: string | null;
  /** Puts the text below the label, for texts that are longer than a line. */
  isBelow?: boolean;
}

export const LabelledHtml = ({ label, html, isBelow = false }: LabelledHtmlProps) =>
  html ? (
    <Stack row={!isBelow} align={isBelow ? undefined : 'baseline'} gap={isBelow ? 's1' : 's2'} mb="s4">
      <Text preset="small semiBold">{label}</Text>
      <Stack shrink>
        <HTMLRender html={html} styles={styles} />
      </Stack>
    </Stack>
  ) : null;
