import { Stack } from '../ui/Stack';
import { isLowScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';

export interface SuperTextProps {
  title?: string;
  /** Stays on one line and shrinks to fit. */
  title1Liner?: boolean;
  /** Takes two lines at most and shrinks to fit. */
  title2Liner?: boolean;
  /** A word after the title. */
  superTitleWord?: string;
  /** Raised beside that word. */
  superText?: string;
  textAlignCenter?: boolean;
}

/** On a small phone the large title would leave no room for anything else. */
const PRESET = isLowScreen ? 'h1' : 'carousel';

/** A large title that may end in a raised mark. */
export function SuperText(props: SuperTextProps) {
  const { title = '', title1Liner, title2Liner, superTitleWord, superText, textAlignCenter } = props;
  const lines = title2Liner ? 2 : title1Liner ? 1 : undefined;
  // Beside a raised mark each word is a text of its own, so that they wrap together like one.
  const texts = superText ? title.split(' ') : [title];
  return (
    <Stack row wrap align="center" justify={textAlignCenter ? 'center' : undefined} mt="s2" role="heading">
      {texts.map((text, place) => (
        <Text
          key={place}
          preset={PRESET}
          mr="s2"
          shrink
          align={textAlignCenter ? 'center' : undefined}
          numberOfLines={lines}
          adjustsFontSizeToFit={!!lines}
          minimumFontScale={title2Liner ? 0.8 : 0.6}
        >
          {text}
        </Text>
      ))}
      {!!superTitleWord && (
        <Stack row align="center">
          <Text preset={PRESET}>{superTitleWord}</Text>
          {!!superText && (
            <Text preset="heading" style={{ marginBottom: 15 }}>
              {superText}
            </Text>
          )}
        </Stack>
      )}
    </Stack>
  );
}
