import { type RefObject, useRef, useState } from 'react';
import { Platform, ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { HTMLRender } from '../../components/html/HTMLRender';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Divider } from '../../components/layout/Divider';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Avatar } from '../../components/ui/Avatar';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Switch } from '../../components/ui/Switch';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { config } from '../../config/config';
import { useKeyboard } from '../../hooks/useKeyboard';
import { clicked, entered, selected } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { usePreApproval } from './usePreApproval';

interface Pictured {
  varnHandle?: string | null;
  profileImage?: { medium?: string } | null;
  defaultProfileImageId?: string | null;
}

interface ReasonForPaymentProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  /** In dollars, as text. */
  amount: string;
  onPrimaryActionPressHandler: (purpose: string, note: string, isPreApproved: boolean) => unknown;
  onPrimaryActionBtnLoading?: boolean;
  /** If not set, the money goes to another user. */
  isWithdrawing?: boolean;
  /** The recipient is either a contact of the phone or a recipient of earlier payments. */
  contactInfo?: Pictured & { givenName?: string };
  recentContactInfo?: Pictured & { name?: string; phoneNumber?: string | null };
  selectedDestinationPhone?: string;
}

const purposes = [
  'Grocery',
  'Entertainment',
  'Gas',
  'Medicine',
  'Utilities',
  'Transport',
  'Childcare',
  'Other',
] as const;

/** Texts in the analytics events. For withdrawals `feature` is empty, which leaves two spaces in a row. */
const eventTexts = {
  withdrawing: {
    feature: '',
    sheet: 'Withdraw Bottom Sheet',
    clickedNote: 'Gift Card Withdrawal',
    enteredNote: 'gift card withdrawal',
    button: 'Continue on WithDraw bottom sheet',
  },
  sending: {
    feature: 'Send & Receive',
    sheet: 'Send Details screen',
    clickedNote: 'Send Details screen',
    enteredNote: 'Send Details screen',
    button: 'Send on Send Details screen',
  },
};

function Recipient({ name, tag, number, picture }: Record<'name' | 'tag' | 'number' | 'picture', string>) {
  return (
    <>
      <Stack align="center" mt="s2">
        <Avatar size={96} initials={name.slice(0, 2)} picture={picture} />
        <Text preset="h3" align="center" mt="s3">
          {name}
        </Text>
        {!!(tag || number) && <Text color="secondary">{tag ? `@${tag}` : number}</Text>}
      </Stack>
      <Divider />
    </>
  );
}

const terms = `You will not receive any notification to approve the payment. By choosing this, you agree to the <a href="${config.website}/terms">terms</a> , including that you may lose funds and someone else may receive them.`;
const termsStyle = { body: { fontSize: 12, lineHeight: 16, color: '#4D4D4D' } };

function PreApproval({ value, onChange }: { value: boolean; onChange: (value: boolean) => void }) {
  const label = 'Pre-approve this payment';
  return (
    <>
      <Divider />
      <Stack row align="center" gap="s4">
        <Stack fill>
          <Text preset="body medium">{label}</Text>
          <HTMLRender html={terms} styles={termsStyle} />
        </Stack>
        <Switch label={label} value={value} onChange={onChange} />
      </Stack>
    </>
  );
}

interface PurposeProps {
  name: string;
  isChosen: boolean;
  onPress: () => void;
}

const Purpose = ({ name, isChosen, onPress }: PurposeProps) => (
  <Press
    aria-pressed={isChosen}
    onPress={onPress}
    row
    center
    gap="s1"
    px="s3"
    height={36}
    radius="br100"
    border={isChosen ? '#E9E9E9' : '#D1D5DB'}
    background={isChosen ? '#E9E9E9' : 'white'}
  >
    <RenderIcon url={`icons/reason-pay-${name.toLowerCase()}.png`} size={17} />
    <Text preset="xsmall" color="black">
      {name}
    </Text>
  </Press>
);

/** Asks for the purpose of a payment or withdrawal before the money moves. */
export function ReasonForPayment({
  bottomSheetModalRef,
  amount,
  onPrimaryActionPressHandler,
  onPrimaryActionBtnLoading,
  isWithdrawing = false,
  contactInfo,
  recentContactInfo,
  selectedDestinationPhone,
}: ReasonForPaymentProps) {
  const recipient = contactInfo ?? recentContactInfo;
  const number = selectedDestinationPhone ?? recentContactInfo?.phoneNumber ?? '';
  const [purpose, setPurpose] = useState('');
  const [note, setNote] = useState('');
  const [isPreApproved, setIsPreApproved] = usePreApproval(number);
  const body = useRef<ScrollView>(null);
  const isKeyboardShown = useKeyboard(() => body.current?.scrollToEnd({ animated: true }));
  const texts = eventTexts[isWithdrawing ? 'withdrawing' : 'sending'];

  const withdrawHeight = isKeyboardShown && Platform.OS === 'ios' ? 680 : 480;
  const height = isWithdrawing ? withdrawHeight : recipient ? 790 : 630;
  const doing = isWithdrawing ? 'withdrawing' : 'sending';
  const heading = contactInfo ? (isWithdrawing ? 'Withdrawing' : 'Sending') : `I am ${doing}`;
  const defaultPicture = contactInfo?.defaultProfileImageId ?? recentContactInfo?.defaultProfileImageId;

  function confirm() {
    clicked(`(KA) ${texts.feature} Clicked on ${texts.button}`, { mode: '' });
    setPurpose('');
    setNote('');
    bottomSheetModalRef.current?.dismiss();
    return onPrimaryActionPressHandler(purpose, note.trim(), isPreApproved);
  }

  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[height]}
      label={`${heading} ${inDollars(amount)}`}
      noPadding
    >
      <ScrollView
        ref={body}
        tabIndex={0}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingHorizontal: 16 }}
      >
        {recipient && (
          <Recipient
            name={contactInfo?.givenName ?? recentContactInfo?.name ?? ''}
            tag={contactInfo?.varnHandle ?? recentContactInfo?.varnHandle ?? ''}
            number={number}
            picture={
              recipient.profileImage?.medium ??
              (defaultPicture ? pictureAddress(`kivo-app/images/${defaultPicture}`) : '')
            }
          />
        )}
        <Text preset="h3" role="heading" align="center" my="s4">
          {`${heading} ${inDollars(amount)} for`}
        </Text>
        <Stack row wrap justify="center" gap="s2" mb="s4">
          {purposes.map((name) => (
            <Purpose
              key={name}
              name={name}
              isChosen={name === purpose}
              onPress={() => {
                selected(`(KA) ${texts.feature} Selected category on ${texts.sheet}`, { reason: name });
                setPurpose(name);
              }}
            />
          ))}
        </Stack>
        <TextField
          placeholder="Add a note"
          multiline
          boxHeight={85}
          value={note}
          onChangeText={setNote}
          onFocus={() => clicked(`(KA) ${texts.feature} Clicked on Enter Add a Note on ${texts.clickedNote}`)}
          onBlur={() =>
            note && entered(`(KA) ${texts.feature}Entered on Add a Note on ${texts.enteredNote}`, { note })
          }
        />
        {!isWithdrawing && (
          <PreApproval
            value={isPreApproved}
            onChange={(isOn) => {
              const choice = isOn ? 'yes' : 'no';
              clicked(
                `(KA) Send & Receive Clicked ${choice} on Pre-approve this payment on Send Details screen`,
              );
              setIsPreApproved(isOn);
            }}
          />
        )}
      </ScrollView>
      <StickyFooter>
        <CustomButton
          label={isWithdrawing ? 'Continue' : `Send ${inDollars(amount)}`}
          disabled={!purpose || (purpose === 'Other' && !note)}
          loading={onPrimaryActionBtnLoading}
          onPress={confirm}
        />
      </StickyFooter>
    </CustomBottomSheet>
  );
}
