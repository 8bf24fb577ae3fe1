import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import type { ScreenOf } from '../../constants/routes';
import { textStyle } from '../../constants/tokens';
import { useDosh } from '../../domains/rewards/useDosh';
import { useOpened } from '../../hooks/useOpened';
import { openRewards } from '../../platform/rewardsView';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

interface Entry {
  title: string;
  icon: string;
  event: `(KA) ${string}`;
  /** Without a screen, the entry opens the rewards of the cashback partner. */
  screen?: ScreenOf<'PostAuth'>;
}

const entries: Entry[] = [
  {
    title: 'Linked Accounts',
    icon: 'icons/LinkedAccounts',
    event: '(KA) Clicked Bank account & Cards on Profile settings',
    screen: 'BankAccountsAndCards',
  },
  {
    title: 'Notifications',
    icon: 'icons/budgetFrame.png',
    event: '(KA) Clicked Notifications on Settings Screen',
    screen: 'BudgetSettings',
  },
  {
    title: 'Cashbacks',
    icon: 'icons/cashBackIcon.png',
    event: '(KA) Clicked Cashbacks on Settings Screen',
  },
  {
    title: 'Data Protection',
    icon: 'icons/dataProtection.png',
    event: '(KA) Clicked Data protection on Setting Screen',
    screen: 'ProtectDataSettings',
  },
  {
    title: 'Login & Security',
    icon: 'icons/securityIcon.png',
    event: '(KA) Clicked Security & control on Setting Screen',
    screen: 'SecuritySettings',
  },
];

export default function SettingsScreen() {
  useOpened('(KA) Opened Profile Settings Screen');
  const { nav } = useServices();
  const { doshJWTToken } = useDosh();

  function open({ event, screen }: Entry) {
    clicked(event);
    if (screen) nav.push('PostAuth', { screen });
    else openRewards(doshJWTToken);
  }

  return (
    <LayoutWrapper title="Settings" withSafeView withScroll>
      <PageHeading title="Settings" />
      <Container>
        {entries.map((entry) => (
          <FeatureListItem
            key={entry.title}
            title={entry.title}
            titleStyle={textStyle('body')}
            iconUri={entry.icon}
            iconSize={24}
            backgroundColor="white"
            lastItem={entry === entries.at(-1)}
            onPress={() => open(entry)}
          />
        ))}
      </Container>
    </LayoutWrapper>
  );
}
