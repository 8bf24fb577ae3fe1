import { CustomButton } from '../../components/button/CustomButton';
import { LoadFailed, type LoadFailedProps } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { isEntitled } from '../../domains/plans/isEntitled';
import { refusalIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';

/** Another try brings nothing to whoever has no plan. */
function PlanNeeded({ message }: { message: string }) {
  const { nav } = useServices();
  return (
    <Stack center gap="s4" p="s6" style={{ flexGrow: 1 }}>
      <Text role="alert" color="secondary" align="center">
        {message}
      </Text>
      <CustomButton
        size="small"
        height={44}
        label="Choose Plan"
        onPress={() => nav.push('PostAuth', { screen: 'ChoosePlan' })}
      />
    </Stack>
  );
}

/** Takes the place of what is watched, where it couldn't be loaded. */
export function ProtectionFailed(props: LoadFailedProps) {
  const refusal = refusalIn(props.error);
  if (refusal && !props.compact && !isEntitled()) return <PlanNeeded message={refusal} />;
  return <LoadFailed {...props} />;
}
