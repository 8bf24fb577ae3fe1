import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { clearSharedResponses } from '../../api/sharedResponses';
import { hasJustTipped } from '../../domains/tax/tips';
import type { TaxData } from '../../domains/tax/useTax';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useInFront } from '../../hooks/useInFront';
import { useLater } from '../../hooks/useLater';
import { addColumnTaxEventMutation, updateTaxUserDataMutation } from '../../operations/tax';
import type { PageMessage } from '../../platform/webView/types';
import { goHome } from '../../services/goHome';
import { openLink } from '../../services/openLink';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { report } from '../../telemetry/events';
import { readFilingPage, readMessage, withoutSecrets } from './filingPage';

/** What follows from the partner's page: hand it each address and each message. `taxData` is as the page opened. */
export function useFiling({ taxInfo, taxReturn }: TaxData) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const isInFront = useInFront();
  const opened = taxInfo?.user_url ?? '';
  /** Pages report the same thing several times. */
  const seen = useRef({ isFiled: false, isClassic: false, isLeading: false }).current;
  useFocusEffect(
    useCallback(() => {
      seen.isLeading = false;
    }, []),
  );

  // Nobody waits for these calls. An expired token mustn't sign the user out in the middle of their return.
  function tell(eventName: string, eventData: object) {
    const input = { eventName, eventData, uniqueIdentifier: stores.user.detail?.userId };
    void fetch(addColumnTaxEventMutation, { variables: { input }, keepsSession: true });
  }
  function keep(jurisdictionOverrideData: object) {
    const input = { jurisdictionOverrideData };
    void fetch(updateTaxUserDataMutation, { variables: { input }, keepsSession: true });
  }

  /** Once until the person is back. */
  function lead(move: () => void) {
    if (seen.isLeading) return;
    seen.isLeading = true;
    later(() => {
      // A move that waited for the person begins as they come back.
      seen.isLeading = true;
      move();
    });
  }
  function goOn() {
    const hasTipped = !!taxInfo?.paymentStatus && Number(taxInfo.tipAmount) > 0;
    if (hasTipped || hasJustTipped(stores.user.detail?.userId))
      nav.push('PostAuth', { screen: 'SpreadTheLove' });
    else nav.push('PostAuth', { screen: 'TaxCongratulations' });
  }
  function complete(columnFlow: 'modern' | 'classic') {
    if (seen.isFiled) return;
    seen.isFiled = true;
    report('submitted', '(KA) Tax Filing Completed', { columnFlow });
    keep({ taxFilingStatus: 'COMPLETED' });
    // A boost may have come with it, which balances that are still on their way don't know.
    clearSharedResponses();
    lead(goOn);
  }
  function close() {
    if (seen.isLeading) return;
    report('submitted', '(KA) Column Exit');
    const wasFiled =
      taxInfo?.jurisdictionOverrideData?.taxFilingStatus === 'COMPLETED' || taxReturn?.status === 'SUBMITTED';
    lead(seen.isFiled || wasFiled ? goOn : goHome);
  }

  function onMessage({ text, origin }: PageMessage) {
    const message = readFilingPage(origin, opened) && readMessage(text);
    if (!message) return;
    tell(message.name ?? '', message);
    if (message.name === 'column-on-close') close();
    const event = message.name === 'column-on-user-event' && message.userEvent?.name;
    if (event === 'signed_and_ready') complete('modern');
  }

  function onMoved(address: string) {
    tell(`CLASSIC_URL_${withoutSecrets(address)}`, {});
    const page = readFilingPage(address, opened);
    if (!page) return;
    if (page.isClassic && !seen.isClassic) {
      seen.isClassic = true;
      report('selected', '(KA) Switched to classic flow', { columnFlow: 'classic' });
      stores.global.setTaxFlow('CLASSIC');
      keep({ columnFlow: 'classic' });
    }
    if (page.isFiled) complete('classic');
    if (page.isLeft) close();
    else if (page.isDocument && isInFront) {
      report('opened', '(KA) Opened PDF in browser');
      openLink(address);
    }
  }

  return { onMessage, onMoved };
}
