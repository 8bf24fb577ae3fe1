import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import type { Limits } from './useLimits';

interface LimitPageProps {
  limits: Limits;
  title: string;
  subTitle: string;
  buttonLabel: string;
  isButtonOff?: boolean;
  onSubmit: () => unknown;
  children: ReactNode;
}

/** The layout of `ManageIncome` and `ManageSpends`. The button appears when the budget has loaded. */
export const LimitPage = ({ limits, title, subTitle, children, ...button }: LimitPageProps) => (
  <LayoutWrapper title={title} withSafeView withKeyboardAvoidingView>
    <ScrollView
      tabIndex={0}
      style={{ flex: 1 }}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    >
      <PageHeading title={title} subTitle={subTitle} />
      {limits.hasFailed ? (
        <LoadFailed message="Your budget didn’t load." onRetry={limits.reload} />
      ) : (
        <Container>{children}</Container>
      )}
    </ScrollView>
    {!!limits.record && !limits.isEditingAll && (
      <StickyFooter>
        <CustomButton
          label={button.buttonLabel}
          disabled={button.isButtonOff}
          loading={limits.isSaving}
          onPress={button.onSubmit}
        />
      </StickyFooter>
    )}
  </LayoutWrapper>
);
