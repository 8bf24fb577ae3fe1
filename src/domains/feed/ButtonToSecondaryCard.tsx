import { useRef } from 'react';
import { Icon } from '../../components/icons/Icon';
import { Press } from '../../components/ui/Press';
import { Text } from '../../components/ui/Text';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { PrimaryCard } from '../../operations/feedResponses';
import { openRewards } from '../../platform/rewardsView';
import { openLink } from '../../services/openLink';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { openBudget } from '../budget/openBudget';
import { isAd, wordsOf } from './cardWords';
import { reportAdEvent } from './reportAdEvent';

/** A double tap must not open the screen twice. */
const GUARD_MS = 1500;

interface ButtonToSecondaryCardProps {
  card: PrimaryCard;
  /** Called before the next screen opens. */
  onPressToViewSecondaryCard?: () => void;
  /** True if the card is one of the budget's insights. */
  insights?: boolean;
}

export function ButtonToSecondaryCard({
  card,
  onPressToViewSecondaryCard,
  insights = false,
}: ButtonToSecondaryCardProps) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const pressedAt = useRef(0);
  const { navText, secondaryCardCTA, cardTypeId = '' } = card;

  function openScreen() {
    if (cardTypeId === 'pc8' || cardTypeId === 'pc9')
      return nav.push('PostAuth', { screen: 'MonitorCredit' });
    if (cardTypeId === 'pc10')
      return nav.push('PostAuth', { screen: 'AllIDPAlerts', params: { withNew: true } });
    if (cardTypeId === 'ad3') return openRewards(stores.session.doshJwtToken);
    if (!isAd(card)) {
      const flowName = insights ? 'insights' : 'Feed';
      return nav.push('PostAuth', { screen: 'SecondaryCard', params: { card, flowName } });
    }
    nav.push('Loose', { screen: 'InsuranceMyQuote', params: { url: card.url, isFromAdCard: true, card } });
    clicked(
      '(KA) View Quote Clicked on Mediaalpha auto insurance ad on Feed',
      { adId: card.adUnitId, insuranceAggregator: card.carrier },
      { iterable: true },
    );
    reportAdEvent(fetch, card, 'click');
  }

  function press() {
    if (Math.abs(Date.now() - pressedAt.current) < GUARD_MS) return;
    pressedAt.current = Date.now();
    clicked('(KA) Clicked Primary Card', {
      ctaText: navText,
      ...wordsOf(card, 'NA'),
      flowName: insights ? 'PFM' : 'Feed',
    });
    const link = secondaryCardCTA?.url;
    if (link?.includes('kivo://budget/home')) return openBudget();
    if (link) return openLink(link);
    onPressToViewSecondaryCard?.();
    openScreen();
  }

  return (
    <Press
      row
      align="center"
      justify="between"
      gap="s4"
      px="s4"
      py="s3"
      background="grey80"
      bounce={false}
      onPress={press}
      style={{ minHeight: 48 }}
    >
      <Text preset="bold" shrink>
        {navText}
      </Text>
      <Icon name="chevRight" size={20} />
    </Press>
  );
}
