import { useState } from 'react';
import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

interface ProfilePictureProps {
  address?: string;
  initials: string;
}

/** Shows the user's initials if there is no photo, or if it doesn't load. */
export function ProfilePicture({ address, initials }: ProfilePictureProps) {
  const [failedAddress, setFailedAddress] = useState<string>();
  const hasPhoto = !!address && address !== failedAddress;
  return (
    <Stack size={140} radius="br100" center background="#D8E5FF" style={{ overflow: 'hidden' }}>
      {hasPhoto ? (
        <ProgressiveImage
          source={address}
          alt="Your photo"
          contentFit="cover"
          onError={() => setFailedAddress(address)}
          style={{ width: 140, height: 140 }}
        />
      ) : (
        <Text preset="semiBold" color="#002474" style={{ fontSize: 48, lineHeight: 58 }}>
          {initials}
        </Text>
      )}
    </Stack>
  );
}
