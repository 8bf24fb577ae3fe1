import { Icon } from '../../components/icons/Icon';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { bankIcon } from '../../domains/banks/pictures';
import type { UserInstitution } from '../../operations/bankResponses';

interface DisconnectedBanksProps {
  banks: readonly UserInstitution[];
  /** The bank has revoked a connection. */
  isRevoked: boolean;
  isBusy: boolean;
  onReconnect: (bank: UserInstitution) => unknown;
  onLinkNew: () => void;
}

const ConnectionStatus = ({ status }: UserInstitution) => (
  <Stack row align="center" gap="s1" py="s2">
    <Icon name="checkmark" size={16} color="green30" />
    <Text preset="small">{status === 'active' ? 'Connected' : status}</Text>
  </Stack>
);

/** Lists all linked banks, not only those that the user has to reconnect. */
export function DisconnectedBanks({
  banks,
  isRevoked,
  isBusy,
  onReconnect,
  onLinkNew,
}: DisconnectedBanksProps) {
  return (
    <Stack pb="s6">
      <Text preset="h3" role="heading" mt="s4">
        {isRevoked ? 'Account Disconnected' : 'Unable to connect'}
      </Text>
      <Text color="secondary" mt="s2" mb="s4">
        {isRevoked
          ? 'These following accounts are possibly terminated and/or no longer active. You can choose to connect a new or different account.'
          : 'We are unable to connect with the following accounts you had linked with us. To resume service, please click below and reconnect them.'}
      </Text>
      {banks.map((bank) => {
        const row = {
          allowTitleWrap: true,
          title: bank.institution?.name,
          iconUri: bankIcon(bank.institution?.id),
          iconSize: 48,
        };
        return bank.status === 'inactive' ? (
          <FeatureListItem
            key={bank.itemId}
            {...row}
            actionLabel="Reconnect"
            actionLabelAsButton
            disabled={isBusy}
            onPress={() => onReconnect(bank)}
          />
        ) : (
          <FeatureListItem key={bank.itemId} {...row}>
            <ConnectionStatus {...bank} />
          </FeatureListItem>
        );
      })}
      <FeatureListItem
        title="Link a new bank"
        iconUri="icons/bank_fees.png"
        iconSize={48}
        actionLabel="Link new"
        actionLabelAsButton
        onPress={onLinkNew}
        lastItem
      />
    </Stack>
  );
}
