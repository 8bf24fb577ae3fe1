import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getInstitutions } from '../../operations/shared';

/** A bank's own picture, as the bytes of a PNG in base64, and its colour. The logo is null when it can't be had. */
export async function getBankLogo(fetch: GraphQLFetch, institutionId: string) {
  const answer = await fetch(getInstitutions, { variables: { input: { institutionId } } });
  if (answer?.isError) return { error: answer.error, logo: null };
  if (!answer?.data) return { logo: null };
  const entry = answer.data.getInstitution?.find((bank) => bank.institutionId === institutionId);
  return {
    institutionId: entry?.institutionId,
    logo: entry?.institution?.logo,
    color: entry?.institution?.primary_color,
  };
}
