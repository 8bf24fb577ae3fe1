import { observer } from 'mobx-react-lite';
import { iconAddress } from '../../components/image/pictureAddress';
import { Avatar } from '../../components/ui/Avatar';
import { useStores } from '../../stores/useStores';
import { getIntialsLetter } from '../../utils/texts';

/** The user's photo, or their default picture, or their initials. */
export const OwnPicture = observer(function OwnPicture({ size }: { size: number }) {
  const { profileImage, defaultProfileImageId, firstName, lastName } = useStores().user.detail ?? {};
  const defaultPicture = defaultProfileImageId
    ? iconAddress(`images/${defaultProfileImageId}`, size)
    : undefined;
  return (
    <Avatar
      size={size}
      picture={profileImage?.medium ?? defaultPicture}
      initials={getIntialsLetter({ firstName, lastName })}
    />
  );
});
