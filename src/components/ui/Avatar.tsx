import { useState } from 'react';
import { Image } from 'react-native';
import { avatarColorOf } from '../../constants/colors';
import type { Color } from '../../constants/tokens';
import { Stack } from './Stack';
import { Text } from './Text';

interface AvatarProps {
  picture?: string | null;
  /** Shown if the picture is missing or doesn't load. */
  initials?: string;
  size?: number;
  background?: Color;
  color?: Color;
}

export function Avatar({ picture, initials = '', size = 40, background, color = 'primary' }: AvatarProps) {
  const [failed, setFailed] = useState<string>();
  const letters = initials.slice(0, 2).toUpperCase();
  const backgroundColor = background ?? (letters ? (avatarColorOf(letters) as Color) : 'grey60');
  return (
    <Stack size={size} radius="br100" background={backgroundColor} center style={{ overflow: 'hidden' }}>
      {!!letters && (
        <Text preset="semiBold" color={color} style={{ fontSize: Math.round(size * 0.36), lineHeight: size }}>
          {letters}
        </Text>
      )}
      {!!picture && picture !== failed && (
        <Image
          source={{ uri: picture }}
          onError={() => setFailed(picture)}
          style={{ position: 'absolute', width: size, height: size }}
          accessible={false}
          alt=""
        />
      )}
    </Stack>
  );
}
