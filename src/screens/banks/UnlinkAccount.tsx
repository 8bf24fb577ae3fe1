import { CustomButton } from '../../components/button/CustomButton';
import { FormPage } from '../../components/layout/FormPage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { StepRow } from './StepRow';
import { unlinkBankAccountSteps } from './steps';
import { type Obstacle, type UnlinkAccountParams, useUnlinking } from './useUnlinking';

declare module '../../constants/routes' {
  interface ScreenParams {
    UnlinkAccount: UnlinkAccountParams;
  }
}

const Help = ({ text, label, onPress }: Obstacle) => (
  <Stack align="start" gap="s3">
    <Text preset="small" color="secondary" role="alert">
      {text}
    </Text>
    <CustomButton
      size="small"
      height={44}
      label={label}
      backgroundColor="grey70"
      color="primary"
      onPress={onPress}
    />
  </Stack>
);

/** Unlinks the primary account, which the cash advance depends on, in several steps. */
export default function UnlinkAccount() {
  useOpened('(KA) Opened Unlinking Bank Account');
  const { step, obstacle } = useUnlinking(useParams<'UnlinkAccount'>());
  return (
    <FormPage title="Unlinking account" subTitle="This might take a few moments">
      {unlinkBankAccountSteps.map(({ id, title }, index) => (
        <StepRow
          key={id}
          title={title}
          number={index + 1}
          of={unlinkBankAccountSteps.length}
          current={step}
          isBusy={!obstacle}
        >
          {obstacle && <Help {...obstacle} />}
        </StepRow>
      ))}
    </FormPage>
  );
}
