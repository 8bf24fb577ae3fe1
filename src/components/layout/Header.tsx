import type { ReactNode } from 'react';
import type { Color } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { BackButton } from './BackButton';
import { NoControl } from './HeaderControl';
import { HeaderRight } from './HeaderRight';
import { LandingHeader, type LandingHeaderProps } from './LandingHeader';

export interface HeaderProps extends LandingHeaderProps {
  /** Shows the header of the tab screens. */
  landingPage?: boolean;
  showTitle?: boolean;
  onBackPress?: () => unknown;
  hideBack?: boolean;
  backButtonColor?: Color;
  /** Adds round backgrounds to both buttons, for use over pictures. */
  isIconBackground?: boolean;
  /** Replaces the default button on the right. */
  headerRightComponent?: ReactNode;
  isAuthenticationFlow?: boolean;
  /** Places the header above the content, without a background. */
  forceHeaderToFront?: boolean;
}

export function Header({ landingPage, ...props }: HeaderProps) {
  if (landingPage) return <LandingHeader {...props} />;
  const { forceHeaderToFront, bgColor, title, isIconBackground } = props;
  return (
    <Stack
      row
      // The round backgrounds are 48 points high.
      height={isIconBackground ? 64 : 46}
      align="center"
      justify="between"
      background={forceHeaderToFront ? undefined : bgColor}
      style={forceHeaderToFront && { zIndex: 100 }}
    >
      {props.hideBack ? (
        <NoControl />
      ) : (
        <BackButton
          color={props.backButtonColor}
          isKivoCarousel={isIconBackground}
          onPress={props.onBackPress}
        />
      )}
      {props.showTitle && !!title && (
        <Text preset="h4" role="heading" numberOfLines={1} shrink>
          {title}
        </Text>
      )}
      {props.headerRightComponent ?? (
        <HeaderRight isKivoCarousel={isIconBackground} isAuthenticationFlow={props.isAuthenticationFlow} />
      )}
    </Stack>
  );
}
