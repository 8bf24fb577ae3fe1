import { useEffect, useState } from 'react';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { NotBuilt } from '../../components/layout/NotBuilt';
import { FeedbackState } from '../../components/result/FeedbackState';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { ProcessFlow } from '../../constants/enums';
import { openPlaid } from '../../domains/banks/openPlaid';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useParams } from '../../hooks/useParams';
import { getPreLinkTokenQuery, preLinkAccountMutation } from '../../operations/banks';
import { appPlatform, getUniqueId } from '../../platform/device';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { sleep } from '../../utils/records';

interface LinkBankAccountParams {
  flow: ProcessFlow;
  /** Goes straight to the bank. */
  isAutoPlaid: boolean;
  /** The account is remembered by the phone, for somebody who isn't let in yet. */
  isPreLink: boolean;
}

/** Time in which the bank's own page closes. */
const SETTLE_MS = 3000;

function PreLink() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const [hasFailed, setHasFailed] = useState(false);

  async function preLinkBank() {
    setHasFailed(false);
    const deviceUid = await getUniqueId();
    const input = { platform: appPlatform, deviceUid };
    const answer = await fetch(getPreLinkTokenQuery, { variables: { input } });
    const token = answer && !answer.isError ? answer.data?.getPreLinkToken?.linkToken : undefined;
    if (!token) return setHasFailed(true);
    try {
      const account = await openPlaid(token);
      if (!account) return nav.pop();
      await sleep(SETTLE_MS);
      opened('(KA) Opened Plaid Success Screen');
      const saved = await fetch(preLinkAccountMutation, { variables: { input: { deviceUid, ...account } } });
      if (!saved || saved.isError) return setHasFailed(true);
      nav.push('PreAuth', { screen: 'WaitListFirstStepKivo' });
    } catch (error) {
      const action = '(KA) Returned Plaid error';
      PushEvent({ category: 'returned', action, label: action, additionalData: { error } });
      setHasFailed(true);
    }
  }
  useEffect(() => {
    preLinkBank();
  }, []);

  if (hasFailed) {
    return (
      <FeedbackState
        pageTitle=" "
        imageURL="kivo-app/images/plaid-link-error.png"
        imageSize={{ width: 126, height: 133.2 }}
        title="We couldn’t link your account"
        info="Please check your internet connection and try again."
        buttonLabel="Try again"
        onButtonPress={preLinkBank}
      />
    );
  }
  return (
    <Stack fill center background="white" gap="s6" p="s6">
      <CustomActivityIndicator size={100} />
      <Text color="secondary" role="status">
        Connecting to your bank
      </Text>
    </Stack>
  );
}

export default function LinkBankAccount() {
  const { flow, isAutoPlaid, isPreLink } = useParams<LinkBankAccountParams>();
  useEffect(() => {
    if (flow) stores.global.setFlow(flow);
  }, []);
  return isAutoPlaid && isPreLink ? <PreLink /> : <NotBuilt />;
}
