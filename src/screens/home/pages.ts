/** Only the transactions with Kivo, without those at the user's banks. */
export const ownTransactions = {
  screen: 'Transactions',
  params: { onlyKivoSelected: true, enablePagination: true },
} as const;
