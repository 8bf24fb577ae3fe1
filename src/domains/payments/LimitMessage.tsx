import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { openInAppBrowser } from '../../platform/browser';
import type { Refusal } from './checkLimit';

/** The reason why this amount can't be sent now. After a limit, a link to the help center follows. */
export const LimitMessage = ({ refusal }: { refusal?: Refusal }) =>
  refusal ? (
    <Text role="alert" preset="small" color="red20" align="center" my="s2">
      {refusal.message}
      {refusal.isLimit && (
        <>
          {' '}
          <Text role="link" underline onPress={() => openInAppBrowser(config.helpCenter)}>
            {config.helpCenter}
          </Text>
        </>
      )}
    </Text>
  ) : null;
