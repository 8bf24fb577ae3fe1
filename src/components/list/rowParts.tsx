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

export interface RowProps extends SubtitleProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Allows two lines instead of one. */
  allowTitleWrap?: boolean;
  titleSuffixComponent?: ReactNode;
  /** Shown below `children`. */
  subtitle2?: string;
  subtitle2Color?: Color;

  iconUri?: string | null;
  fallbackIconUri?: string;
  iconSize?: number;
  customIcon?: ReactNode;
  /** Only applies without an `iconUri`. */
  hideIcon?: boolean;
  /** Colour of the icon's circle. */
  backgroundColor?: Color;
  noLeftPadding?: boolean;
  isLoading?: boolean;

  /** Content at the end of the row. */
  children?: ReactNode;
  /** Hides the title from screen readers, for a switch or similar content that has the title as its own label. */
  isReadByChildren?: boolean;
  isChildrenInNewRow?: boolean;
  isChildrenCenter?: boolean;
  /** Keeps the width of `children` and shrinks the title instead. */
  isChildrenWhole?: boolean;
  /** Style of the box around `children`. */
  childrenStyle?: StyleProp<ViewStyle>;
  /** Shown at the end of the row, after the action. */
  suffixComponent?: ReactNode;

  onPress?: () => unknown;
  actionLabel?: string;
  actionLabelAsButton?: boolean;
  smallActionLabel?: boolean;
  actionSuffixComponent?: ReactNode;
  /** Replaces the chevron. */
  actionIcon?: ReactNode;
  noRightPadding?: boolean;
  /** Shows the action, but the row itself doesn't react to taps. */
  noOnPress?: boolean;
  disabled?: boolean;
  /** Leaves taps to the content of the row and to its parent. */
  forceDisableTouchEvents?: boolean;

  lastItem?: boolean;
  paddingVertical?: Space;
  /** Maximum width of the title and the subtitle. */
  maxContentWidth?: DimensionValue;
}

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

// Created once, so that React doesn't render them again with every row.
const chevron = <Icon name="chevRight" size={20} color="grey40" />;
const blank = <Stack size={20} />;

/** On small phones a small label wraps to leave room for the title. */
const narrowLabel = isNarrowScreen && { maxWidth: 84 };

/** Shows what a tap on the row does, by a label or a chevron. */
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

export function Words(props: RowProps) {
  const { title, titleStyle, titleSuffixComponent, fromZendrive, subtitle, progress } = props;
  return (
    <Stack
      aria-hidden={props.isReadByChildren}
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
        // If there is no room beside the title, the suffix moves to the next line instead of shortening the title.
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

export function Row({ children, ...props }: RowProps) {
  const { onPress, disabled } = props;
  // A disabled row also blocks touches on its content.
  const blocked = disabled && ({ pointerEvents: 'box-only' } as const);
  if (!onPress || props.noOnPress || props.forceDisableTouchEvents) {
    return (
      <Stack row align="center" style={blocked}>
        {children}
      </Stack>
    );
  }
  return (
    <Press
      row
      align="center"
      bounce={false}
      // Screen readers can't reach a button inside another one, so the row is none if it contains one.
      role={props.actionLabelAsButton ? 'none' : 'button'}
      focusable={!props.actionLabelAsButton}
      accessible={!props.actionLabelAsButton}
      disabled={disabled}
      onPress={onPress}
      style={blocked}
    >
      {children}
    </Press>
  );
}
