import { version as packageVersion } from '../../package.json';
import { version } from './build';

test('the version is the same as in package.json', () => expect(version).toBe(packageVersion));
