import { CustomButton } from '../../components/button/CustomButton';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { pictureOf } from './pictures';

/** In place of the drive home, where the phone doesn't tell when somebody drives. */
export const MotionMissing = ({ isAsking, onAllow }: { isAsking: boolean; onAllow: () => void }) => (
  <Stack fill center p="s6" gap="s8">
    <NoRecords
      height="auto"
      imageUri={pictureOf('banners/almostReady.png')}
      imageSize={{ width: 180, height: 180 }}
      heading="Motion permission is required"
      message="Without it we can’t tell when you drive."
    />
    <CustomButton label="Allow Permission" loading={isAsking} onPress={onAllow} />
  </Stack>
);
