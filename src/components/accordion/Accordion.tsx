import { type ReactNode, useState } from 'react';
import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';
import type { Color } from '../../constants/tokens';
import { RenderIcon } from '../image/RenderIcon';
import { Appearing } from '../ui/Appearing';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { ExpandIndicator, type IndicatorPictures } from './ExpandIndicator';

export interface AccordionProps extends IndicatorPictures {
  title?: string;
  semiBold?: boolean;
  titlePrefixComponent?: ReactNode;
  titleSuffixComponent?: ReactNode;
  /** Shown after the title and its suffix. */
  header?: ReactNode;
  /** Puts the title, its prefix, its suffix and `header` in one row. */
  isFlexRow?: boolean;
  /** Replaces the whole header, including the indicator. */
  richHeader?: ReactNode;
  children?: ReactNode;
  initialExpanded?: boolean;
  /** Called on each tap with the new state. */
  onPress?: (isOpen: boolean) => unknown;
  iconUri?: string;
  iconSize?: number;
  /** `false` shows the icon's circle even if there is no icon. */
  hideIcon?: boolean;
  /** Colour of the icon's circle. */
  backgroundColor?: Color;
  headerContentWidth?: DimensionValue;
  headerStyle?: StyleProp<ViewStyle>;
  noMarginTop?: boolean;
}

function Header(props: AccordionProps & { isOpen: boolean }) {
  const { title, iconUri, iconSize = 20, hideIcon = true, isFlexRow, headerContentWidth } = props;
  return (
    <Stack
      row
      align="center"
      justify="between"
      mt={props.noMarginTop ? undefined : 's6'}
      style={props.headerStyle}
    >
      <Stack row align="center" shrink width={headerContentWidth}>
        {(!hideIcon || !!iconUri) && (
          <Stack
            center
            mr="s4"
            radius="br100"
            background={props.backgroundColor}
            style={{ minWidth: iconSize, minHeight: iconSize, overflow: 'hidden' }}
          >
            <RenderIcon url={iconUri} size={iconSize} />
          </Stack>
        )}
        <Stack
          shrink
          row={isFlexRow}
          align={isFlexRow ? 'center' : undefined}
          style={!!headerContentWidth && { flexGrow: 1 }}
        >
          {props.titlePrefixComponent}
          {!!title && (
            <Text preset={props.semiBold ? 'h4 semiBold' : 'h4 medium'} mb="s1" shrink>
              {title}
            </Text>
          )}
          {props.titleSuffixComponent}
          {props.header}
        </Stack>
      </Stack>
      <ExpandIndicator {...props} />
    </Stack>
  );
}

export function Accordion({
  richHeader,
  children,
  initialExpanded = true,
  onPress,
  ...props
}: AccordionProps) {
  const [isOpen, setIsOpen] = useState(initialExpanded);

  function toggle() {
    onPress?.(!isOpen);
    setIsOpen(!isOpen);
  }

  return (
    <Stack>
      <Press bounce={false} aria-expanded={isOpen} onPress={toggle}>
        {richHeader ?? <Header {...props} isOpen={isOpen} />}
      </Press>
      {isOpen && <Appearing>{children}</Appearing>}
    </Stack>
  );
}
