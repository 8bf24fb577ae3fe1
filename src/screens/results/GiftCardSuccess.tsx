import { AnnouncedOnce } from '../../components/result/AnnouncedOnce';
import { RedeemGiftCard } from '../../components/result/RedeemGiftCard';
import { useThumbs } from '../../components/result/useThumbs';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { formatAmount } from '../../utils/money';
import { AmountPage } from './AmountPage';
import type { StateProps } from './params';

export function GiftCardSuccess({
  amount,
  cardName,
  giftCardSuccessMessage,
  showFeedback,
  rewardLink,
}: StateProps) {
  useOpened('(KA) Opened Gift card withdrawal success screen', { amount, cardName });
  const { nav } = useServices();
  const feedback = useThumbs({
    name: 'Gift Card',
    screenName: 'GiftCard',
    storesLike: false,
    onPress: (thumb) => clicked(`(KA) Clicked thumbs ${thumb} on success screen (GiftCard)`),
  });
  function redeem() {
    clicked('(KA) Clicked on Redeem voucher on Gift card success screen', { amount, cardName });
    if (rewardLink) nav.push('PostAuth', { screen: 'MyGiftCardDetailWeb', params: { rewardLink } });
    // Without a link the card is redeemed with a code, which is shown in the list of gift cards.
    else nav.push('PostAuth', { screen: 'ChooseGiftCard', params: { selectedTab: 'myGiftcards' } });
  }
  return (
    <AmountPage
      amount={amount && formatAmount(amount)}
      currencyMargin={4}
      amountFontSize={72}
      showFeedback={showFeedback}
      feedback={feedback}
    >
      <AnnouncedOnce>
        <Text preset="h1" role="heading" align="center">
          Success
        </Text>
        {!!giftCardSuccessMessage && (
          <Text color="secondary" align="center" mt="s2">
            {giftCardSuccessMessage}
          </Text>
        )}
      </AnnouncedOnce>
      <RedeemGiftCard onPress={redeem} />
    </AmountPage>
  );
}
