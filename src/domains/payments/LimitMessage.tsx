import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { openInAppBrowser } from '../../platform/browser';

/** Why this much can't be sent now, and where that is explained. */
export const LimitMessage = ({ message }: { message?: string }) =>
  message ? (
    <Text role="alert" preset="small" color="red20" align="center" my="s2">
      {message}{' '}
      <Text role="link" underline onPress={() => openInAppBrowser(config.helpCenter)}>
        {config.helpCenter}
      </Text>
    </Text>
  ) : null;
