import { showAlert } from '../platform/alert';

export const showError = (error: unknown): Promise<unknown> =>
  showAlert('Error', error instanceof Error ? error.message : String(error));
