import type { ReactNode } from 'react';
import type { DimensionValue, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { Color, Space } from '../../constants/tokens';
import { CustomActivityIndicator } from '../button/CustomActivityIndicator';
import { CustomButton } from '../button/CustomButton';
import { Icon } from '../icons/Icon';
import { RenderIcon } from '../image/RenderIcon';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { isNarrowScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';
import { FeaturedListItemAction } from './FeaturedListItemAction';
import { SecondLine, type SubtitleProps } from './SecondLine';

/** What the rows of lists have in common. */
export interface RowProps extends SubtitleProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Two lines instead of one. */
  allowTitleWrap?: boolean;
  titleSuffixComponent?: ReactNode;
  /** A further line after the trailing content. */
  subtitle2?: string;
  subtitle2Color?: Color;

  iconUri?: string | null;
  fallbackIconUri?: string;
  iconSize?: number;
  customIcon?: ReactNode;
  /** Only where there is no `iconUri`. */
  hideIcon?: boolean;
  /** Of the icon's circle. */
  backgroundColor?: Color;
  noLeftPadding?: boolean;
  isLoading?: boolean;

  /** Trailing content. */
  children?: ReactNode;
  /** A switch or the like, which says the title itself: nobody hears it twice. */
  isSaidByChildren?: boolean;
  isChildrenInNewRow?: boolean;
  isChildrenCenter?: boolean;
  /** The trailing content keeps its width: the title makes room. */
  isChildrenWhole?: boolean;
  /** Of the box around the trailing content: how it shares the row with the title. */
  childrenStyle?: StyleProp<ViewStyle>;
  /** Last of all, after the action. */
  suffixComponent?: ReactNode;

  onPress?: () => unknown;
  actionLabel?: string;
  actionLabelAsButton?: boolean;
  smallActionLabel?: boolean;
  actionSuffixComponent?: ReactNode;
  /** In place of the chevron. */
  actionIcon?: ReactNode;
  noRightPadding?: boolean;
  /** Looks like a row with an action, but only its button acts. */
  noOnPress?: boolean;
  disabled?: boolean;
  /** The row leaves taps to whatever stands in it and around it. */
  forceDisableTouchEvents?: boolean;

  lastItem?: boolean;
  paddingVertical?: Space;
  /** Of the text. */
  maxContentWidth?: DimensionValue;
}

/** The icon in its circle. */
export function Leading(props: RowProps) {
  const { iconUri, iconSize = 22, customIcon, noLeftPadding, isLoading, disabled } = props;
  if (props.hideIcon && !iconUri) return null;
  return (
    <Stack
      size={48}
      justify="center"
      align={noLeftPadding ? 'start' : 'center'}
      mr={noLeftPadding ? undefined : 's4'}
      radius={noLeftPadding ? undefined : 'br100'}
      background={props.backgroundColor}
      style={{ overflow: 'hidden', flexShrink: 0, opacity: disabled ? 0.5 : 1 }}
    >
      {isLoading ? (
        <CustomActivityIndicator size={48} />
      ) : (
        (customIcon ?? <RenderIcon url={iconUri} size={iconSize} fallbackImageUrl={props.fallbackIconUri} />)
      )}
    </Stack>
  );
}

// Made once: a row that changes draws them no second time.
const chevron = <Icon name="chevRight" size={20} color="grey40" />;
const blank = <Stack size={20} />;

/** On small phones a small label takes two lines, and leaves the words beside it their room. */
const narrowLabel = isNarrowScreen && { maxWidth: 84 };

/** What a tap on the row does, in words or as a chevron. */
export function Action(props: RowProps) {
  const { onPress, actionLabel, actionIcon, subtitle, noRightPadding } = props;
  if (props.actionLabelAsButton) {
    if (!actionLabel) return null;
    return (
      <CustomButton
        label={actionLabel}
        size="small"
        height={40}
        outline
        outlineColor="grey40"
        disabled={props.disabled}
        onPress={onPress}
        style={{ flexShrink: 0 }}
      />
    );
  }
  return (
    <Stack row align="center" radius="br100" style={{ flexShrink: 0 }}>
      {!!actionLabel &&
        (props.isLoading ? (
          <FeaturedListItemAction />
        ) : (
          <Stack align="end" pl="s4" style={props.smallActionLabel && narrowLabel}>
            <Text preset={props.smallActionLabel ? 'small medium' : 'h4 medium'} align="right">
              {actionLabel}
            </Text>
            {props.actionSuffixComponent}
          </Stack>
        ))}
      {actionIcon ?? (
        <Stack py={subtitle ? 's2' : 's1'} pl="s2" pr={noRightPadding ? undefined : 's2'}>
          {props.noOnPress ? blank : chevron}
        </Stack>
      )}
    </Stack>
  );
}

/** The title and the line under it. */
export function Words(props: RowProps) {
  const { title, titleStyle, titleSuffixComponent, fromZendrive, subtitle, progress } = props;
  return (
    <Stack
      aria-hidden={props.isSaidByChildren}
      shrink
      justify={subtitle ? undefined : 'center'}
      style={{
        maxWidth: props.maxContentWidth ?? '80%',
        flexGrow: progress === undefined ? undefined : 1,
        opacity: props.disabled ? 0.5 : 1,
      }}
    >
      <Stack
        row
        align="center"
        // The title shows whole: what stands beside it goes below where there is no room.
        {...(fromZendrive && { justify: 'between', wrap: true, gap: 's1' })}
        width={props.titleSubtitleWidth}
      >
        {!!title && (
          <Text
            preset={titleStyle ? undefined : 'h4 medium'}
            numberOfLines={props.allowTitleWrap ? 2 : 1}
            shrink
            style={titleStyle}
          >
            {title}
          </Text>
        )}
        {titleSuffixComponent}
      </Stack>
      <SecondLine {...props} />
    </Stack>
  );
}

/** Around all of it: the whole row is pressed where it does something. */
export function Row({ children, ...props }: RowProps) {
  const { onPress, disabled } = props;
  // A disabled row keeps every touch from what stands in it.
  const closed = disabled && ({ pointerEvents: 'box-only' } as const);
  if (!onPress || props.noOnPress || props.forceDisableTouchEvents) {
    return (
      <Stack row align="center" style={closed}>
        {children}
      </Stack>
    );
  }
  return (
    <Press
      row
      align="center"
      bounce={false}
      // A button in a button could not be reached by those who don't see the row.
      role={props.actionLabelAsButton ? 'none' : 'button'}
      focusable={!props.actionLabelAsButton}
      accessible={!props.actionLabelAsButton}
      disabled={disabled}
      onPress={onPress}
      style={closed}
    >
      {children}
    </Press>
  );
}
