import { observer } from 'mobx-react-lite';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { Text } from '../../components/ui/Text';
import { useReported } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';
import { report } from '../../telemetry/events';

/**
 * Reminds users to give their consent on the partner's page. Without it the app can't show the status of their return.
 */
export const TaxConsent = observer(function TaxConsent() {
  const { nav } = useServices();
  const { taxFlow } = useStores().global;
  useReported('clicked', '(KA) Opened Consent Reminder Screen', { taxFlow });
  const example = taxFlow === 'CLASSIC' ? 'consent_classic' : 'consent_modern';
  return (
    <FormPage
      title="One last thing"
      buttonLabel="Continue"
      onSubmit={() => {
        report('clicked', '(KA) Clicked Continue on Consent Reminder Screen');
        nav.push('PostAuth', { screen: 'ColumnTax' });
      }}
    >
      <Text mb="s4">
        Soon you will see a screen like the one below. Please enter your name & click on continue button so we
        can send regular updates about your filing status.
      </Text>
      <CustomImage
        source={pictureAddress(`kivo-app/images/${example}.png`)}
        alt="The partner’s page that asks for your consent"
        contentPosition="top"
        style={{ width: '100%', height: 400 }}
      />
    </FormPage>
  );
});
