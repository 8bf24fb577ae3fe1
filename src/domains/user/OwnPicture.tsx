import { observer } from 'mobx-react-lite';
import { iconAddress } from '../../components/image/pictureAddress';
import { Avatar } from '../../components/ui/Avatar';
import { useStores } from '../../stores/useStores';
import { getIntialsLetter } from '../../utils/texts';

/** The signed-in person: by their own picture, else by the one that they were given, else by their initials. */
export const OwnPicture = observer(function OwnPicture({ size }: { size: number }) {
  const { profileImage, defaultProfileImageId, firstName, lastName } = useStores().user.detail ?? {};
  const given = defaultProfileImageId ? iconAddress(`images/${defaultProfileImageId}`, size) : undefined;
  return (
    <Avatar
      size={size}
      picture={profileImage?.medium ?? given}
      initials={getIntialsLetter({ firstName, lastName })}
    />
  );
});
