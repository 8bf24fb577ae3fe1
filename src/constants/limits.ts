export const MAX_DEPOSIT_LIMIT = 7500;
