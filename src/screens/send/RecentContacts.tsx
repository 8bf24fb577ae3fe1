import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Avatar } from '../../components/ui/Avatar';
import { columnOf } from '../../components/ui/layout';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { pictureOf } from '../../domains/payments/receiver';
import type { RecentRecipient } from '../../operations/paymentResponses';

const IN_A_ROW = 5;
/** Two and a half rows: the cut one shows that there are more. */
const MAX_HEIGHT = 200;

interface RecentContactsProps {
  recentContacts?: readonly RecentRecipient[] | null;
  searchText: string;
  onSelectRecentContactHandler: (recipient: RecentRecipient) => void;
}

const labelOf = ({ name, varnHandle, email, phoneNumber }: RecentRecipient): string =>
  name || varnHandle || email || phoneNumber || '';

/** Two recipients can have the same name. */
const keyOf = ({ varnHandle, email, phoneNumber }: RecentRecipient): string =>
  [varnHandle, email, phoneNumber].join();

interface CellProps {
  label: string;
  onPress: () => void;
  children: React.ReactNode;
  isExpanded?: boolean;
}

const Cell = ({ label, onPress, children, isExpanded }: CellProps) => (
  <Press
    label={label}
    aria-expanded={isExpanded}
    onPress={onPress}
    width={columnOf(IN_A_ROW)}
    align="center"
    mb="s4"
  >
    <Stack size={44} center radius="br100" background="grey70" style={{ overflow: 'hidden' }}>
      {children}
    </Stack>
    <Text preset="xsmall" numberOfLines={1} mt="s1" px="s1">
      {label}
    </Text>
  </Press>
);

/** The user's last recipients. If they don't fit in one row, the rest is hidden until the user expands the list. */
export function RecentContacts({
  recentContacts,
  searchText,
  onSelectRecentContactHandler,
}: RecentContactsProps) {
  const [isUnfolded, setIsUnfolded] = useState(false);
  // All recipients and the keyboard would leave no room for the contacts that match the text.
  useEffect(() => setIsUnfolded(false), [searchText]);
  if (!recentContacts?.length) return null;
  const canFold = recentContacts.length > IN_A_ROW;
  const shown = canFold && !isUnfolded ? recentContacts.slice(0, IN_A_ROW - 1) : recentContacts;
  return (
    <Stack mt="s2">
      <Text preset="body bold" role="heading" mb="s3">
        Recents
      </Text>
      {/* These rows are in a header over the contacts, and would cover them all. */}
      <ScrollView
        style={{ maxHeight: MAX_HEIGHT, flexGrow: 0 }}
        contentContainerStyle={{ flexDirection: 'row', flexWrap: 'wrap' }}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        // On iPhones a tap on the status bar scrolls only if one view reacts to it: here the contacts.
        scrollsToTop={false}
      >
        {shown.map((recipient) => (
          <Cell
            key={keyOf(recipient)}
            label={labelOf(recipient)}
            onPress={() => onSelectRecentContactHandler(recipient)}
          >
            <Avatar size={48} initials={labelOf(recipient).slice(0, 2)} picture={pictureOf(recipient)} />
          </Cell>
        ))}
        {canFold && (
          <Cell
            label={isUnfolded ? 'less' : 'more'}
            isExpanded={isUnfolded}
            onPress={() => setIsUnfolded(!isUnfolded)}
          >
            <RenderIcon url={isUnfolded ? 'icons/chevUp.png' : 'icons/chevDown.png'} size={10} />
          </Cell>
        )}
      </ScrollView>
    </Stack>
  );
}
