import { version as packageVersion } from '../../package.json';
import { version } from './build';

test('the app names the version that is released', () => expect(version).toBe(packageVersion));
