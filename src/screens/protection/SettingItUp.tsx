import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { ProgressBar } from '../../components/ui/ProgressBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { DocumentChecker } from './DocumentChecker';
import { IDPSettingUpDimmer } from './dimmers';
import { SetUpPage } from './SetUpPage';
import { useSettingUp } from './useSettingUp';

/** The first step of the set-up: registers the data in the user's profile for monitoring. */
export function SettingItUp() {
  const { item, isLoading, percent } = useSettingUp();
  useOpened('(KA) Opened Setting it up Protect Screen');
  return (
    <SetUpPage
      title="Setting it up"
      color="#DD8EC6"
      picture="settingitup.png"
      footer={
        !isLoading && (
          <StickyFooter noBorder>
            <Stack row justify="between" mb="s2">
              <Text preset="body medium">Completion</Text>
              <Text preset="body medium">{percent}%</Text>
            </Stack>
            <ProgressBar label="Completion" progress={percent} height={3} />
          </StickyFooter>
        )
      }
    >
      <PageHeading
        title="Setting it up"
        subtitleSmall
        subTitle="Once finished, your data will be monitored & you will be alerted instantly if anyone has tried to steal your data"
      />
      {isLoading ? <IDPSettingUpDimmer /> : <DocumentChecker item={item} />}
    </SetUpPage>
  );
}
