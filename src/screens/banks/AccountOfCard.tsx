import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomLinkButton } from '../../components/button/CustomLinkButton';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Radio } from '../../components/ui/Tick';
import { BankAccountItem } from '../../domains/banks/BankAccountItem';
import { nameOfAccount } from '../../domains/banks/names';
import { bankIcon } from '../../domains/banks/pictures';
import { services } from '../../services/services';
import { currencyFormatted } from '../../utils/money';
import type { useCardAccount } from './useCardAccount';

interface AccountOfCardProps {
  card: ReturnType<typeof useCardAccount>;
  /** Lets the user choose another account. */
  mayChange?: boolean;
}

const balanceOf = ({ balances }: { balances?: { available?: number | null } | null }) =>
  typeof balances?.available === 'number' ? `Balance : ${currencyFormatted(balances.available)}` : undefined;

/** `returns` brings the user back to this form afterwards, so that they can add the card. */
const linkBank = () =>
  services.nav.push('PostAuth', {
    screen: 'LinkBankAccount',
    params: { isAutoPlaid: true, returns: true },
  });

/** The bank account that the new card belongs to. */
export function AccountOfCard({ card, mayChange }: AccountOfCardProps) {
  const sheet = useRef<SheetHandle>(null);
  const { account, accounts } = card;
  if (card.hasFailed) {
    return <LoadFailed compact message="Unable to fetch required data." onRetry={card.reload} />;
  }
  if (!account && !card.isLoading) {
    return (
      <Stack gap="s4" my="s4">
        <Text color="secondary">
          There is no bank account yet that a card could belong to. Please link one first.
        </Text>
        <CustomButton outline label="Link a bank account" onPress={linkBank} />
      </Stack>
    );
  }
  return (
    <>
      <BankAccountItem
        isLoading={card.isLoading}
        bankDisplayText={card.name}
        bankAccountType={account && balanceOf(account)}
        imageId={account?.imageId}
      >
        {mayChange && accounts.length > 1 && (
          <CustomLinkButton
            isNewTextStyle
            linkLabel="Change"
            borderColor="grey50"
            onPress={() => sheet.current?.present()}
          />
        )}
      </BankAccountItem>
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(464, '55%')]}
        label="Select account"
      >
        <Text preset="heading" role="heading" mb="s2">
          Select account
        </Text>
        <ScrollView tabIndex={0} style={{ flex: 1 }}>
          {accounts.map((option, index) => (
            <FeatureListItem
              key={option._id}
              iconUri={bankIcon(option.institutionId)}
              iconSize={48}
              title={option.accountName ?? ''}
              titleSuffixComponent={
                <Text preset="h4 medium" ml="s1">
                  {option.mask}
                </Text>
              }
              subtitle={balanceOf(option)}
              lastItem={index === accounts.length - 1}
            >
              <Radio
                hideLabel
                label={nameOfAccount(option)}
                checked={option._id === account?._id}
                onChange={() => card.choose(option)}
              />
            </FeatureListItem>
          ))}
        </ScrollView>
        <Stack pt="s4" pb="s8">
          <CustomButton label="Select Account" onPress={() => sheet.current?.dismiss()} />
        </Stack>
      </CustomBottomSheet>
    </>
  );
}
