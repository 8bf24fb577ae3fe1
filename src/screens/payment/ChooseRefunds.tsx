import { useState } from 'react';
import { RichAccordion } from '../../components/accordion/RichAccordion';
import { FormPage } from '../../components/layout/FormPage';
import { PaymentModeListItem } from '../../components/list/PaymentModeListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { showToast } from '../../components/toast/showToast';
import { useResult } from '../../components/toast/useResult';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Text } from '../../components/ui/Text';
import { cardIcon } from '../../domains/banks/pictures';
import { refundedPage, useRefund } from '../../domains/wallet/useRefund';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { getRefundablePaymentsByCard } from '../../operations/wallet';
import type { WithdrawalOption } from '../../operations/walletResponses';
import { useServices } from '../../services/useServices';
import { clicked, selected } from '../../telemetry/events';
import { formatDateToDDMMMYYYY } from '../../utils/dates';
import { currencyFormatted, formatAmount, inDollars, toCents } from '../../utils/money';
import { SelectRowFeatureList } from './SelectRowFeatureList';

declare module '../../constants/routes' {
  interface ScreenParams {
    ChooseRefunds: { selectedRefund: WithdrawalOption };
  }
}

const DISPUTED = 'disputed';

/** Refunds selected payments to the card that was used for them. */
export default function ChooseRefunds() {
  useOpened('(KA) Opened Choose refunds screen');
  const { nav } = useServices();
  const showResult = useResult();
  const { selectedRefund } = useParams<'ChooseRefunds'>();
  const { fingerprint, title = 'Card', brand } = selectedRefund ?? {};
  const { data, isLoading, hasFailed, reload } = useGraphQL(getRefundablePaymentsByCard, {
    variables: { input: { cardFingerprint: fingerprint } },
  });
  const { refund, isMoving, notice } = useRefund();
  const [ticked, setTicked] = useState<readonly string[]>([]);
  const payments = data?.getRefundablePaymentsByCard ?? [];
  // A payment that has been refunded since it was ticked no longer counts.
  const chosen = ticked.flatMap((id) => payments.find(({ paymentIntentId }) => paymentIntentId === id) ?? []);
  const total = formatAmount(chosen.reduce((cents, { amount }) => cents + toCents(amount), 0) / 100);

  function toggle(id: string) {
    selected('(KA) Selected a transaction on Choose refunds screen');
    setTicked((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  async function submit() {
    const report = () => clicked('(KA) Clicked Continue on Choose refunds screen');
    report();
    const outcome = await refund(
      chosen.map(({ paymentIntentId }) => paymentIntentId),
      fingerprint,
      report,
    );
    if (outcome.kind === 'done') {
      const page = refundedPage(total, title);
      showResult(() => nav.replace('PostAuth', page), { type: 'success', message: page.params.title });
    }
    if (outcome.kind === 'refused') showToast({ type: 'error', message: outcome.message });
    // Some payments may already be refunded: the reloaded list no longer offers them.
    if (outcome.kind === 'refused' || outcome.kind === 'unknown') await reload();
  }

  return (
    <FormPage
      title="Choose Refunds"
      subTitle="Select the transaction for which you want to get refund"
      footer={notice && <ErrorMessage message={notice} />}
      buttonLabel="Continue"
      isLoading={isMoving}
      disabled={!chosen.length}
      onSubmit={submit}
    >
      <RichAccordion title={title} iconUri={cardIcon(brand)} maxContentWidth="100%" hideLineIfExpanded>
        {isLoading && <FeatureListItemDimmer />}
        {hasFailed && !data && <LoadFailed compact onRetry={reload} />}
        {data && !payments.length && <NoRecords height={240} message="There is nothing to refund" />}
        {payments.map(({ paymentIntentId, createdAt, amount, status }, index) => (
          <SelectRowFeatureList
            key={paymentIntentId}
            title={formatDateToDDMMMYYYY(createdAt) ?? ''}
            rightItem={<Text preset="h4">{currencyFormatted(amount)}</Text>}
            status={status}
            checked={ticked.includes(paymentIntentId)}
            disabled={status === DISPUTED || isMoving}
            lastItem={index === payments.length - 1}
            onChange={() => toggle(paymentIntentId)}
          />
        ))}
      </RichAccordion>
      <PaymentModeListItem
        title={`Total refund amount\u00A0:`}
        iconUri="icons/refundAmountIcon.png"
        iconSize={48}
        allowTitleWrap
        maxContentWidth="100%"
        lastItem
        suffixComponent={
          <Text preset="h1" numberOfLines={1} ml="s3">
            {inDollars(total)}
          </Text>
        }
      />
    </FormPage>
  );
}
