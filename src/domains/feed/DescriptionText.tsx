import type { TextStyle } from 'react-native';
import { HTMLRender } from '../../components/html/HTMLRender';
import { textStyle } from '../../constants/tokens';

/** Paragraphs begin where the names and rows around them do. */
const styles: Record<string, TextStyle> = { p: { ...textStyle('regular text80'), marginVertical: 4 } };

/** What the backend says about a card, in its own words. */
export const DescriptionText = ({ descriptionHTML }: { descriptionHTML?: string | null }) => (
  <HTMLRender html={descriptionHTML} styles={styles} />
);
