/** The icon of a bank, by the id that an account or a card names it with. */
export const bankIcon = (id?: string | null): string | undefined =>
  id ? `icons/banks/${id}.png` : undefined;

/** The sign of a card's network. */
export const cardIcon = (brand?: string | null): string =>
  brand?.toLowerCase() === 'visa' ? 'icons/visa_logo_t9bfnw.png' : 'icons/mc_logo_dayl1h.png';
