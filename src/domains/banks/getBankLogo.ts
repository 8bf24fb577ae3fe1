import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getInstitutions } from '../../operations/banks';

/**
 * A bank's logo, as a PNG in base64, and its colour. `logo` is null or `undefined` if the bank has none or the request
 * fails.
 */
export async function getBankLogo(fetch: GraphQLFetch, institutionId: string) {
  const result = await fetch(getInstitutions, { variables: { input: { institutionId } } });
  if (result?.isError) return { error: result.error, logo: null };
  if (!result?.data) return { logo: null };
  const entry = result.data.getInstitution?.find((bank) => bank.institutionId === institutionId);
  return {
    institutionId: entry?.institutionId,
    logo: entry?.institution?.logo,
    color: entry?.institution?.primary_color,
  };
}
