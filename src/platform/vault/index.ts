import { hasNativeVault, NativeCollector } from './nativeCollector';
import type { FormCollector } from './types';

/** Without the vault's native code nobody can type into a secure field. */
export const isVaultIncluded = (): boolean => hasNativeVault();
export const createCollector = (): FormCollector => new NativeCollector();
