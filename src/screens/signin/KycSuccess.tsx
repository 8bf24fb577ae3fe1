import { useEffect, useRef, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Divider } from '../../components/layout/Divider';
import { FeedbackState } from '../../components/result/FeedbackState';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { ProcessFlow } from '../../constants/enums';
import { qualifyNewCustomer } from '../../domains/advance/qualification';
import { useInFront } from '../../hooks/useInFront';
import { useOpened } from '../../hooks/useOpened';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';

const reasons = [
  {
    icon: 'icons/kyc_fingerprint.png',
    title: 'Verify identity',
    description: 'Your checking account has most accurate transaction history so that we can verify you.',
  },
  {
    icon: 'icons/kyc_fees.png',
    title: 'View plans',
    description:
      'Adding your checking account will allow us to show you available plans, including our free plan.',
  },
  {
    icon: 'icons/kyc_timer.png',
    title: 'Transaction history',
    description: 'All of Kivo’s services require most recent transaction history to serve you better. ',
  },
];

const readHasBank = () => !!stores.user.detail?.checkingAccountsLinked;

export default function KycSuccess() {
  useOpened('(KA) Opened Account Created Screen');
  const { nav } = useServices();
  const sheet = useRef<SheetHandle>(null);
  const isInFront = useInFront();
  const hasBank = useObserved(readHasBank);
  const [hadBank] = useState(hasBank);
  // Users come back here if they leave the linking screens after their bank was added, or if they linked it from a link.
  // They can't link it a second time, so this continues with the next step.
  useEffect(() => {
    if (!hadBank && hasBank && isInFront) qualifyNewCustomer();
  }, [isInFront, hasBank]);

  const linkAccount = () =>
    nav.push('Loose', {
      screen: 'LinkBankAccount',
      params: { flow: ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING, isAutoPlaid: true },
    });

  return (
    <>
      <FeedbackState
        isSplitView
        splitImageViewBgColor="#FFF2D9"
        showOnlySupportIcon
        hideBack
        imageURL="kivo-app/images/cs3"
        imageSize={{ width: screenWidth, height: screenWidth / 0.93, marginBottom: 25 }}
        lottieOverlayName="confettiPop"
        title="Hooray! Your sign up is complete."
        info="Congratulations! Your account has been created. To use all of Kivo’s services, you need to link a Checking account."
        buttonLabel="Link checking account"
        onButtonPress={() => {
          clicked('(KA) Clicked Link Checking Account on Hooray Screen');
          linkAccount();
        }}
        linkLabel="Why checking account?"
        onLinkPress={() => {
          clicked('(KA) Clicked Why Checking Account on Hooray Screen');
          opened('(KA) Opened Why you need a checking account Screen');
          sheet.current?.present();
        }}
      />
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(500, '70%')]}
        label="Why checking account?"
      >
        <Stack fill justify="between" pb="s8">
          <Stack>
            <Text preset="headingLarge" role="heading">
              Why you need to link a checking account?
            </Text>
            <Divider />
            {reasons.map(({ icon, title, description }) => (
              <Stack key={title} row gap="s4" py="s3" align="center">
                <RenderIcon url={icon} size={48} />
                <Stack shrink>
                  <Text preset="h4">{title}</Text>
                  <Text preset="small" color="secondary" numberOfLines={3}>
                    {description}
                  </Text>
                </Stack>
              </Stack>
            ))}
          </Stack>
          <CustomButton
            label="Link checking account"
            onPress={() => {
              clicked('(KA) Clicked Link Checking Account on Why you need a checking account Screen');
              sheet.current?.dismiss();
              linkAccount();
            }}
          />
        </Stack>
      </CustomBottomSheet>
    </>
  );
}
