import { useRef } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Text } from '../../components/ui/Text';
import { nameOfCard } from '../../domains/banks/names';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import type { WithdrawalOption } from '../../operations/moneyAnswers';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { isHeldBack } from './isHeldBack';
import { type DisbursalOptionsParams, leadToOption } from './leadToOption';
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
  onPress: () => void;
}

function Option({ option, isOff, isLast, onPress }: OptionProps) {
  const { type, title, iconUri, cost, eta, choice, withdrawalLimit } = option;
  const about =
    type === 'giftCard' ? { Cost: cost, Time: eta, Choice: choice } : { Cost: cost, Type: type, ETA: eta };
  const known = Object.entries(about).filter(([, text]) => text);
  return (
    <FeatureListItem
      iconUri={iconUri}
      iconSize={44}
      title={title}
      allowTitleWrap
      subtitle={known.map(([name, text]) => `${name} - ${text}`).join('\n')}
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

/** The ways out for money. */
export default function DisbursalOptions() {
  useOpened('(KA) Opened Withdraw Money Choose Option', undefined, { iterable: true });
  const { nav } = useServices();
  const params = useParams<'DisbursalOptions'>();
  const { funds, hasFailed, reload } = useFunds();
  const sheet = useRef<SheetHandle>(null);
  const card = params.primaryDebitCardDetails;
  const options = funds?.withdrawalOptions ?? [];

  function choose(option: WithdrawalOption) {
    clicked(`(KA) Clicked ${option.title} on Opened Withdraw Money Choose Option`, undefined, {
      iterable: true,
    });
    if (!funds || isHeldBack(funds)) return;
    if (leadToOption(option, funds, params) === 'waits for card') sheet.current?.present();
  }

  return (
    <FormPage title="Choose an option" subTitle="Select how do you want to receive funds">
      {hasFailed && !funds && <LoadFailed onRetry={reload} />}
      {!hasFailed && !funds && <FeatureListItemDimmer />}
      {options.map((option, place) => (
        <Option
          key={option.slug ?? option.title}
          option={option}
          isOff={option.slug === 'giftCard' && funds?.giftCardEnabled === false}
          isLast={place === options.length - 1}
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
