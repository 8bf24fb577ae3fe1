import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { openInAppBrowser } from '../../platform/browser';

/** The reason why this amount can't be sent now, with a link to the help center. */
export const LimitMessage = ({ message }: { message?: string }) =>
  message ? (
    <Text role="alert" preset="small" color="red20" align="center" my="s2">
      {message}{' '}
      <Text role="link" underline onPress={() => openInAppBrowser(config.helpCenter)}>
        {config.helpCenter}
      </Text>
    </Text>
  ) : null;
