import { useEffect, useMemo, useRef, useState } from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { noteFirstVisit } from '../../domains/user/isExplored';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { updateMixPanelProp } from '../../identity/userIdentity';
import { getPfmHomeQuery } from '../../operations/budget';
import type { BalanceProjectionTile, BudgetHome } from '../../operations/budgetAnswers';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { formatDateToYYYYMMDD } from '../../utils/dates';
import { lookUp } from '../../utils/records';
import { accountsOf } from './accounts';
import type { Day } from './DaySheet';

const ALL = 'overall';

/** One day as each account will see it: all lists have it at the same place. */
export function dayAt({ balanceProjections = {} }: BudgetHome, account: string, place: number) {
  const lists =
    account === ALL
      ? Object.entries(balanceProjections).flatMap(([key, tiles]) => (key === ALL ? [] : [tiles]))
      : [balanceProjections[account]];
  return lists.flatMap((tiles) => tiles?.[place] ?? []);
}

const pages: Record<string, 0 | 1> = { 'GOING DOWN': 0, 'GOING UP': 1 };

/** The balances of the budget, and the account and the day that the person looks at. */
export function usePfmHome() {
  const { nav } = useServices();
  const refDate = formatDateToYYYYMMDD(new Date());
  const { data, hasFailed, reload } = useGraphQLInFront(getPfmHomeQuery, {
    variables: { input: { refDate } },
  });
  const home = data?.getPfmHome ?? undefined;
  const accounts = useMemo(() => accountsOf(home ?? {}), [home]);
  const [applied, setApplied] = useState(ALL);
  const [day, setDay] = useState<Day>();
  const [cardId, setCardId] = useState<string>();
  const picker = useRef<SheetHandle>(null);
  const daySheet = useRef<SheetHandle>(null);
  const cardSheet = useRef<SheetHandle>(null);

  // An account that was unlinked meanwhile leaves all of them.
  const account = accounts.find(({ id }) => id === applied) ?? accounts[0]!;
  const isOne = account.id !== ALL;
  const total = home?.lastBalanceUpdate?.totalCurrentBalance;

  // A record that lags behind keeps nobody out.
  const isWithoutBank = !!home && accounts.length === 1 && !stores.user.detail?.checkingAccountsLinked;

  useEffect(() => {
    if (!home || isWithoutBank) return;
    updateMixPanelProp('latestAccountBalance', total);
    noteFirstVisit('pfm');
  }, [home]);

  function openPicker() {
    clicked('(KA) Clicked on All bank Accounts on Budget screen');
    opened('(KA) Opened All bank accounts pop up');
    picker.current?.present();
  }

  function openTile(place: number, tile: BalanceProjectionTile) {
    const { title, date, projectedBalance } = tile;
    const cardType = lookUp(pages, title);
    const isPage = cardType !== undefined;
    const about = { nameOfBank: isOne ? account.accountName : undefined, date };
    clicked(`(KA) Clicked on ${title} tile`, { ...about, listingOrder: place + 1 });
    opened(`(KA) Opened on ${title} tile`, { ...about, listingOrder: isPage ? place + 1 : place });
    if (isPage) {
      const params = {
        projectionPageTitle: 'Expected Balance',
        balanceAmount: projectedBalance,
        date,
        cardType,
        sourceId: account.sourceAccountId,
      };
      nav.push('PostAuth', { screen: 'UpcomingTransaction', params });
    } else {
      setDay({ date, projections: dayAt(home ?? {}, account.id, place) });
      daySheet.current?.present();
    }
  }

  function openOverdraft({ primaryCardId }: BalanceProjectionTile) {
    daySheet.current?.dismiss();
    setCardId(primaryCardId);
    cardSheet.current?.present();
  }

  return {
    home: isWithoutBank ? undefined : home,
    /** There is nothing to plan with yet. */
    isWithoutBank,
    hasFailed: !home && (hasFailed || !!data),
    reload,
    balance: isOne ? account.currentBalance : total,
    account: isOne ? account : undefined,
    tiles: home?.balanceProjections?.[account.id],
    openPicker,
    openTile,
    sheets: {
      picker: {
        sheet: picker,
        accounts,
        applied: account.id,
        onApply(id: string) {
          setApplied(id);
          picker.current?.dismiss();
        },
      },
      day: { sheet: daySheet, day, onOverdraftPress: openOverdraft },
      card: { sheet: cardSheet, cardId },
    },
  };
}
