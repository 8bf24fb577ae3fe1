import { fetcher } from '../../api/fetcher';
import { showToast } from '../../components/toast/showToast';
import { config } from '../../config/config';

/** Swaps plain values for the vault's aliases, under the same names. Nothing when that wasn't possible. */
export async function tokenizer<T extends Record<string, string>>(body: T): Promise<T | undefined> {
  try {
    const answer = await fetcher<T>(`${config.vaultUrl}/vgsWebhook`, { method: 'POST', body });
    return answer?.data;
  } catch {
    showToast({ type: 'error', message: 'Tokenizer: Something went wrong' });
    return undefined;
  }
}
