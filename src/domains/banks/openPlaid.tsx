import { useCallback, useEffect } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { LayerPage } from '../../components/sheet/LayerPage';
import { showLayer } from '../../components/sheet/SheetHost';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Avatar } from '../../components/ui/Avatar';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useLoad } from '../../hooks/useLoad';
import { type Bank, bankLinking } from '../../platform/bankLinking';
import { capitalizeFirstLetter } from '../../utils/texts';

/** A linked account in the backend's format. */
export interface AccountInput {
  publicToken: string;
  budgetRecalculationRequired: boolean;
  accounts: Bank['accounts'];
  institution: { id: string; name: string };
  linkSessionId: string;
}

/** For example "Checking •• 2255, Savings •• 2263". */
const accountsOf = ({ accounts }: Bank) =>
  accounts.map(({ subtype, mask }) => `${capitalizeFirstLetter(subtype)} •• ${mask}`).join(', ');

interface BankPickerProps {
  title: string;
  /** Determines which banks are listed. */
  linkToken: string;
  onPick: (bank: Bank) => void;
  onExit: () => void;
}

function BankPicker({ title, linkToken, onPick, onExit }: BankPickerProps) {
  const { bottom } = useSafeAreaInsets();
  const load = useCallback(async () => ({ data: await bankLinking.banks(linkToken) }), [linkToken]);
  const { loading, start } = useLoad(load);
  const { data: banks, hasFailed, reload } = loading;
  useEffect(start, [start]);

  return (
    <LayerPage title={title} onClose={onExit}>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        {banks?.map((bank) => (
          <Press
            key={bank.id}
            label={`${bank.name}, ${accountsOf(bank).replaceAll('••', 'ending in')}`}
            bounce={false}
            onPress={() => onPick(bank)}
            row
            align="center"
            gap="s4"
            px="s4"
            py="s3"
          >
            <Avatar initials={bank.name} />
            <Stack shrink>
              <Text preset="body medium">{bank.name}</Text>
              <Text preset="small" color="secondary">
                {accountsOf(bank)}
              </Text>
            </Stack>
          </Press>
        ))}
        {!banks && hasFailed && <LoadFailed message="We can’t reach the banks right now." onRetry={reload} />}
        {!banks && !hasFailed && (
          <Stack center p="s8">
            <CustomActivityIndicator size={80} />
          </Stack>
        )}
      </ScrollView>
    </LayerPage>
  );
}

/** Opens the bank-linking service. Resolves with the chosen bank, or with `undefined` if the user closes it. */
function pickBank(linkToken: string, title: string): Promise<Bank | undefined> {
  if (!bankLinking.isIncluded) return Promise.reject(new Error('Bank linking is not included in this build'));
  return new Promise((resolve) => {
    const close = showLayer(
      <BankPicker
        title={title}
        linkToken={linkToken}
        onPick={(bank) => {
          bankLinking.emit({ eventName: 'HANDOFF', metadata: { institutionId: bank.id } });
          close();
          resolve(bank);
        }}
        onExit={() => {
          bankLinking.emit({ eventName: 'EXIT' });
          close();
          resolve(undefined);
        }}
      />,
      () => resolve(undefined),
    );
  });
}

/** Lets the user link a bank account. Resolves with `undefined` if they close the service. */
export async function openPlaid(linkToken: string): Promise<AccountInput | undefined> {
  const bank = await pickBank(linkToken, 'Choose your bank');
  return (
    bank && {
      publicToken: `public-${linkToken}`,
      budgetRecalculationRequired: true,
      accounts: bank.accounts,
      institution: { id: bank.id, name: bank.name },
      linkSessionId: linkToken,
    }
  );
}

/** Lets the user sign in again to a bank that is already linked. Resolves with true if they did. */
export const openPlaidForReauth = (linkToken: string): Promise<boolean> =>
  pickBank(linkToken, 'Sign in to your bank').then(Boolean);
