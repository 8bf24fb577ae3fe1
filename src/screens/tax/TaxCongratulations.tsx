import { CustomButton } from '../../components/button/CustomButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Text } from '../../components/ui/Text';
import { useUserData } from '../../domains/user/useUserData';
import { useReported } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { report } from '../../telemetry/events';
import { Celebration } from './Celebration';
import { useConfigValue } from './useConfigValue';

export function TaxCongratulations() {
  const { nav } = useServices();
  const { data: user } = useUserData();
  // The token may have expired while the user was filing. `keepsSession` keeps them signed in, so that they see this
  // screen.
  const { value: boosts } = useConfigValue<Record<string, number | undefined>>('TAX_PLAN_FEES', {
    keepsSession: true,
  });
  const isMember = isQualifiedSubscriber(user);
  const boost = isMember && boosts?.[user?.subscriptionPlan ?? ''];
  useReported('clicked', '(KA) Opened Tax Congratulations');
  return (
    <LayoutWrapper title="Tax" withSafeView>
      <Celebration title="Congratulations!" text="You've Completed Your Tax Filing!">
        {!!boost && (
          <Text align="center" mt="s6" style={{ fontSize: 18 }} preset="bold">
            ${boost} cashboost is unlocked
          </Text>
        )}
      </Celebration>
      <StickyFooter noBorder>
        <CustomButton
          label="Continue"
          onPress={() => {
            report('clicked', '(KA) Clicked Continue on Tax Congratulations');
            nav.push('PostAuth', { screen: 'TaxSupportTip', params: { taxFilingStatus: 'COMPLETED' } });
          }}
        />
      </StickyFooter>
    </LayoutWrapper>
  );
}
