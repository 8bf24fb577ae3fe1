import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface TitleSubTitleProps {
  title?: string;
  /** Stays on one line and shrinks to fit. */
  title1Liner?: boolean;
  /** Takes two lines at most and shrinks to fit. */
  title2Liner?: boolean;
  subTitle?: string;
  textAlignCenter?: boolean;
  noMarginTopForSubTitle?: boolean;
}

export function TitleSubTitle(props: TitleSubTitleProps) {
  const { title, title1Liner, title2Liner, subTitle, textAlignCenter, noMarginTopForSubTitle } = props;
  const lines = title1Liner ? 1 : title2Liner ? 2 : undefined;
  const align = textAlignCenter ? 'center' : undefined;
  return (
    <Stack px="s4">
      {!!title && (
        <Text
          role="heading"
          preset="h1"
          align={align}
          numberOfLines={lines}
          adjustsFontSizeToFit={!!lines}
          minimumFontScale={title1Liner ? 0.6 : 0.8}
        >
          {title}
        </Text>
      )}
      {!!subTitle && (
        <Text color="secondary" align={align} mt={noMarginTopForSubTitle ? 's2' : 's4'}>
          {subTitle}
        </Text>
      )}
    </Stack>
  );
}
