import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { CountdownButton } from './CountdownButton';

export const ResendCode = ({ canResend, onPress }: { canResend: boolean; onPress: () => unknown }) => (
  <Stack mt="s3" style={{ alignSelf: 'flex-start' }}>
    {canResend ? (
      <Press onPress={onPress} py="s3">
        <Text preset="small bold">Resend code</Text>
      </Press>
    ) : (
      <CountdownButton />
    )}
  </Stack>
);
