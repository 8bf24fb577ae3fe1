import { pageOfRoute } from '../../hooks/pageOfRoute';
import { Account } from './Account';
import { CameraPreview } from './CameraPreview';

export default pageOfRoute({ Account, CameraPreview });
