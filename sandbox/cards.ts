/**
 * Test numbers for debit cards and what happens to them. Any other valid number is pending for two days, then verified.
 */
export const testCards: Record<
  string,
  { story: string; refusal?: [code: string, message: string]; status?: string; isForeign?: boolean }
> = {
  '4100000000001009': {
    story: 'Not the card of the chosen account',
    refusal: ['INVALID_DEBIT_CARD', 'Please enter a valid debit card number.'],
  },
  '4100000000002007': {
    story: 'In another name',
    refusal: ['VERIFICATION_CHECK_FAILED', 'The names don’t match.'],
  },
  '4100000000003005': {
    story: 'Blocks the account',
    refusal: ['USER_ACCOUNT_BLOCKED', 'User account is blocked'],
  },
  '4100000000004003': {
    story: 'Refused by its bank',
    refusal: ['CARD_DECLINED', 'Your bank declined this card. Please use another one.'],
  },
  '4100000000005000': { story: 'Added, but its check fails', status: 'failed' },
  '5200000000008000': { story: 'Added before, to an account that is gone', isForeign: true },
};
