import { CustomButton } from '../components/button/CustomButton';
import { Container } from '../components/layout/Container';
import { PageHeading } from '../components/layout/PageHeading';
import { Stack } from '../components/ui/Stack';
import { useSignOut } from '../security/useSignOut';
import { saveAndRestart } from '../stores/persist';
import { clicked } from '../telemetry/events';

/** Shown after a rendering error. The user can only restart the app. */
export function FallbackScreen() {
  const { loading, signOut } = useSignOut();
  async function startAgain() {
    clicked('(KA) Clicked Logout on Kivo error fallback Screen');
    await signOut();
    await saveAndRestart();
  }
  return (
    <Stack fill justify="center" background="white">
      <PageHeading
        background="white"
        title="Oops, Something went wrong!!"
        subTitle="The app ran into a problem and could not continue. We apologise for any inconvenience this has caused! Press the button below to restart the app and sign back in. Please contact us if this issue persists. Back to Sign"
      />
      <Container>
        <CustomButton label="Start again" loading={loading} onPress={startAgain} />
      </Container>
    </Stack>
  );
}
