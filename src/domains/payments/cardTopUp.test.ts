import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { moveMoney } from '../wallet/moveMoney';
import { topUpByCard } from './cardTopUp';

test('a payment whose user signs out before the card screen opens doesn’t block the next user’s money', async () => {
  const { session } = stores;
  const push = jest.spyOn(services.nav, 'push');
  let respond = () => {};
  const limits = new Promise<void>((resolve) => {
    respond = resolve;
  });
  const paying = moveMoney({
    lock: 'none',
    send: async () => {
      await limits;
      await topUpByCard({});
      return { kind: 'notSent' };
    },
  });
  session.clear();
  respond();
  expect(await paying).toEqual({ kind: 'notSent' });
  expect(push).not.toHaveBeenCalled();
  expect(session.moneyState).toBeNull();
});
