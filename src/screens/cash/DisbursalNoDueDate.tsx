import { RenderIcon } from '../../components/image/RenderIcon';
import { FormPage } from '../../components/layout/FormPage';
import { useResult } from '../../components/toast/useResult';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { PaymentMethod } from '../../constants/enums';
import { createWithdrawalRequest } from '../../domains/wallet/createWithdrawalRequest';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useParams } from '../../hooks/useParams';
import { openInAppBrowser } from '../../platform/browser';
import { useServices } from '../../services/useServices';
import { inDollars, isAmountText, toCents } from '../../utils/money';
import { noDueDateList } from './noDueDateList';
import { isLimit, showLimit } from './withdrawalLimit';

interface DisbursalNoDueDateParams {
  destinationAccountId: string;
  /** In dollars, as a text such as "25.50". */
  amount: string;
  instantTransfer: boolean;
  paymentMethod: PaymentMethod;
  /** The destination, for the message after the withdrawal. */
  bankName: string;
  bankMask: string;
  cardLastFour: string;
  cardMask: string;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    DisbursalNoDueDate: DisbursalNoDueDateParams;
  }
}

const FAQ = '/support/solutions/articles/84000364998-what-kind-of-cash-we-deduct-for-refilling-your-varn-';

export function successMessage(params: Partial<DisbursalNoDueDateParams>): string {
  const { amount, paymentMethod, bankName = '', bankMask = '', cardLastFour, cardMask = '' } = params;
  const credited = `${inDollars(amount)} has been credited to your`;
  return paymentMethod === PaymentMethod.BANK_TRANSFER
    ? `${credited} Checking Account **${bankMask} and will be reflected within 3-5 business days.`
    : `${credited} ${bankName} ${cardLastFour ?? cardMask}.`;
}

const Tile = ({ icon, title, isLink }: (typeof noDueDateList)[number]) => (
  <Press
    role={isLink ? 'link' : 'none'}
    disabled={!isLink}
    onPress={() => openInAppBrowser(new URL(FAQ, config.helpCenter).href)}
    width="33.33%"
    height={102}
    center
    gap="s2"
  >
    <RenderIcon url={icon} size={32} />
    <Text preset="small" align="center" underline={isLink}>
      {title}
    </Text>
  </Press>
);

/** Confirms an advance that is paid back from the next money that arrives in a linked account. */
export default function DisbursalNoDueDate() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const showResult = useResult();
  const { move, isMoving, notice } = useMoneyMovement();
  const params = useParams<'DisbursalNoDueDate'>();
  const { amount = '', destinationAccountId, instantTransfer, paymentMethod } = params;

  async function withdraw() {
    const request = { amount, destinationAccountId, instantTransfer, paymentMethod };
    const outcome = await move({
      lock: 'withdrawal',
      send: () => createWithdrawalRequest(fetch, request),
    });
    if (outcome.kind === 'done') {
      const message = successMessage(params);
      const success = { screen: 'DisbursalSuccess', params: { successMessage: message } } as const;
      showResult(() => nav.replace('PostAuth', success), { type: 'success', message });
    }
    if (outcome.kind !== 'refused') return;
    const { code, message } = outcome;
    const errorScreen = { screen: 'SomethingWrong' } as const;
    showResult(
      () =>
        isLimit(code) ? showLimit(code) : nav.push('Loose', { screen: 'Feedbacks', params: errorScreen }),
      { type: 'error', message },
    );
  }

  return (
    <FormPage
      title="No due date"
      subTitle="Funds will automatically get deducted at the first arrival of cash into your linked account(s)."
      footer={notice && <ErrorMessage message={notice} />}
      buttonLabel={isAmountText(amount) && toCents(amount) ? `Withdraw ${inDollars(amount)}` : undefined}
      isLoading={isMoving}
      onSubmit={withdraw}
    >
      <Text preset="heading" role="heading">
        What does first arrival of cash refer to?
      </Text>
      <Text preset="small" color="secondary" mt="s2" mb="s4">
        It could be any transaction that comes to your linked account after you receive the funds for
        emergencies.
      </Text>
      <Stack row wrap>
        {noDueDateList.map((tile) => (
          <Tile key={tile.title} {...tile} />
        ))}
      </Stack>
    </FormPage>
  );
}
