import type { ReactNode } from 'react';
import type { ImageStyle } from 'react-native';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { openInAppBrowser } from '../../platform/browser';
import { clicked } from '../../telemetry/events';

interface ExploreBannerProps {
  background: Color;
  iconUri: string;
  children: ReactNode;
  linkLabel: string;
  linkEvent: Parameters<typeof clicked>[0];
  url: string;
  picture: string;
  pictureStyle: ImageStyle;
  pictureFit: 'contain' | 'cover';
}

/** The whole card can be tapped. Keyboards and screen readers reach only its link. */
export function ExploreBanner(props: ExploreBannerProps) {
  const open = () => openInAppBrowser(props.url);
  // Each word is a separate text, so that the arrow stays on the line of the last word.
  const words = props.linkLabel.split(' ');
  const last = words.pop();
  return (
    <Press
      role="none"
      accessible={false}
      focusable={false}
      bounce={false}
      onPress={open}
      row
      radius="br40"
      shadow="sh10"
      background={props.background}
      style={{ overflow: 'hidden' }}
    >
      <Stack fill p="s4" gap="s3" align="start">
        <RenderIcon url={props.iconUri} size={24} />
        {props.children}
        <Press
          role="link"
          label={props.linkLabel}
          row
          wrap
          gap="s1"
          onPress={() => {
            clicked(props.linkEvent);
            open();
          }}
        >
          {words.map((word) => (
            <Text key={word} preset="small semiBold">
              {word}
            </Text>
          ))}
          <Stack row align="center" gap="s2">
            <Text preset="small semiBold">{last}</Text>
            <RenderIcon url="icons/right-arrow" size={12} />
          </Stack>
        </Press>
      </Stack>
      <CustomImage
        source={pictureAddress(`kivo-app/images/${props.picture}`)}
        contentFit={props.pictureFit}
        style={[{ alignSelf: 'flex-end', maxWidth: '44%' }, props.pictureStyle]}
      />
    </Press>
  );
}
