import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { BackButton } from '../../components/layout/BackButton';
import { Container } from '../../components/layout/Container';
import { HeaderRight } from '../../components/layout/HeaderRight';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Box } from '../../components/skeleton/Box';
import { BankAccountItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { usePrimaryBankAccount } from '../../domains/banks/usePrimaryBankAccount';
import { planId } from '../../domains/plans/planOf';
import { useUserData } from '../../domains/user/useUserData';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { qualificationPaymentActions } from './qualificationPaymentActions';
import { mayAccessFunds } from './qualified';
import { UnlockedAmount } from './UnlockedAmount';
import { useAccessFunds } from './useAccessFunds';

/** Explains the cash advance to users who have just unlocked it. */
export default function Qualification() {
  const { nav } = useServices();
  const { data: user, hasFailed, reload } = useUserData();
  const { primaryBankAccountDetails: account } = usePrimaryBankAccount();
  const { accessFunds, isOpening } = useAccessFunds();
  const amount = user?.unlockedLoanAmount ?? 0;
  const allowedAmount = user?.accessibleAmountTillDebitCardVerification;

  useEffect(() => {
    if (amount) opened('(KA) Opened Qualification Screen', { qualifiedAmount: amount });
  }, [amount]);

  function openNext() {
    clicked('(KA) Clicked Continue');
    const hasAdvance = stores.user.fundsSummary?.brellaEnabled;
    const plan = planId(user?.subscriptionPlan);
    if (mayAccessFunds({ flow: stores.global.flow, plan, amount, hasAdvance })) return accessFunds();
    nav.push('PostAuth', { screen: 'ChoosePlan' });
  }

  return (
    <LayoutWrapper withSafeView background="#9283CA">
      <ScrollView
        tabIndex={0}
        showsVerticalScrollIndicator={false}
        style={{ flex: 1 }}
        contentContainerStyle={{ flexGrow: 1, backgroundColor: 'white' }}
      >
        <Stack background="#9283CA">
          <Stack center height={screenWidth * 0.9}>
            <CustomImage
              source={pictureAddress('kivo-app/images/confetti-bg.png')}
              style={{ position: 'absolute', width: '100%', height: '100%' }}
            />
            {!!amount && <UnlockedAmount amount={amount} dollarSize={64} size={amount > 999 ? 96 : 128} />}
          </Stack>
          <Stack row align="center" justify="between" pin="top" height={72}>
            <BackButton isKivoCarousel iconBackgroundColor="white" color="black" />
            <Text role="heading" preset="h3" color="white" shrink numberOfLines={1}>
              You’ve unlocked
            </Text>
            <HeaderRight isKivoCarousel iconBackgroundColor="white" />
          </Stack>
        </Stack>
        <Container>
          {!user && hasFailed && <LoadFailed onRetry={reload} />}
          {!user && !hasFailed && (
            <Stack py="s4">
              <Box height={100} marginBottom={20} />
              <BankAccountItemDimmer />
              <BankAccountItemDimmer />
              <BankAccountItemDimmer />
            </Stack>
          )}
          {!!user && (
            <Stack py="s4">
              <Text role="heading" preset="h2" mt="s2">
                How does this work?
              </Text>
              {qualificationPaymentActions({ allowedAmount, account }).map(
                ({ id, title, subTitle, iconUri }) => (
                  <FeatureListItem
                    key={id}
                    iconUri={iconUri}
                    iconSize={40}
                    title={title}
                    allowTitleWrap
                    subtitle={subTitle}
                    maxSubTitleLines={6}
                    maxContentWidth="100%"
                    lastItem
                  />
                ),
              )}
            </Stack>
          )}
        </Container>
      </ScrollView>
      {!!user && (
        <StickyFooter noBorder>
          <CustomButton label="Continue" loading={isOpening} onPress={openNext} />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
