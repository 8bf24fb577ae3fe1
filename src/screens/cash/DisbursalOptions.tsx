import { useRef } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { showToast } from '../../components/toast/showToast';
import { Text } from '../../components/ui/Text';
import { nameOfCard } from '../../domains/banks/names';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import type { WithdrawalOption } from '../../operations/walletResponses';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { isHeldBack, lacksCard } from './isHeldBack';
import { type DisbursalOptionsParams, openWithdrawalOption } from './openWithdrawalOption';
import { useFunds } from './useFunds';

declare module '../../constants/routes' {
  interface ScreenParams {
    DisbursalOptions: DisbursalOptionsParams;
  }
}

interface OptionProps {
  option: WithdrawalOption;
  isOff: boolean;
  isLast: boolean;
  isWaiting: boolean;
  onPress: () => void;
}

function Option({ option, isOff, isLast, isWaiting, onPress }: OptionProps) {
  const { type, title, iconUri, cost, eta, choice, withdrawalLimit } = option;
  const details =
    type === 'giftCard' ? { Cost: cost, Time: eta, Choice: choice } : { Cost: cost, Type: type, ETA: eta };
  const knownDetails = Object.entries(details).filter(([, text]) => text);
  return (
    <FeatureListItem
      iconUri={iconUri}
      iconSize={44}
      isLoading={isWaiting}
      title={title}
      allowTitleWrap
      subtitle={knownDetails.map(([name, text]) => `${name} - ${text}`).join('\n')}
      maxSubTitleLines={6}
      xSmallSubtitle
      smallActionLabel
      actionLabel={`Up to ${inDollars(withdrawalLimit)}`}
      disabled={isOff}
      isChildrenInNewRow
      lastItem={isLast}
      onPress={onPress}
    >
      {isOff && (
        <Text preset="small" color="kivoRedDark">
          We are experiencing issues in gift cards. Please check back later.
        </Text>
      )}
    </FeatureListItem>
  );
}

export default function DisbursalOptions() {
  useOpened('(KA) Opened Withdraw Money Choose Option', undefined, { iterable: true });
  const { nav, t } = useServices();
  const params = useParams<'DisbursalOptions'>();
  const { funds, isFresh, hasFailed, reload } = useFunds();
  const sheet = useRef<SheetHandle>(null);
  const card = params.primaryDebitCardDetails;
  const options = funds?.withdrawalOptions ?? [];
  const chosen = useRef<WithdrawalOption>(undefined);

  function openOption() {
    if (!funds || !chosen.current || isHeldBack(funds)) return;
    if (openWithdrawalOption(chosen.current, funds, params) === 'waits for card') sheet.current?.present();
  }
  const { press, isWaiting } = useWaitingPress({
    // Cached balances may lack a debit card that was just added. With them the app would ask for a card again.
    isReady: !!funds && (isFresh || !lacksCard(funds)),
    reload,
    open: openOption,
    onFail: () => showToast({ type: 'error', message: t.do('error.fallback.network') }),
  });

  function choose(option: WithdrawalOption) {
    clicked(`(KA) Clicked ${option.title} on Opened Withdraw Money Choose Option`, undefined, {
      iterable: true,
    });
    chosen.current = option;
    return press();
  }

  return (
    <FormPage title="Choose an option" subTitle="Select how do you want to receive funds">
      {hasFailed && !funds && <LoadFailed onRetry={reload} />}
      {!hasFailed && !funds && <FeatureListItemDimmer />}
      {options.map((option, index) => (
        <Option
          key={option.slug ?? option.title}
          option={option}
          isOff={option.slug === 'giftCard' && funds?.giftCardEnabled === false}
          isLast={index === options.length - 1}
          isWaiting={isWaiting && option.title === chosen.current?.title}
          onPress={() => choose(option)}
        />
      ))}
      <MessageSheet
        bottomSheetModalRef={sheet}
        snapPoints={[415]}
        enableContentPanningGesture={false}
        enableHandlePanningGesture={false}
        imageUrl={pictureAddress('kivo-app/images/card-verification-in-progress.png')}
        imageSize={{ width: 130, height: 130 }}
        title="Card verification in progress"
        description={`This option is not yet available for you. It will become available once your ${card ? nameOfCard(card) : 'card'} gets verified.`}
        isHorizontalActions
        linkLabel="Close"
        onLinkPress={() => sheet.current?.dismiss()}
        buttonLabel="Verify"
        buttonHighlighted
        onButtonPress={() => {
          sheet.current?.dismiss();
          nav.push('PostAuth', { screen: 'SendBankStatement' });
        }}
      />
    </FormPage>
  );
}
