import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { AmountField } from '../../components/ui/AmountField';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { checkLimit, type Refusal } from '../../domains/payments/checkLimit';
import { LimitMessage } from '../../domains/payments/LimitMessage';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { clicked, entered } from '../../telemetry/events';
import { toCents } from '../../utils/money';
import type { NewContact } from './NewContactName';
import { PayGate } from './PayGate';
import { PaymentRunning } from './PaymentRunning';
import { useAmountToSend } from './useAmountToSend';

declare module '../../constants/routes' {
  interface ScreenParams {
    EnterAmountSendMoney: { contact: NewContact };
  }
}

const paymentTo = ({ displayName, destination }: Partial<NewContact> = {}): SendMoneyParams => ({
  receiverMode: 'CONTACT',
  contactInfo: { displayName, givenName: displayName },
  selectedDestinationPhone: destination?.phone,
});

/** Asks for the amount first. If the recipient isn't known yet, the contacts come next. */
function EnterAmount() {
  const { nav } = useServices();
  const { contact } = useParams<'EnterAmountSendMoney'>();
  const { amount, setAmount, openPaymentModes, isBusy, isMoving, problem, notice, sheets } = useAmountToSend(
    paymentTo(contact),
  );
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [refusal, setRefusal] = useState<Refusal>();
  useOpened('(KA) Send & Receive Opened Enter Amount Screen');

  async function check() {
    clicked('(KA) Send & Receive Clicked Continue on Enter Amount Screen', undefined, { iterable: true });
    if (!contact?.destination?.phone)
      return nav.push('PostAuth', { screen: 'SendTo', params: { totalAmountToBeSent: amount } });
    const refused = await checkLimit(fetch, 'SEND', toCents(amount));
    setRefusal(refused);
    if (refused) return;
    later(openPaymentModes);
  }
  function type(text: string) {
    if (problem) setRefusal(undefined);
    setAmount(text);
  }

  return (
    <>
      {isBusy ? (
        <PaymentRunning />
      ) : (
        <FormPage
          title="Enter amount"
          footer={
            <>
              <ErrorMessage message={notice} />
              {!!problem && (
                <Text role="alert" preset="small" color="red20" align="center">
                  {problem}
                </Text>
              )}
              <LimitMessage refusal={refusal} />
            </>
          }
          buttonLabel="Continue"
          isLoading={isMoving}
          disabled={!amount || !!problem}
          onSubmit={check}
        >
          <Stack mt="s10">
            <AmountField
              value={amount}
              onChange={type}
              autoFocus={!amount}
              onFocus={() => clicked('(KA) Send & Receive Clicked Enter Amount on Enter Amount Screen')}
              onBlur={() =>
                amount &&
                entered(
                  '(KA) Send & Receive Entered Amount on Enter Amount Screen',
                  { amount },
                  { iterable: true },
                )
              }
            />
          </Stack>
        </FormPage>
      )}
      {sheets}
    </>
  );
}

export default function EnterAmountSendMoney() {
  return (
    <PayGate title="Enter amount">
      <EnterAmount />
    </PayGate>
  );
}
