import { CustomButton } from '../../components/button/CustomButton';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';
import type { TaxData } from '../../domains/tax/useTax';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { lookUp } from '../../utils/records';
import { StateMapping } from './StateMapping';
import { getFormattedSubmissionStatus, getJurisdictionStatusColor } from './submissionStatus';

/** All fields are optional, because the card also shows returns that the partner doesn't list yet. */
type Level = Partial<Pick<TaxJurisdiction, 'code' | 'status' | 'amount'>>;

interface ElementProps {
  of: Level;
  small?: boolean;
}

/** Whole dollars, without a sign. */
export const wholeDollars = (amount: number): string => currencyFormatted(amount, false, false, true, 0);

const Status = ({ of, small }: ElementProps) => (
  <Text preset={small ? 'xsmall' : 'small'} color={getJurisdictionStatusColor(of.status)}>
    {getFormattedSubmissionStatus(of.status)}
  </Text>
);

const Amount = ({ of: { amount }, small }: ElementProps) => (
  <Text preset={small ? 'small medium' : 'body medium'} color={(amount ?? 0) < 0 ? '#F45C60' : '#05944F'}>
    {amount ? wholeDollars(amount) : '--'}
  </Text>
);

const AmountType = ({ of: { amount }, small }: ElementProps) => (
  <Text preset={small ? 'xsmall' : 'small'}>{amount ? (amount > 0 ? 'Refund' : 'Owed') : '--'}</Text>
);

const Figures = (props: ElementProps) => (
  <Stack align="end">
    <Amount {...props} />
    <AmountType {...props} />
  </Stack>
);

const line = { borderBottomWidth: 1, borderBottomColor: '#D9D9D9' };

interface LevelsProps {
  federal: Level;
  states: Level[];
  isConsented: boolean;
}

/** For users with returns in two or more states. */
const Rows = ({ federal, states, isConsented }: LevelsProps) => (
  <Stack px="s4">
    <Stack row align="center" gap="s3" py="s4" style={line}>
      <RenderIcon url="icons/Federal_tax.svg" size={32} />
      <Stack fill>
        <Text preset="body medium">Federal tax</Text>
        <Status of={federal} />
      </Stack>
      {isConsented && <Figures of={federal} />}
    </Stack>
    <Stack row gap="s3" pt="s4">
      <RenderIcon url="icons/State_tax.svg" size={32} />
      <Stack fill>
        <Text preset="body medium">State tax</Text>
        {states.map((state, index) => (
          <Stack
            key={state.code}
            row
            align="center"
            justify="between"
            gap="s2"
            py="s3"
            style={index < states.length - 1 && line}
          >
            <Stack shrink>
              <Text preset="small medium">{lookUp(StateMapping, state.code) ?? state.code}</Text>
              <Status of={state} small />
            </Stack>
            {isConsented && <Figures of={state} small />}
          </Stack>
        ))}
      </Stack>
    </Stack>
  </Stack>
);

interface TileProps {
  of: Level;
  hasAmount: boolean;
}

const Tile = ({ of, hasAmount }: TileProps) => (
  <Stack fill align="center" gap="s1" px="s2" py="s4" radius="br40" background="white" shadow="sh10">
    <RenderIcon url={of.code === 'US' ? 'icons/Federal_tax.svg' : 'icons/State_tax.svg'} size={32} />
    <Text preset="body medium" align="center" mt="s2">
      {of.code === 'US' ? 'Federal Tax' : 'State Tax'}
    </Text>
    <Status of={of} />
    {hasAmount && (
      <>
        <Amount of={of} />
        <AmountType of={of} />
      </>
    )}
  </Stack>
);

const isNonZero = (amount?: number | null) => !!amount;

/** The amounts are only known for users who share their returns. */
export function TaxSummaryCard({ taxCompleteData: { taxReturn } }: { taxCompleteData: TaxData }) {
  const { nav } = useServices();
  const { jurisdictions = [], isConsented = false, status } = taxReturn ?? {};
  const federal: Level = jurisdictions.find(({ code }) => code === 'US') ?? { code: 'US' };
  const states = jurisdictions.filter(({ code }) => code !== 'US');
  const [state = {}] = states as Level[];
  const total = !states.length && isConsented ? federal.amount : undefined;
  const hasAmounts = isConsented && !total && (isNonZero(federal.amount) || isNonZero(state.amount));
  const isStarted = status === 'STARTED';

  function openNext() {
    const action = isStarted ? 'Resume tax filing' : 'View More Details';
    report('clicked', `(KA) Clicked ${action} on Tax Banner`);
    nav.push('PostAuth', { screen: isStarted ? 'ColumnTax' : 'TaxReturn' });
  }

  return (
    <Stack>
      {!!total && (
        <Stack align="center" mb="s4">
          <Text preset="semiLarge" style={{ fontSize: 45 }}>
            {wholeDollars(total)}
          </Text>
          <Text>{total > 0 ? 'Total refund' : 'Total owed'}</Text>
        </Stack>
      )}
      <Stack background="#F4F4F4" radius="br50">
        {states.length > 1 ? (
          <Rows federal={federal} states={states} isConsented={isConsented} />
        ) : (
          <Stack row gap="s3" px="s4" py="s8">
            <Tile of={federal} hasAmount={hasAmounts} />
            <Tile of={state} hasAmount={hasAmounts} />
          </Stack>
        )}
        <Stack px="s4" pb="s4" pt="s2">
          <CustomButton label={isStarted ? 'Resume tax filing' : 'View more details'} onPress={openNext} />
        </Stack>
      </Stack>
    </Stack>
  );
}
