export const bankIcon = (id?: string | null): string | undefined =>
  id ? `icons/banks/${id}.png` : undefined;

export const cardIcon = (brand?: string | null): string =>
  brand?.toLowerCase() === 'visa' ? 'icons/visa_logo_t9bfnw.png' : 'icons/mc_logo_dayl1h.png';
