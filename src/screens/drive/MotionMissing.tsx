import { CustomButton } from '../../components/button/CustomButton';
import { pictureAddress } from '../../components/image/pictureAddress';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';

/** Replaces the drive home while the app has no permission to detect motion. */
export const MotionMissing = ({ isRequesting, onAllow }: { isRequesting: boolean; onAllow: () => void }) => (
  <Stack fill center p="s6" gap="s8">
    <NoRecords
      height="auto"
      imageUri={pictureAddress('kivo-app/banners/almostReady.png')}
      imageSize={{ width: 180, height: 180 }}
      heading="Motion permission is required"
      message="Without it we can’t tell when you drive."
    />
    <CustomButton label="Allow Permission" loading={isRequesting} onPress={onAllow} />
  </Stack>
);
