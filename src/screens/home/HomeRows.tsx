import { ProcessFlow } from '../../constants/enums';
import { isExplored } from '../../domains/user/isExplored';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { getExpiryTime } from '../../utils/dates';
import { currencyFormatted } from '../../utils/money';
import { BrellaRow } from './BrellaRow';
import { CampaignRow } from './CampaignRow';
import { CashBackRow } from './CashBackRow';
import { HomeRow } from './HomeRow';
import { KivoBoost } from './KivoBoost';
import { openTax } from './openTax';
import { ownTransactions } from './pages';
import type { HomeData } from './useHome';

const WARNING = 'icons/warning-yellow.png';

export function HomeRows({ home }: { home: HomeData }) {
  const { nav } = useServices();
  const { funds, noOfUserInstitutions, taxStatus, isLoading } = home;
  const boost = funds?.cashboostDetails;
  const isCampaignOn = Date.parse(funds?.halloweenCampaignEndTime ?? '') > Date.now();
  const { walletBalance = 0, flaggedForReview: isHeld } = funds ?? {};
  const dues = funds?.duesData?.amount;

  const taxAction = taxStatus === 'NOT_STARTED' ? 'Start' : 'Resume';

  function openBanks() {
    const action = '(KA) Clicked View on Bank accounts on Kivo home';
    PushEvent({ category: 'clicked', action, label: `(${action}` });
    if (noOfUserInstitutions) return nav.push('PostAuth', { screen: 'BankAccountsAndCards' });
    nav.push('PostAuth', {
      screen: 'LinkBankAccount',
      params: { flow: ProcessFlow.NEW_BANK_ACCOUNT_HOME, isAutoPlaid: true },
    });
  }

  /** Returns a press handler that sends an event and opens a screen. */
  const opener =
    (event: Parameters<typeof clicked>[0], ...page: Parameters<typeof nav.push<'PostAuth'>>) =>
    () => {
      clicked(event);
      nav.push(...page);
    };

  return (
    <>
      {isCampaignOn && <CampaignRow />}
      {(isLoading || !!dues) && (
        <HomeRow
          title="Dues"
          subtitle="Pay your pending dues"
          iconUri="icons/money_xzm2ep"
          isLoading={isLoading}
          actionLabel={currencyFormatted(dues ?? 0)}
          onPress={opener('(KA) Clicked Dues on Kivo Home', 'PostAuth', { screen: 'DuesDetail' })}
        />
      )}
      {walletBalance > 0 && (
        <HomeRow
          title="Kivo balance"
          subtitle={isHeld ? 'Review in Progress' : 'Withdraw & send for free'}
          isSubtitleWithIcon={isHeld}
          subtitleIcon={isHeld ? WARNING : undefined}
          iconUri="icons/kivo"
          actionLabel={isHeld ? 'Review' : currencyFormatted(walletBalance)}
          onPress={opener('(KA) Clicked Kivo balance - Withdraw on Kivo Home', 'PostAuth', ownTransactions)}
        />
      )}
      <BrellaRow home={home} />
      <HomeRow
        title="Car insurance"
        subtitle="Personalised car insurance"
        iconUri="icons/carInsurance"
        iconSize={28}
        actionLabel="Start"
        onPress={opener('(KA) Clicked on Car Insurance on Kivo Home', 'PostAuth', {
          screen: 'CarInsurance',
          params: { flowName: 'Kivo-Home' },
        })}
      />
      {boost?.isCashboostAvailable && (
        <KivoBoost
          firstTime={boost.isNewToCashboost}
          powerplay={boost.isPowerPlayOn}
          expiryTime={boost.powerPlayExpireAt ? getExpiryTime(boost.powerPlayExpireAt) : 0}
          subText={boost.subText}
          showOnBoarding={isExplored('cashboost')}
        />
      )}
      {!!taxStatus && taxStatus !== 'SUBMITTED' && (
        <HomeRow
          title="File taxes for free"
          subtitle="Federal, State, W2 & more"
          iconUri="icons/tax_alerts"
          actionLabel={taxAction}
          onPress={() => {
            clicked(`(KA) Clicked ${taxAction} on File your taxes on Kivo Home`);
            openTax(taxStatus);
          }}
        />
      )}
      {(!!funds?.giftCards?.length || !!funds?.giftCardEnabled) && (
        <HomeRow
          title="Gift cards"
          subtitle="Buy & send gift cards"
          iconUri="icons/rewards"
          actionLabel="View"
          onPress={opener('(KA) Clicked on Gift cards on Kivo Home', 'PostAuth', {
            screen: 'ChooseGiftCard',
          })}
        />
      )}
      <HomeRow
        title="Transactions"
        subtitle="Review transaction history"
        iconUri="icons/transactions_zrksar"
        actionLabel="View"
        onPress={opener('(KA) Clicked View Transactions on Kivo Home', 'PostAuth', {
          screen: 'Transactions',
          params: { enablePagination: true },
        })}
      />
      <CashBackRow funds={funds} />
      <HomeRow
        title="Bank accounts & cards"
        subtitle="Manage your accounts"
        iconUri="icons/bank-v2_tfgqvs"
        actionLabel={noOfUserInstitutions ? 'View' : 'Add'}
        onPress={openBanks}
        lastItem
      />
    </>
  );
}
