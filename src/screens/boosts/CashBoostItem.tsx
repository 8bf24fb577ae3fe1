import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import type { BoostOffer } from '../../operations/rewardResponses';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { amountOnTile } from './boostRules';
import { CashBoostImage, imageOf } from './CashBoostImage';
import { eventOf } from './eventOf';

/** Three tiles fit side by side, also on the smallest phones. */
export const TILE = Math.min(100, Math.floor((screenWidth - 48) / 3));

export type TabName = 'All' | 'History';

interface CashBoostItemProps {
  data: BoostOffer;
  isHistory?: boolean;
  tabName: TabName;
}

export function CashBoostItem({ data, isHistory = false, tabName }: CashBoostItemProps) {
  const { nav } = useServices();
  const { status = '', imageKey, offerTitle, offerTitleColor, subTitle, subTitleColor } = data;
  const amount = currencyFormatted(amountOnTile(data));
  function open() {
    const { maxStreakRequired, currentStreak } = data;
    const stepsLeft = maxStreakRequired && currentStreak ? maxStreakRequired - currentStreak : undefined;
    clicked(`(KA) Clicked on KivoBoostCard on ${tabName} homePage`, {
      ...eventOf(data),
      ...(stepsLeft !== undefined && { MegaBoostStepsCompleted: stepsLeft }),
    });
    const params = { item: data, history: isHistory, tabName };
    nav.push('PostAuth', { screen: 'KivoPowerPlay', params });
  }
  return (
    <Press
      width={TILE}
      align="center"
      label={[offerTitle, amount, subTitle, status].filter(Boolean).join(', ')}
      onPress={open}
    >
      <CashBoostImage
        size={TILE}
        url={imageOf(imageKey)}
        status={status.toLowerCase() || undefined}
        isHistory={isHistory}
      />
      <Stack row center gap="s1" mt="s4">
        <Text preset="h3">{amount}</Text>
        {data.isPowerPlayOn && <RenderIcon url="icons/powerplay-applied" size={16} label="Powerplay" />}
      </Stack>
      <Text preset="xsmall" align="center" color={offerTitleColor as Color}>
        {offerTitle}
      </Text>
      {!!subTitle && (
        <Text preset="xsmall" align="center" color={subTitleColor as Color}>
          {subTitle}
        </Text>
      )}
    </Press>
  );
}
