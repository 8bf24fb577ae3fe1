import type { TextStyle } from 'react-native';
import { HTMLRender } from '../../components/html/HTMLRender';
import { textStyle } from '../../constants/tokens';

/** Without a margin on the left, so that paragraphs align with the rest of the card. */
const styles: Record<string, TextStyle> = { p: { ...textStyle('regular text80'), marginVertical: 4 } };

export const DescriptionText = ({ descriptionHTML }: { descriptionHTML?: string | null }) => (
  <HTMLRender html={descriptionHTML} styles={styles} />
);
