/*
 * Draws the line below a row's title as a progress bar, a marquee, HTML or plain text.
 * `secondLineOf` makes the choice from the values given, and `SecondLine` draws that one kind and
 * ignores the values of the others.
 */
import type { DimensionValue } from 'react-native';
import type { Color } from '../../constants/tokens';
import { HTMLRender } from '../html/HTMLRender';
import { RenderIcon } from '../image/RenderIcon';
import { Marquee } from '../ui/Marquee';
import { ProgressBar } from '../ui/ProgressBar';
import { Stack } from '../ui/Stack';
import { isNarrowScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';

/** Narrower on small phones, to leave room for the amounts beside it. */
const barWidth = isNarrowScreen ? 72 : 100;

interface SecondLineProps {
  /** 0 to 100. */
  progress?: number;
  marqueText?: string;
  htmlSubTitle?: string;
  subtitle?: string;
}

/** A row has only one second line: the first of these that is given. */
export function secondLineOf({ progress, marqueText, htmlSubTitle, subtitle }: SecondLineProps) {
  // Compared with undefined because 0 is a valid progress and has to show an empty bar.
  if (progress !== undefined) return 'progress';
  // From here on an empty string counts as not given: an empty `marqueText` with the subtitle
  // "Paid" gives `text`.
  if (marqueText) return 'marquee';
  if (htmlSubTitle) return 'html';
  return subtitle ? 'text' : undefined;
}

export interface SubtitleProps extends SecondLineProps {
  subtitleColor?: Color;
  xSmallSubtitle?: boolean;
  /** `false` limits the subtitle to one line. */
  allowSubTitleWrap?: boolean;
  /**
   * Has an effect only while wrapping is allowed: 3 lines with `allowSubTitleWrap={false}` still
   * give one.
   */
  maxSubTitleLines?: number;
  isSubtitleWithIcon?: boolean;
  subtitleIcon?: string;
  titleSubtitleWidth?: DimensionValue;
  fromZendrive?: boolean;
  /** Colour of the progress bar. */
  tintColor?: Color;
  /** Marks a progress bar that is over its limit. */
  showWarningInProgress?: boolean;
}

/**
 * The defaults apply to undefined only. The values that choose the kind stay in `props`, which is
 * why it can be passed to `secondLineOf` whole.
 */
export function SecondLine({
  subtitleColor = 'secondary',
  allowSubTitleWrap = true,
  maxSubTitleLines = 2,
  tintColor = 'primary',
  ...props
}: SubtitleProps & { title?: string }) {
  // The empty defaults only satisfy the types, since an empty text is never chosen as the kind.
  const { progress, marqueText = '', htmlSubTitle = '', subtitle, fromZendrive } = props;
  const kind = secondLineOf(props);
  if (kind === 'progress') {
    return (
      <Stack row align="center" mt="s2">
        <ProgressBar
          label={props.title || 'Progress'}
          progress={progress}
          width={barWidth}
          height={3}
          track="grey50"
          color={tintColor}
        />
        {props.showWarningInProgress && (
          <Stack ml="s1">
            <RenderIcon url="icons/over_limit" size={16} label="Over the limit" />
          </Stack>
        )}
      </Stack>
    );
  }
  if (kind === 'marquee') {
    return (
      <Stack mt={6}>
        <Marquee text={marqueText} />
      </Stack>
    );
  }
  if (kind === 'html') return <HTMLRender html={htmlSubTitle} bStyles={htmlStyle} />;
  // With nothing to show there is no element at all, so no margin is left below the title.
  if (!kind) return null;

  const text = (
    <Text
      preset={props.xSmallSubtitle ? 'xsmall' : 'small'}
      color={subtitleColor}
      numberOfLines={allowSubTitleWrap ? maxSubTitleLines : 1}
    >
      {subtitle}
    </Text>
  );
  // Needs both the flag and an icon. With the flag alone the subtitle is drawn as plain text.
  // `titleSubtitleWidth` has no effect in this branch.
  if (props.isSubtitleWithIcon && props.subtitleIcon) {
    return (
      <Stack row align="center">
        <RenderIcon url={props.subtitleIcon} size={14} />
        <Stack ml="s2" mt={2} shrink>
          {text}
        </Stack>
      </Stack>
    );
  }
  return (
    <Stack width={props.titleSubtitleWidth} mt={fromZendrive ? 7 : 2}>
      {text}
    </Stack>
  );
}

/**
 * Outside the component, so that each render passes the same object. It is read only when a row
 * renders, after the module has run, so it can stand below its use.
 */
const htmlStyle = { color: '#4D4D4D', marginTop: 4 };
