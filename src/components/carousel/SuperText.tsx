import { Stack } from '../ui/Stack';
import { isLowScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';

export interface SuperTextProps {
  title?: string;
  /** Keeps the title on one line and shrinks it to fit. */
  title1Liner?: boolean;
  /** Limits the title to two lines and shrinks it to fit. */
  title2Liner?: boolean;
  /** Shown after the title. */
  superTitleWord?: string;
  /** A superscript after `superTitleWord`. */
  superText?: string;
  textAlignCenter?: boolean;
}

/** On small phones the large title would leave no room for other content. */
const PRESET = isLowScreen ? 'h1' : 'carousel';

export function SuperText(props: SuperTextProps) {
  const { title = '', title1Liner, title2Liner, superTitleWord, superText, textAlignCenter } = props;
  const lines = title2Liner ? 2 : title1Liner ? 1 : undefined;
  // With a superscript each word is a separate element, so that title and superscript wrap like one text.
  const texts = superText ? title.split(' ') : [title];
  return (
    <Stack row wrap align="center" justify={textAlignCenter ? 'center' : undefined} mt="s2" role="heading">
      {texts.map((text, index) => (
        <Text
          key={index}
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
