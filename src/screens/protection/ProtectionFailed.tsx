import type { GraphQLFailure } from '../../api/graphQLFetcher';
import { CustomButton } from '../../components/button/CustomButton';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { isEntitled } from '../../domains/plans/isEntitled';
import { refusalIn } from '../../services/problemIn';
import { services } from '../../services/services';

interface ProtectionFailedProps {
  /** What didn't load, unless the backend says why. */
  message: string;
  error?: GraphQLFailure;
  onRetry: () => unknown;
  compact?: boolean;
}

/** Another try brings nothing to whoever has no plan. */
const PlanNeeded = ({ message }: { message: string }) => (
  <Stack center gap="s4" p="s6" style={{ flexGrow: 1 }}>
    <Text role="alert" color="secondary" align="center">
      {message}
    </Text>
    <CustomButton
      size="small"
      height={44}
      label="Choose Plan"
      onPress={() => services.nav.push('PostAuth', { screen: 'ChoosePlan' })}
    />
  </Stack>
);

/** Takes the place of what is watched, where it couldn't be loaded. */
export function ProtectionFailed({ message, error, ...props }: ProtectionFailedProps) {
  const refusal = refusalIn(error);
  if (refusal && !props.compact && !isEntitled()) return <PlanNeeded message={refusal} />;
  return <LoadFailed {...props} message={refusal ?? message} />;
}
