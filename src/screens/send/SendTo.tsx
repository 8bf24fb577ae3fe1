import { useCallback } from 'react';
import { Keyboard } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { PaymentAmount, SendMoneyParams } from '../../domains/payments/receiver';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { ContactList } from './ContactList';
import { Fetching } from './Fetching';
import { PayGate } from './PayGate';
import { useContacts } from './useContacts';

declare module '../../constants/routes' {
  interface ScreenParams {
    SendTo: PaymentAmount;
  }
}

const TITLE = 'Enable Contacts';

const EnableContacts = ({ onPress }: { onPress: () => unknown }) => (
  <>
    <Stack fill center px="s6">
      <CustomImage
        source={pictureAddress('kivo-app/images/enableContactsnewFlow.png')}
        style={{ width: 190, height: 190 }}
      />
      <Text preset="h2" role="heading" align="center" mt="s6">
        {TITLE}
      </Text>
      <Text color="secondary" align="center" mt="s3">
        Turn on contacts access in Kivo to pay your contacts instantly. Kivo will not collect, store or use
        the data.
      </Text>
    </Stack>
    <StickyFooter noBorder>
      <CustomButton label={TITLE} backgroundColor="black" onPress={onPress} />
    </StickyFooter>
  </>
);

function Contacts() {
  const { nav } = useServices();
  const { totalAmountToBeSent } = useParams<'SendTo'>();
  useOpened('(KA) Send & Receive Opened Send Home Screen', undefined, { iterable: true });
  const { state, all, read, enable } = useContacts();
  const openAmount = useCallback(
    (payment: SendMoneyParams) => {
      const params = { ...payment, amount: { totalAmountToBeSent } };
      nav.push('PostAuth', { screen: 'EnterAmountNote', params });
      Keyboard.dismiss();
    },
    [totalAmountToBeSent],
  );
  if (state === 'loading') return <Fetching what="contacts" />;
  return (
    <LayoutWrapper title="Send money" withSafeView>
      {state === 'ready' && <ContactList all={all} onChoose={openAmount} />}
      {state === 'refused' && <EnableContacts onPress={enable} />}
      {state === 'failed' && <LoadFailed message="Your contacts didn’t load." onRetry={read} />}
    </LayoutWrapper>
  );
}

export default function SendTo() {
  return (
    <PayGate title="Send money">
      <Contacts />
    </PayGate>
  );
}
