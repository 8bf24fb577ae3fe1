import { type RefObject, useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { dataOf } from '../../api/dataOf';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { CLOSED } from '../../components/sheet/positions';
import { Box } from '../../components/skeleton/Box';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { showToast } from '../../components/toast/showToast';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { ProcessFlow } from '../../constants/enums';
import { bankIcon } from '../../domains/banks/pictures';
import { isLost } from '../../domains/banks/useGetUserInstitutions';
import { usePlaid } from '../../domains/banks/usePlaid';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useOpened } from '../../hooks/useOpened';
import type { UserInstitution } from '../../operations/bankResponses';
import { userInstitutionsQuery } from '../../operations/banks';
import { screenHeight } from '../../platform/screen';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { DisconnectedBanks } from './DisconnectedBanks';

interface UnableToConnectPlaidBottomSheetProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  plaidStatus?: string | null;
  /** All linked banks at the time when the sheet opened. */
  institutions: readonly UserInstitution[];
}

const UnableToConnectDimmer = () => (
  <Stack mt="s6">
    <Stack row justify="between">
      <Stack size={30}>
        <Box width={30} height={30} />
      </Stack>
      <Stack size={30}>
        <Box width={30} height={30} />
      </Stack>
    </Stack>
    <Stack mt="s4">
      <Box height={68} />
      <Box height={48} />
    </Stack>
    <FeatureListItemDimmer />
  </Stack>
);

/** Shows banks that refuse access to the user's accounts, and lets the user reconnect or replace them. */
export function UnableToConnectPlaidBottomSheet({
  bottomSheetModalRef,
  plaidStatus,
  institutions,
}: UnableToConnectPlaidBottomSheetProps) {
  useOpened('(KA) Opened Unable to connect Bank account screen');
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const [banks, setBanks] = useState(institutions);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const { updatePlaidConnection, isUpdatePlaidConnectionLoading, ...connectionUpdate } = usePlaid();

  const lostBanks = banks.filter(isLost);
  const onlyLostBank = lostBanks.length === 1 ? lostBanks[0] : undefined;
  const isRevoked = plaidStatus === 'token-revoked';
  const hasList = lostBanks.length > 1 || isRevoked;
  const skip = () => stores.session.setIsUnableToConnectSkipped(true);
  const close = () => bottomSheetModalRef.current?.dismiss();

  function linkNew() {
    close();
    skip();
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.NEW_BANK_ACCOUNT } });
  }

  /** A connection that the bank has revoked can't be renewed, only replaced. */
  const reconnect = ({ accessToken = '' }: UserInstitution) =>
    isRevoked ? linkNew() : updatePlaidConnection(accessToken);

  async function refresh() {
    // The user's record also contains the status of the banks, so it has to reload.
    void renewUser();
    if (onlyLostBank) return close();
    setIsRefreshing(true);
    const response = await fetch(userInstitutionsQuery);
    const problem = problemIn(response);
    const fresh = dataOf(response)?.getUserInstitutions;
    if (fresh) setBanks(fresh);
    else showToast({ type: 'error', message: problem ?? 'We couldn’t load your banks.' });
    setIsRefreshing(false);
    if (!fresh || fresh.some(isLost)) return;
    skip();
    close();
  }

  useEffect(() => {
    if (connectionUpdate.isUpdatePlaidConnectionSuccess) refresh();
  }, [connectionUpdate.isUpdatePlaidConnectionSuccess]);
  useEffect(() => {
    if (connectionUpdate.updatePlaidError)
      showToast({ type: 'error', message: connectionUpdate.updatePlaidError });
  }, [connectionUpdate.updatePlaidError]);

  const single = onlyLostBank && (
    <KivoBottomSheet
      isBankLogo
      imageUrl={pictureAddress(`kivo-app/${bankIcon(onlyLostBank.institution?.id)}`)}
      title="Unable to connect"
      description={`Please reconnect ${onlyLostBank.institution?.name ?? 'your bank'} to resume service.`}
      buttonLabel="Reconnect bank"
      isButtonLoading={isUpdatePlaidConnectionLoading}
      onButtonPress={() => {
        skip();
        clicked('(KA) Clicked Reconnect on Unable to connect Bank account screen');
        return reconnect(onlyLostBank);
      }}
      linkLabel="Add another account"
      onLinkPress={() => {
        clicked('(KA) Clicked on Add another account on Unable to connect Bank account screen');
        linkNew();
      }}
    />
  );
  const list = hasList && (
    <DisconnectedBanks
      banks={banks}
      isRevoked={isRevoked}
      isBusy={isUpdatePlaidConnectionLoading}
      onReconnect={reconnect}
      onLinkNew={linkNew}
    />
  );
  // With several disconnected banks, users have to reconnect or skip them.
  const canDrag = !!onlyLostBank;
  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[hasList ? screenHeight - 50 : 470]}
      enablePanDownToClose={canDrag}
      enableHandlePanningGesture={canDrag}
      // A drag on the list scrolls it.
      enableContentPanningGesture={canDrag && !hasList}
      positionCallback={(position) => {
        if (position !== CLOSED || stores.session.isUnableToConnectSkipped) return;
        skip();
        clicked('(KA) Closed Bottom sheet on Unable to connect Bank account screen');
      }}
      label={isRevoked ? 'Account Disconnected' : 'Unable to connect'}
    >
      {isRefreshing ? (
        <UnableToConnectDimmer />
      ) : hasList ? (
        <>
          <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
            {single}
            {list}
          </ScrollView>
          {/* Below the list, because it is the only way to close the sheet without linking a bank. */}
          <Press
            py="s4"
            style={{ alignSelf: 'center' }}
            onPress={() => {
              skip();
              close();
            }}
          >
            <Text underline>Skip this for now</Text>
          </Press>
        </>
      ) : (
        single
      )}
    </CustomBottomSheet>
  );
}
