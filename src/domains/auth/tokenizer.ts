import { fetcher } from '../../api/fetcher';
import { showToast } from '../../components/toast/showToast';
import { config } from '../../config/config';
import { getValidPhoneNumber } from '../../utils/contact';

/** Replaces plain values with the vault's aliases, under the same names. Returns `undefined` if that fails. */
export async function tokenizer<T extends Record<string, string>>(body: T): Promise<T | undefined> {
  try {
    const result = await fetcher<T>(`${config.vaultUrl}/vgsWebhook`, { method: 'POST', body });
    return result?.data;
  } catch {
    showToast({ type: 'error', message: 'Tokenizer: Something went wrong' });
    return undefined;
  }
}

/** Sends only the ten digits: with a country code, the vault returns the alias of a different number. */
export async function phoneAlias(phone: string): Promise<string | undefined> {
  const phoneNumber = getValidPhoneNumber(phone);
  return phoneNumber ? (await tokenizer({ phoneNumber }))?.phoneNumber : undefined;
}
