import { useEffect, useLayoutEffect, useRef } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CarouselKivo } from '../../components/carousel/CarouselKivo';
import { autoLinkCarousel, linkBankCarousel } from '../../components/carousel/slides/linkBankCarousel';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { CLOSED } from '../../components/sheet/positions';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { ProcessFlow } from '../../constants/enums';
import { usePlaid } from '../../domains/banks/usePlaid';
import { useBackKey } from '../../hooks/useBackKey';
import { useParams } from '../../hooks/useParams';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { ConnectingBank } from './ConnectingBank';

interface LinkBankAccountParams {
  flow: ProcessFlow | null;
  /** Opens the choice of banks at once. */
  isAutoPlaid: boolean;
  /** For users on the waitlist: the backend saves the account under the id of the phone. */
  isPreLink: boolean;
  /** Returns to the previous screen afterwards, whatever the flow is. */
  returns: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    LinkBankAccount: LinkBankAccountParams;
  }
}

function Waiting({ onBack }: { onBack: () => void }) {
  useBackKey(() => {
    onBack();
    return true;
  });
  return <FeedbackState pageTitle=" " hideBack lottieName="PutItTogether" lottieLoop imageSize={square} />;
}

function PlaidError({ isShown, onClose }: { isShown: boolean; onClose: () => void }) {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => {
    if (isShown) sheet.current?.present();
  }, [isShown]);
  return (
    <CustomBottomSheet
      bottomSheetModalRef={sheet}
      snapPoints={[180]}
      label="Link your bank account"
      positionCallback={(position) => position === CLOSED && onClose()}
    >
      <Stack align="center" gap="s4" p="s4">
        <Text role="heading" preset="heading" align="center">
          Link your bank account
        </Text>
        <Text preset="small" align="center">
          We're facing issues in plaid connection. Please try again after sometime.
        </Text>
      </Stack>
    </CustomBottomSheet>
  );
}

/** Links a bank account, for all flows that need one. */
export default function LinkBankAccount() {
  const params = useParams<'LinkBankAccount'>();
  const { isAutoPlaid, isPreLink, returns } = params;
  const { nav } = useServices();
  const plaid = usePlaid();
  const link = isPreLink ? plaid.preLinkBank : plaid.linkBank;

  // With `useEffect` the explanation would flash up before the choice of banks opens.
  useLayoutEffect(() => {
    const flow = params.path === undefined ? params.flow : ProcessFlow.WALLET;
    if (flow) stores.global.setFlow(flow);
    if (isAutoPlaid) link();
  }, []);

  if (plaid.isConnecting || (isAutoPlaid && plaid.isGetLinkTokenLoading)) {
    // Cancelling must not open Home for users who haven't finished their sign-up.
    const isSigningUp = isPreLink || params.flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING;
    return <Waiting onBack={isSigningUp ? nav.pop : goHome} />;
  }
  if (isPreLink && plaid.plaidError) {
    return (
      <FeedbackState
        pageTitle=" "
        imageURL="kivo-app/images/plaid-link-error.png"
        imageSize={{ width: 126, height: 133.2 }}
        title="We couldn’t link your account"
        info="Please check your internet connection and try again."
        buttonLabel="Try again"
        onButtonPress={link}
      />
    );
  }
  return (
    <Stack fill background="grey80">
      <CarouselKivo
        data={isAutoPlaid ? autoLinkCarousel : linkBankCarousel}
        onReachLastHandler={() => undefined}
        noBottomButton
      />
      <StickyFooter noBorder>
        <CustomButton
          label="Link bank to setup account"
          loading={plaid.isLoading}
          onPress={() => {
            clicked('(KA) Clicked Link Bank Account To Complete Set Up');
            return link();
          }}
        />
      </StickyFooter>
      <PlaidError isShown={plaid.plaidError} onClose={() => plaid.setPlaidError(false)} />
      {plaid.isPlaidConnectionSuccess && plaid.bankAccountData && (
        <ConnectingBank
          addAccountInputData={plaid.bankAccountData}
          returns={returns}
          onAddAnotherBank={plaid.linkBank}
          onCloseConnectingBank={plaid.setIsPlaidConnectionSuccessFalse}
        />
      )}
    </Stack>
  );
}
