import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { createWithdrawalRequest } from './createWithdrawalRequest';

test.each([
  ['bank_transfer', { instantTransfer: true, giftCardProductId: 'p' }, {}],
  ['debit_card', { instantTransfer: false }, { instantTransfer: false }],
  ['gift_card', { giftCardProductId: 'p' }, { availedAsGiftCard: true, productId: 'p' }],
] as const)(
  'a withdrawal by %s sends only the fields for this payment method',
  async (paymentMethod, options, expectedFields) => {
    const fetch = jest.fn();
    const request = {
      amount: '12.5',
      purposeCategory: 'Gas',
      destinationAccountId: 'acc',
      paymentMethod,
      ...options,
    };
    await createWithdrawalRequest(fetch as GraphQLFetch, request);
    expect(fetch.mock.calls[0][1].variables.input).toEqual({
      purposeCategory: 'Gas',
      amountToTransfer: '12.5',
      usersFromSend: [],
      destinationAccountId: 'acc',
      name: 'Varn',
      ...expectedFields,
    });
  },
);
