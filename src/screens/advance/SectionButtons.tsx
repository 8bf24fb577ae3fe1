import { CustomButton } from '../../components/button/CustomButton';
import { Stack } from '../../components/ui/Stack';
import { ProcessFlow } from '../../constants/enums';
import type { CheatSheetSection } from '../../operations/advanceResponses';
import type { UserDetail } from '../../operations/user';
import { openLink } from '../../services/openLink';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { report } from '../../telemetry/events';

const { nav } = services;

interface ButtonsProps {
  section: CheatSheetSection;
  done: boolean;
}

/** After the bank is linked, this flow requests a new decision. Going back returns to the card. */
const linkBank = () =>
  nav.push('PostAuth', {
    screen: 'LinkBankAccount',
    params: { flow: ProcessFlow.BRELLA, isAutoPlaid: true },
  });

function reportClick(action: `(KA) ${string}`, { section, done }: ButtonsProps) {
  const additionalData = { type: done ? 'done' : 'todo', cardName: section.title };
  report('clicked', action, additionalData);
}

/** Two buttons share a row if their labels fit. */
const besideOrBelow = { flexGrow: 1, flexBasis: 135 };

export function FigureButtons(props: ButtonsProps) {
  const { id } = props.section;
  if (id === 'linkAccountsWithIncome' || id === 'linkAccountsWithBills') {
    return (
      <CustomButton
        label="Add another bank account"
        mt="s4"
        px="s3"
        onPress={() => {
          reportClick('(KA) Clicked CTA on Cheat sheet', props);
          linkBank();
        }}
      />
    );
  }
  if (id !== 'accountHistory' || props.done) return null;
  return (
    <Stack row wrap gap="s3" mt="s4">
      <CustomButton
        outline
        label="Add account"
        outlineColor="grey40"
        px="s3"
        style={besideOrBelow}
        onPress={() => {
          reportClick('(KA) Clicked Add account on Cheat sheet', props);
          linkBank();
        }}
      />
      <CustomButton
        outline
        label="View history"
        outlineColor="grey40"
        px="s3"
        style={besideOrBelow}
        onPress={() => {
          reportClick('(KA) Clicked CTA on Cheat sheet', props);
          nav.push('PostAuth', { screen: 'Transactions', params: { enablePagination: true } });
        }}
      />
    </Stack>
  );
}

const labels = new Map([
  ['incomeLevel', 'View available jobs'],
  ['incomeGaps', 'View available jobs'],
  ['insufficientIncome', 'View available jobs'],
  ['fluctuatingIncome', 'View available jobs'],
  ['reduceExpense', 'Review budget'],
  ['reduceBills', 'Review budget'],
  ['monthlyOverdraftFees', 'View budget'],
  ['monthlyInsufficientFundsFees', 'View budget'],
]);

function openBudget(user?: Partial<UserDetail> | null) {
  report('clicked', '(KA) Clicked View Budget on Reduce expenses');
  if (!user?.carouselsExplored?.pfm) return nav.push('PostAuth', { screen: 'PFMCarousel' });
  if (user.pfmDetails?.isOnboarded) return nav.push('PostAuth', { screen: 'PfmHome' });
  stores.global.setFlow(ProcessFlow.NEW_PFM);
  nav.push('PostAuth', { screen: 'PFMOnboarding' });
}

/** Only for cards that aren't done yet. */
export function RenderCheatsheetCardCTA({ section: { id, link } }: Pick<ButtonsProps, 'section'>) {
  const label = labels.get(id);
  if (!label) return null;
  const openJobs = () => link && openLink(link);
  return (
    <CustomButton
      label={label}
      mt="s4"
      onPress={label === 'View available jobs' ? openJobs : () => openBudget(stores.user.detail)}
    />
  );
}
