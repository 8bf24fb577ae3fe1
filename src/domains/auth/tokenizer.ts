import { fetcher } from '../../api/fetcher';
import { showToast } from '../../components/toast/showToast';
import { config } from '../../config/config';
import { getValidPhoneNumber } from '../../utils/contact';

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

/** The alias of a phone number, of its ten digits: with its country code the vault would take it for another one. */
export async function phoneAlias(phone: string): Promise<string | undefined> {
  const phoneNumber = getValidPhoneNumber(phone);
  return phoneNumber ? (await tokenizer({ phoneNumber }))?.phoneNumber : undefined;
}
