import { useEffect } from 'react';
import { onConnectivity } from '../../platform/connectivity';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { moveMoney, settleDoubt } from './moveMoney';

export const UNKNOWN =
  'We don’t know yet if your money was moved. Please check your balance and transactions before you try again.';

const readState = () => stores.session.moneyState;

/** For each page that moves money: how it does so, and what it shows. */
export function useMoneyMovement() {
  const moneyState = useObserved(readState);

  useEffect(() => {
    const { session } = stores;
    // Calls back at once, and each time the connection is there again.
    const stop = onConnectivity((isConnected) => {
      if (isConnected && session.moneyState === 'unknown') void settleDoubt();
    });
    return () => {
      stop();
      // It was read here, and the balance stands.
      if (session.moneyState === 'checked') session.setMoneyState(null);
    };
  }, []);

  return {
    move: moveMoney,
    /** Money is on its way, from here or from another page: the button waits. */
    isMoving: moneyState === 'moving' || moneyState === 'checking',
    /** To be shown near the button: nobody knows what became of the last movement. */
    notice: moneyState && moneyState !== 'moving' ? UNKNOWN : undefined,
  };
}
