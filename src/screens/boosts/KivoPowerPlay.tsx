import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { RenderIcon } from '../../components/image/RenderIcon';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useParams } from '../../hooks/useParams';
import type { BoostOffer } from '../../operations/rewardResponses';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { callToAction, megaBoostState } from './boostRules';
import { CashBoostImage, imageOf } from './CashBoostImage';
import type { TabName } from './CashBoostItem';
import { eventOf } from './eventOf';
import { MegaBoost } from './MegaBoost';
import { useBoosts } from './useBoosts';

interface KivoPowerPlayParams {
  item: BoostOffer;
  /** The boost was opened from the history, so it has ended. */
  history: boolean;
  tabName: TabName;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    KivoPowerPlay: KivoPowerPlayParams;
  }
}

interface HeadDescriptionRowProps {
  head: string;
  description?: string;
}

const HeadDescriptionRow = ({ head, description = '' }: HeadDescriptionRowProps) => (
  <Text preset="small medium" color="grey10">
    {`${head} `}
    <Text preset="small" color="grey20">
      {description}
    </Text>
  </Text>
);

/**
 * The chosen boost with its current data: the user may have met its condition since the list was loaded. A boost from the
 * history stays as it was listed, because the same one can be on offer again.
 */
function useBoost({ item = {}, history = false }: Partial<KivoPowerPlayParams>) {
  const { offered, past, hasFailed, reload } = useBoosts();
  const isSame = ({ _id }: BoostOffer) => !!_id && _id === item._id;
  if (history) return { boost: item, isPast: true, hasFailed: false, reload };
  const offer = offered?.find(isSame);
  // Until the offers have loaded, a past record may belong to an earlier offer of the same boost.
  const ended = offered && !offer ? past?.find(isSame) : undefined;
  return { boost: offer ?? ended ?? item, isPast: !!ended, hasFailed, reload };
}

function openCallToAction(boost: BoostOffer) {
  const { label, screen } = callToAction(boost);
  clicked(`(KA) Clicked ${label} on cashboost card`, { cardName: boost.offerTitle });
  if (screen !== 'LinkBankAccount') return services.nav.push('PostAuth', { screen });
  // Otherwise an earlier flow would decide which screen opens after the bank is linked.
  stores.global.setFlow(null);
  services.nav.push('PostAuth', { screen, params: { isAutoPlaid: true } });
}

export function KivoPowerPlay() {
  const params = useParams<'KivoPowerPlay'>();
  const { boost, isPast, hasFailed, reload } = useBoost(params);
  const { status = '', offerChangeText } = boost;
  const { item, tabName } = params;
  useEffect(() => {
    if (item) opened(`(KA) Opened KivoBoostCard details on ${tabName} homePage`, eventOf(item));
  }, []);

  return (
    <LayoutWrapper title="Kivo boost" withSafeView>
      <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
        <Stack align="center" px="s4" pt="s4">
          <CashBoostImage
            size={200}
            shadow={false}
            isDetail
            url={imageOf(boost.imageKey)}
            status={status.toLowerCase() || undefined}
          />
          <Stack row center gap="s2" mt="s4">
            <Text preset="semiLarge">{currencyFormatted(boost.offerAmount ?? 0)}</Text>
            {boost.isPowerPlayOn && (
              <RenderIcon url="icons/Vector_3.png" size={35} tintColor="#F59E0B" label="Powerplay" />
            )}
          </Stack>
          <Text role="heading" preset="heading medium" color="grey10" align="center">
            {boost.detailsOfferTitle || boost.offerTitle}
          </Text>
        </Stack>
        {hasFailed && (
          <Stack px="s4" mt="s4">
            <LoadFailed compact message="This boost may have changed since." onRetry={reload} />
          </Stack>
        )}
        <Stack p="s4" gap="s3" mt="s4">
          <HeadDescriptionRow head="Details:" description={boost.offerDetails} />
          <HeadDescriptionRow head="Status:" description={status} />
          {!!offerChangeText && (
            <HeadDescriptionRow head={`${offerChangeText}:`} description={boost.offerChangeDate} />
          )}
        </Stack>
        <Stack p="s4">
          <MegaBoost state={megaBoostState(boost, isPast)} data={boost} />
        </Stack>
      </ScrollView>
      {!isPast && (
        <StickyFooter noBorder noBackground>
          <CustomButton label={callToAction(boost).label} onPress={() => openCallToAction(boost)} />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
