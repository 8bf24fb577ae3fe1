import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { showToast } from '../../components/toast/showToast';
import { Text } from '../../components/ui/Text';
import { ProcessFlow } from '../../constants/enums';
import { CardStatusItem } from '../../domains/banks/CardStatusItem';
import { nameOfAccount } from '../../domains/banks/names';
import { bankIcon } from '../../domains/banks/pictures';
import { useGetUserInstitutions } from '../../domains/banks/useGetUserInstitutions';
import { renewUser } from '../../domains/user/renewUser';
import { useUserData } from '../../domains/user/useUserData';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import type { Loading } from '../../hooks/useLoad';
import type { userAccountsQuery } from '../../operations/banks';
import type { ResultOf } from '../../operations/graphql';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { useStores } from '../../stores/useStores';
import { clicked, opened } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { useRemoval } from './useRemoval';

type Accounts = ResultOf<typeof userAccountsQuery>;
type Account = NonNullable<Accounts['getAccounts']>[number];

const isPrimaryChecking = ({ accountSubType, isPrimary }: Account) =>
  accountSubType === 'checking' && !!isPrimary;

interface LinkedAccountsProps {
  accounts: Loading<Accounts>;
  /** Called after an account is removed. Its cards are removed with it. */
  onRemoved: () => unknown;
}

export const LinkedAccounts = observer(function LinkedAccounts({ accounts, onRemoved }: LinkedAccountsProps) {
  const { nav } = useServices();
  const { removeAccount } = useRemoval();
  const { fundsSummary } = useStores().user;
  const { reload: reloadFunds } = usePendingDues();
  const { data: user } = useUserData();
  const { noOfUserInstitutions = 0, reload: reloadInstitutions } = useGetUserInstitutions();
  const sheet = useRef<SheetHandle>(null);
  const [chosen, setChosen] = useState<Account>();
  const [removing, setRemoving] = useState<string>();

  const list = accounts.data?.getAccounts ?? [];
  const isSubscribed = isQualifiedSubscriber(user);
  // The cash advance requires a primary checking account.
  const mayRemove = (account: Account) =>
    !isSubscribed || noOfUserInstitutions > 1 || !isPrimaryChecking(account);

  function askToRemove(account: Account) {
    if (removing) return;
    clicked('(KA) Clicked Remove Bank Account on Wallet Settings ');
    setChosen(account);
    opened('(KA) Opened Remove Bank Account Pop up');
    opened('(KA) Opened Unlinking Bank Account');
    sheet.current?.present();
  }

  async function remove() {
    clicked('(KA) Clicked Yes on Remove Bank Account Pop up');
    sheet.current?.dismiss();
    if (!chosen || removing) return;
    const { sourceAccountId } = chosen;
    if (chosen.isPrimary && isSubscribed) {
      const others = list.filter((account) => account.accountSubType === 'checking' && !account.isPrimary);
      stores.global.setFlow(ProcessFlow.UNLINK_BANK_ACCOUNT);
      const params = {
        sourceAccountId,
        noOfOtherCheckingAccounts: others.length,
      };
      return nav.push('PostAuth', { screen: 'UnlinkAccount', params });
    }
    setRemoving(chosen._id);
    const problem = await removeAccount(sourceAccountId);
    await Promise.all([accounts.reload(), reloadInstitutions(), reloadFunds(), renewUser()]);
    onRemoved();
    if (problem) showToast({ type: 'error', message: problem });
    setRemoving(undefined);
  }

  if (!accounts.data) {
    return accounts.hasFailed ? <LoadFailed onRetry={accounts.reload} /> : <FeatureListItemDimmer />;
  }
  return (
    <>
      {!list.length && <NoRecords height={280} message="No accounts found" />}
      {list.map((account, index) => (
        <CardStatusItem
          key={account._id}
          isBankAccount
          iconUri={bankIcon(account.institutionId)}
          title={nameOfAccount(account)}
          subTitle={
            typeof account.balances?.available === 'number'
              ? `Balance: ${currencyFormatted(account.balances.available)}`
              : undefined
          }
          removeOnPress={mayRemove(account) ? () => askToRemove(account) : undefined}
          removeBtnLoading={removing === account._id}
          lastItem={index === list.length - 1}
        />
      ))}
      {!!list.length && fundsSummary && !fundsSummary.isPrimaryBankSupported && (
        <Text preset="small" color="kivoRedDark" mt="s2">
          {fundsSummary.unsupportedBankMessage?.linkedAccount}
        </Text>
      )}
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(480, '52%')]}
        label="Unlink bank account"
      >
        {chosen && (
          <KivoBottomSheet
            isBankLogo
            imageUrl={pictureAddress(`kivo-app/icons/banks/${chosen.institutionId}.png`)}
            title={`Unlink ${nameOfAccount(chosen)}`}
            description="Please note that your Kivo unlocked amount might change after you unlink your bank account. Do you still wish to continue?"
            buttonLabel="Yes, Continue"
            onButtonPress={remove}
          />
        )}
      </CustomBottomSheet>
    </>
  );
});
