import { memo, useCallback, useRef, useState } from 'react';
import { ActivityIndicator, ScrollView } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { PageHeading } from '../../components/layout/PageHeading';
import { HeadedList } from '../../components/list/HeadedList';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { showToast } from '../../components/toast/showToast';
import { Press } from '../../components/ui/Press';
import { SearchField } from '../../components/ui/SearchField';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { avatarColorOf } from '../../constants/colors';
import type { Color } from '../../constants/tokens';
import { namesOf, type Receiver, type SendMoneyParams } from '../../domains/payments/receiver';
import { LONGEST_TAG } from '../../domains/user/tagPage';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getRecentTransfers } from '../../operations/payments';
import { clicked, entered, opened, selected } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { getValidPhoneNumber } from '../../utils/contact';
import { getIntialsLetter } from '../../utils/texts';
import { paymentTo, paymentToRecent } from './contacts';
import { RecentContacts } from './RecentContacts';
import { useContactSearch } from './useContactSearch';

const ROW_HEIGHT = 70;

interface ContactRowProps {
  contact: Receiver;
  onPress: (contact: Receiver) => void;
}

/** Renders fewer views than `Avatar`, because the list can have thousands of rows. */
const Initials = ({ of }: { of: string }) => (
  <Stack aria-hidden size={48} center radius="br100" background={avatarColorOf(of) as Color}>
    <Text preset="h4">{of.toUpperCase()}</Text>
  </Stack>
);

const ContactRow = memo(function ContactRow({ contact, onPress }: ContactRowProps) {
  const names = namesOf(contact);
  const { varnHandle, phoneNumbers } = contact;
  const touched = useRef<Receiver>(undefined);

  /** While the user touches a row, a search result can put another contact in its place. Then nothing is selected. */
  function press() {
    const isSame = !touched.current || touched.current === contact;
    touched.current = undefined;
    if (isSame) onPress(contact);
  }
  return (
    <Press
      bounce={false}
      onPressIn={() => {
        touched.current = contact;
      }}
      onPress={press}
      row
      align="center"
      gap="s4"
      px="s4"
      height={ROW_HEIGHT}
    >
      <Initials of={getIntialsLetter(names)} />
      <Stack fill>
        <Text preset="body medium" numberOfLines={1}>
          {[names.firstName, names.lastName].filter(Boolean).join(' ')}
        </Text>
        <Text preset="small" color="secondary" numberOfLines={1}>
          {varnHandle ? `@${varnHandle}` : phoneNumbers?.[0]?.number}
        </Text>
      </Stack>
    </Press>
  );
});

interface SearchProps {
  text: string;
  placeholder: string;
  onChange: (text: string) => void;
}

function Search({ text, placeholder, onChange }: SearchProps) {
  function reportFocus() {
    clicked('(KA) Send & Receive Clicked Search button on Send Home Screen');
    clicked('(KA) Clicked Search Tab Enter name, @kivotag or phone');
  }
  function reportSearch() {
    if (!text) return;
    entered('(KA) Send & Receive Entered on Search on Send Home Screen', { enteredText: text });
    const action = '(KA) Send & Receive Searched Contact on Send Home Screen';
    PushEvent({ category: 'searched', action, label: action });
  }
  return (
    <SearchField
      placeholder={placeholder}
      value={text}
      onChangeText={onChange}
      maxLength={1 + LONGEST_TAG}
      autoCapitalize="none"
      right={
        !!text && (
          <Press label="Clear" onPress={() => onChange('')}>
            <RenderIcon url="icons/filledfilled.png" size={20} />
          </Press>
        )
      }
      onFocus={reportFocus}
      onBlur={reportSearch}
    />
  );
}

interface NumbersProps {
  contact?: Receiver;
  onChoose: (number: string) => void;
}

const Numbers = ({ contact, onChoose }: NumbersProps) => (
  <ScrollView tabIndex={0}>
    <Text preset="heading" role="heading" my="s4">
      Select account to send
    </Text>
    {contact?.phoneNumbers?.map(({ number, label }) => (
      <Press
        key={number}
        onPress={() => onChoose(number)}
        bounce={false}
        row
        align="center"
        gap="s4"
        p="s4"
        mb="s3"
        radius="br30"
        background="grey80"
      >
        <RenderIcon url="icons/phonebook.png" size={20} />
        <Stack fill>
          <Text preset="body medium">{number}</Text>
          {!!label && (
            <Text preset="small" color="secondary">
              {label}
            </Text>
          )}
        </Stack>
      </Press>
    ))}
  </ScrollView>
);

interface NoContactsProps {
  pending: ReturnType<typeof useContactSearch>['pending'];
  onRetry: () => void;
}

/** Shown if no contact matches. The backend may still find a user with this tag or phone number. */
function NoContacts({ pending, onRetry }: NoContactsProps) {
  if (!pending) return <NoRecords height={240} message="Nobody was found." />;
  if (pending.hasFailed) {
    return (
      <Container>
        <LoadFailed compact message="The search didn’t work." onRetry={onRetry} />
      </Container>
    );
  }
  return (
    <ActivityIndicator size="large" color="grey" accessibilityLabel="Searching" style={{ height: 240 }} />
  );
}

const keyOf = ({ recordID, isRemoteContact }: Receiver) =>
  `${isRemoteContact ? 'found' : 'contact'}-${recordID}`;

interface ContactListProps {
  all: readonly Receiver[];
  onChoose: (payment: SendMoneyParams) => void;
}

/**
 * Everyone whom the user can pay: recent recipients, the phone's contacts, and users who are found by tag or phone
 * number.
 */
export function ContactList({ all, onChoose }: ContactListProps) {
  const { text, setText, shown, listKey, isForBackend, pending, retry } = useContactSearch(all);
  // Some phones have no contacts, and some builds may not read them. Then there are no names to search.
  const hasContacts = all.length > 0;
  const recents = useGraphQL(getRecentTransfers, { isVGS: true }).data?.getRecentTransfers;
  const [chosen, setChosen] = useState<Receiver>();
  const numbers = useRef<SheetHandle>(null);

  const payNumber = useCallback(
    (contact: Receiver, number?: string) => {
      if (getValidPhoneNumber(number)) onChoose(paymentTo(contact, number));
      else showToast({ type: 'error', message: 'Invalid phone number selected' });
    },
    [onChoose],
  );
  const choose = useCallback(
    (contact: Receiver) => {
      selected('(KA) Send & Receive Clicked on Continue on Send Home Screen');
      const { phoneNumbers = [], isRemoteContact } = contact;
      if (isRemoteContact) return onChoose(paymentTo(contact, phoneNumbers[0]?.number));
      if (phoneNumbers.length === 1) return payNumber(contact, phoneNumbers[0]!.number);
      opened('(KA) Send & Receive Opened Select from Multiple Phone No Screen');
      setChosen(contact);
      numbers.current?.present();
    },
    [onChoose, payNumber],
  );
  const renderRow = useCallback(
    (contact: Receiver) => <ContactRow contact={contact} onPress={choose} />,
    [choose],
  );

  return (
    <>
      <HeadedList
        data={shown}
        resetKey={listKey}
        keyOf={keyOf}
        usualHeight={ROW_HEIGHT}
        renderRow={renderRow}
        header={
          <>
            <PageHeading title="Choose a contact" />
            <Container>
              <Search
                text={text}
                placeholder={hasContacts ? 'Enter @Kivotag, Name or Phone' : 'Enter @Kivotag or Phone'}
                onChange={setText}
              />
              <RecentContacts
                recentContacts={recents}
                searchText={text}
                onSelectRecentContactHandler={(recipient) => onChoose(paymentToRecent(recipient))}
              />
              <Divider />
              {!text && hasContacts && (
                <Text preset="body bold" role="heading" my="s2">
                  All Contacts
                </Text>
              )}
            </Container>
          </>
        }
        empty={
          hasContacts || isForBackend ? (
            <NoContacts pending={pending} onRetry={retry} />
          ) : (
            <Text color="secondary" align="center" mx="s4" my="s6">
              Find people by their @tag or phone number.
            </Text>
          )
        }
        footer={<Stack height={90} />}
      />
      <CustomBottomSheet bottomSheetModalRef={numbers} snapPoints={['55%']} label="Select account to send">
        <Numbers
          contact={chosen}
          onChoose={(number) => {
            clicked('(KA) Send & Receive Selected Phone Number from Multiple Phone No Screen');
            numbers.current?.dismiss();
            payNumber(chosen!, number);
          }}
        />
      </CustomBottomSheet>
    </>
  );
}
