import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Chip } from '../../components/ui/Chip';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { kivoDeposit, kivoWithdrawal } from '../../operations/wallet';
import { useStores } from '../../stores/useStores';
import { amountIfKnown } from '../../utils/money';

/** How the sandbox has to respond to the next request. */
const endings = {
  Answers: undefined,
  Refuses: { outcome: 'refuse', error: { message: 'Not today.' } },
  'Loses its answer': { outcome: 'lose' },
  'Gateway gives up': { outcome: 'lose', error: { status: 504 } },
} as const;
type Ending = keyof typeof endings;

async function prepare(operation: string, ending: Ending) {
  const next = endings[ending];
  if (!next) return;
  const body = JSON.stringify({ operation, ...next });
  await fetch(`${config.apiUrl}/sandbox/next`, { method: 'POST', body });
}

function Choice<T extends string>(props: { of: readonly T[]; chosen: T; onChoose: (one: T) => void }) {
  return (
    <Stack row wrap gap="s2" mb="s6">
      {props.of.map((one) => (
        <Chip key={one} label={one} selected={one === props.chosen} onPress={() => props.onChoose(one)} />
      ))}
    </Stack>
  );
}

/** For tests: moves money in the sandbox, with each outcome and each kind of lock. */
function MovingMoney() {
  const { settings } = useStores();
  const funds = usePendingDues().fundSummaryResp?.fundsSummary;
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();
  const [ending, setEnding] = useState<Ending>('Answers');
  const [outcome, setOutcome] = useState('');

  async function add() {
    const moved = await move({
      lock: 'none',
      send: async () => {
        await prepare('kivoDeposit', ending);
        return fetch(kivoDeposit, { variables: { input: { amount: 1 } } });
      },
    });
    setOutcome(moved.kind);
  }

  async function withdraw() {
    const account = funds?.withdrawalOptions?.[0]?.banksAccounts?.[0];
    const input = { amountToTransfer: '20', destinationAccountId: account?._id };
    const moved = await move({
      lock: 'withdrawal',
      send: async () => {
        await prepare('kivoWithdrawal', ending);
        return fetch(kivoWithdrawal, { variables: { input } });
      },
    });
    setOutcome(moved.kind === 'refused' ? `refused: ${moved.message}` : moved.kind);
  }

  return (
    <LayoutWrapper title="Moving money" withSafeView withScroll>
      <PageHeading title="Moving money" subTitle={`Balance ${amountIfKnown(funds?.walletBalance)}`} />
      <Container fill>
        <Text preset="small bold" mb="s2">
          The lock
        </Text>
        <Choice
          of={['PIN', 'Phone']}
          chosen={settings.kivoPINEnabled ? 'PIN' : 'Phone'}
          onChoose={(lock) => {
            settings.setKivoPINEnabled(lock === 'PIN');
            settings.setBiometricEnabled(lock === 'Phone');
          }}
        />
        <Text preset="small bold" mb="s2">
          The backend
        </Text>
        <Choice of={Object.keys(endings) as Ending[]} chosen={ending} onChoose={setEnding} />
        <Text testID="outcome">{outcome}</Text>
      </Container>
      <StickyFooter noBorder>
        <ErrorMessage message={notice} />
        <CustomButton label="Add $1" outline loading={isMoving} onPress={add} mb="s3" />
        <CustomButton label="Withdraw $20" loading={isMoving} onPress={withdraw} />
      </StickyFooter>
    </LayoutWrapper>
  );
}

export default observer(MovingMoney);
