import { useEffect, useState } from 'react';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { TextTabs } from '../../components/tabs/TextTabs';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import type { DebtAnalysis as Debts } from '../../operations/creditResponses';
import { clicked, opened } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { formatCamelCaseToTitleText } from '../../utils/texts';
import { DebtDetails } from './DebtDetails';
import { DebtToIncome } from './DebtToIncome';
import { debtTitle } from './debts';
import { numberOf } from './figures';
import { useCreditPart } from './useCreditPart';

const Tile = ({ title, amount, background }: { title: string; amount: number; background: Color }) => (
  <Stack fill p="s4" radius="br40" background={background}>
    <Text preset="small" color="secondary">
      {title}
    </Text>
    <Text preset="h3" mt="s1" numberOfLines={1} adjustsFontSizeToFit>
      {inDollars(amount)}
    </Text>
  </Stack>
);

function Categories({ data = {} }: { data?: Debts['categoryData'] }) {
  const keys = Object.keys(data);
  const [chosen, setChosen] = useState(0);
  // A new report can have other categories.
  useEffect(() => setChosen(0), [data]);
  const key = keys[chosen] ?? keys[0];
  if (!key) return null;
  return (
    <>
      <TextTabs
        labels={keys.map(formatCamelCaseToTitleText)}
        current={chosen}
        onChange={(index) => {
          clicked(`(KA) Clicked on ${keys[index]}`);
          setChosen(index);
        }}
      />
      <Container>
        {/* The key resets the list, so that each category opens with its first creditor. */}
        <DebtDetails key={key} type={debtTitle(key)} data={data[key]} />
      </Container>
    </>
  );
}

export function DebtAnalysis() {
  const { part, fallback } = useCreditPart('debtAnalysis');
  const { totalOpenBalance, monthlyDebtPayments } = part ?? {};

  useEffect(() => {
    const data = { totalOpenBalance, monthlyDebtPayment: monthlyDebtPayments };
    if (part) opened('(KA) Opened Debt analysis', data);
  }, [part]);

  return (
    <LayoutWrapper title="Debt Analysis" withSafeView withScroll>
      <PageHeading
        title="Debt Analysis"
        subTitle="Lenders like to see a debt-to-income ratio below 36%, with no more than 28% of it going towards your mortgage. For a mortgage, 43% is usually the highest ratio that they accept."
      />
      {fallback ?? (
        <Stack pb="s8">
          <Container>
            <Stack row gap="s3">
              <Tile title="Total open balance" amount={numberOf(totalOpenBalance)} background="#E8FFF0" />
              <Tile
                title="Monthly debt payments"
                amount={numberOf(monthlyDebtPayments)}
                background="yellow80"
              />
            </Stack>
            <DebtToIncome monthlyDebt={numberOf(monthlyDebtPayments)} />
            <Text preset="h3" role="heading" mt="s8" mb="s2">
              Debt Details
            </Text>
          </Container>
          <Categories data={part?.categoryData} />
        </Stack>
      )}
    </LayoutWrapper>
  );
}
