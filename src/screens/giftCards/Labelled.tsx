import { HTMLRender } from '../../components/html/HTMLRender';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

// Paragraphs stand where the other texts do.
const styles = { p: { fontSize: 14, lineHeight: 20 } };

interface LabelledProps {
  label: string;
  /** Without it there is no row. */
  html?: string | null;
  /** For texts longer than a line. */
  isBelow?: boolean;
}

/** Something about a gift card, as its shop has written it. */
export const Labelled = ({ label, html, isBelow = false }: LabelledProps) =>
  html ? (
    <Stack row={!isBelow} align={isBelow ? undefined : 'baseline'} gap={isBelow ? 's1' : 's2'} mb="s4">
      <Text preset="small semiBold">{label}</Text>
      <Stack shrink>
        <HTMLRender html={html} styles={styles} />
      </Stack>
    </Stack>
  ) : null;
