import { browserVault } from './browser/browserVault';

export const layer = browserVault;
