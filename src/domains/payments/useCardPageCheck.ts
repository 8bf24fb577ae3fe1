import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { BALANCE_NOT_LOADED } from '../../constants/messages';
import { loadFunds } from '../wallet/loadFunds';

const LEFT = 'Your payment was not sent, because you left it before you could pay by card.';

/**
 * For screens that open the page on which users pay by card. Call the returned function right before: it resolves with
 * the reason why the page can't open, or with `undefined`.
 *
 * If a user leaves that page while their card is being charged, the app doesn't learn of the charge. The next payment
 * would charge the same amount again, so the balances are refetched first. `describeChange` compares them with those
 * that the user has confirmed, and returns a message if they differ.
 */
export function useCardPageCheck() {
  const screen = useContext(NavigationContext);
  return async (describeChange: () => string | undefined): Promise<string | undefined> => {
    const isLoaded = await loadFunds();
    // The card page must not open over a screen that the user has opened meanwhile.
    if (screen?.isFocused() === false) return LEFT;
    if (!isLoaded) return BALANCE_NOT_LOADED;
    return describeChange();
  };
}
