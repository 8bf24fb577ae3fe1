/** What moved between the person and us. */
export const ownTransactions = {
  screen: 'Transactions',
  params: { onlyKivoSelected: true, enablePagination: true },
} as const;
