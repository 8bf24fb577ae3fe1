import { useEffect } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Text } from '../../components/ui/Text';
import { ProcessFlow } from '../../constants/enums';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { type Destination, destinationsOf } from './destinations';
import { isHeldBack } from './isHeldBack';
import { useFunds } from './useFunds';

declare module '../../constants/routes' {
  interface ScreenParams {
    DisbursalDestination: { isInstantTransfer: boolean };
  }
}

/** Lists the bank accounts that can receive a withdrawal, or the debit cards for an instant transfer. */
export default function DisbursalDestination() {
  const { nav } = useServices();
  const { isInstantTransfer = false } = useParams<'DisbursalDestination'>();
  const { funds, isFresh, hasFailed, reload } = useFunds();
  const destinations = funds ? destinationsOf(funds, isInstantTransfer) : [];
  // Cached balances may lack an account or a card that the user has just linked.
  const isEmpty = isFresh && !destinations.length;

  useEffect(() => {
    const kind = isInstantTransfer ? 'Debit Card' : 'Bank Account';
    opened(`(KA) Opened Choose Destination ${kind} to Receive Funds`);
  }, [isInstantTransfer]);

  function choose({ id, limit, paymentMethod, digits }: Destination) {
    if (isInstantTransfer) clicked('(KA) Selected destination debit card', { cardNumber: digits });
    if (!funds || isHeldBack(funds)) return;
    const params = {
      destinationAccountId: id,
      withdrawalLimit: limit,
      instantTransfer: isInstantTransfer,
      paymentMethod,
    };
    nav.push('PostAuth', { screen: 'WithdrawAmount', params });
  }

  /** With these flows the user returns to this screen after linking. */
  function link() {
    const { WITHDRAW_BANK_ACCOUNT_NON_BRELLA, WITHDRAW_DEBIT_CARD_NON_BRELLA } = ProcessFlow;
    const flow = isInstantTransfer ? WITHDRAW_DEBIT_CARD_NON_BRELLA : WITHDRAW_BANK_ACCOUNT_NON_BRELLA;
    stores.global.setFlow(flow);
    if (isInstantTransfer) nav.push('PostAuth', { screen: 'DebitCard' });
    else nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
  }

  const linkButton = {
    buttonLabel: isInstantTransfer ? 'Link a debit card' : 'Link a bank account',
    onSubmit: link,
  };
  return (
    <FormPage
      title="Choose destination"
      subTitle="Select where do you want to receive funds"
      {...(isEmpty && linkButton)}
    >
      {!destinations.length && hasFailed && <LoadFailed onRetry={reload} />}
      {!destinations.length && !hasFailed && !isEmpty && <FeatureListItemDimmer />}
      {isEmpty && (
        <NoRecords
          message={isInstantTransfer ? 'You have no debit card yet' : 'You have no bank account yet'}
        />
      )}
      {destinations.map((destination, index) => (
        <FeatureListItem
          key={`${destination.id} ${destination.digits}`}
          iconUri={destination.icon}
          iconSize={44}
          title={destination.name}
          titleSuffixComponent={
            <Text preset="h4 medium" ml="s1">
              {destination.digits}
            </Text>
          }
          subtitle={destination.subtitle}
          lastItem={index === destinations.length - 1}
          onPress={() => choose(destination)}
        />
      ))}
    </FormPage>
  );
}
