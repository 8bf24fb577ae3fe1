const withoutSvg = (id: string) => id.replace('.svg', '');
const asPng = (id: string) => `${withoutSvg(id).replace('.png', '')}.png`;

export interface LogoIds {
  logoPath?: string | null;
  profileLogoData?: { medium?: string } | null;
  letterLogoId?: string | null;
  merchantLogoId?: string | null;
  categoryLogoId?: string | null;
  primaryCategoryLogoId?: string | null;
  institutionId?: string | null;
}

/** The picture of a transaction. If it doesn't load, the next one is returned with `skipMerchant` or `skipLogoPath`. */
export function getTransactionLogo(
  transaction: LogoIds,
  isKivoTransaction: boolean,
  skipMerchant = false,
  skipLogoPath = false,
): string | undefined {
  const { logoPath, profileLogoData, letterLogoId, merchantLogoId, categoryLogoId } = transaction;
  const { primaryCategoryLogoId, institutionId } = transaction;
  if (logoPath && !skipLogoPath) return logoPath;
  if (profileLogoData?.medium) return profileLogoData.medium;
  if (letterLogoId) return `icons/Alp_${letterLogoId}`;
  if (merchantLogoId && !skipMerchant) return `icons/merchants/${withoutSvg(merchantLogoId)}`;
  if (!isKivoTransaction && categoryLogoId) return `icons/${asPng(categoryLogoId)}`;
  if (!isKivoTransaction && primaryCategoryLogoId) {
    return `App%20Icons/Category%20Icons/Primary/${asPng(primaryCategoryLogoId)}`;
  }
  if (institutionId) return `icons/banks/${withoutSvg(institutionId)}`;
  return categoryLogoId ? `icons/${asPng(categoryLogoId)}` : undefined;
}

interface BillLogoIds {
  merchantLogoId?: string | null;
  secondaryCategoryLogoId?: string | null;
  primaryCategoryLogoId?: string | null;
  logoId?: string | null;
}

export function getPfmBillsLogo(bill: BillLogoIds): string | undefined {
  const { merchantLogoId, secondaryCategoryLogoId, primaryCategoryLogoId, logoId } = bill;
  if (merchantLogoId) return `icons/merchants/${withoutSvg(merchantLogoId)}`;
  if (secondaryCategoryLogoId) {
    return `App%20Icons/Category%20Icons/Secondary/${withoutSvg(secondaryCategoryLogoId)}`;
  }
  if (primaryCategoryLogoId)
    return `App%20Icons/Category%20Icons/Primary/${withoutSvg(primaryCategoryLogoId)}`;
  return logoId ? `icons/${withoutSvg(logoId)}` : undefined;
}
