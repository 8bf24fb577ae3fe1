import { useRouteName } from '../../hooks/useRouteName';
import { Account } from './Account';
import { CameraPreview } from './CameraPreview';

/** The account, or a new photo for it. They come in one file, so that nothing of them loads before the first screen. */
export default function AccountPage() {
  return useRouteName() === 'CameraPreview' ? <CameraPreview /> : <Account />;
}
