import { Collector } from './collector';
import type { FormCollector } from './types';

export const isVaultIncluded = (): boolean => true;
export const createCollector = (): FormCollector => new Collector();
