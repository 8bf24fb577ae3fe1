import { Icon } from '../../components/icons/Icon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { UserDetail } from '../../operations/user';
import { camera } from '../../platform/camera';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { formatDateToDDMMMYYYY } from '../../utils/dates';
import { getIntialsLetter } from '../../utils/texts';
import { ProfilePicture } from './ProfilePicture';
import { handleChoosePhoto } from './photo';

export function PersonHead({ profileImage, firstName, lastName, signupDate }: Partial<UserDetail>) {
  const { nav } = useServices();
  return (
    <Stack align="center" px="s4" pt="s2" pb="s2">
      <Stack size={140}>
        <ProfilePicture
          address={profileImage?.medium}
          initials={getIntialsLetter({ firstName, lastName }).toUpperCase()}
        />
        {camera.isAvailable && (
          <Press
            label="Change photo"
            size={38}
            radius="br100"
            background="primary"
            center
            style={{ position: 'absolute', right: 0, bottom: 0, borderWidth: 2, borderColor: '#FFFFFF' }}
            onPress={() => handleChoosePhoto(nav)}
          >
            <Icon name="plus" size={18} color="white" />
          </Press>
        )}
      </Stack>
      <Text preset="h2" role="heading" align="center" mt="s4">
        {stores.user.getFullName()}
      </Text>
      <Text preset="small" color="secondary" align="center" mt="s1">
        Member since {formatDateToDDMMMYYYY(signupDate)}
      </Text>
    </Stack>
  );
}
