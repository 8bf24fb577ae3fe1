import { useEffect, useMemo, useRef, useState } from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { noteFirstVisit } from '../../domains/user/isExplored';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { updateMixPanelProp } from '../../identity/userIdentity';
import { getPfmHomeQuery } from '../../operations/budget';
import type { BalanceProjectionTile, BudgetHome } from '../../operations/budgetResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { formatDateToYYYYMMDD } from '../../utils/dates';
import { lookUp } from '../../utils/records';
import { accountsOf } from './accounts';
import type { Day } from './DaySheet';

const ALL = 'overall';

/** The projections of one day. The lists of all accounts contain the same days in the same order. */
export function dayAt({ balanceProjections = {} }: BudgetHome, account: string, index: number) {
  const lists =
    account === ALL
      ? Object.entries(balanceProjections).flatMap(([key, tiles]) => (key === ALL ? [] : [tiles]))
      : [balanceProjections[account]];
  return lists.flatMap((tiles) => tiles?.[index] ?? []);
}

const cardTypes: Record<string, 0 | 1> = { 'GOING DOWN': 0, 'GOING UP': 1 };

/** The balances of the budget, and the sheets that show other accounts and single days. */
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

  // If the chosen account has been unlinked, all accounts are shown.
  const account = accounts.find(({ id }) => id === applied) ?? accounts[0]!;
  const isOne = account.id !== ALL;
  const total = home?.lastBalanceUpdate?.totalCurrentBalance;

  // The budget and the user's record both have to be without a bank, because either of them can be out of date.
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

  function openTile(index: number, tile: BalanceProjectionTile) {
    const { title, date, projectedBalance } = tile;
    const cardType = lookUp(cardTypes, title);
    const opensScreen = cardType !== undefined;
    const eventDetails = { nameOfBank: isOne ? account.accountName : undefined, date };
    clicked(`(KA) Clicked on ${title} tile`, { ...eventDetails, listingOrder: index + 1 });
    opened(`(KA) Opened on ${title} tile`, {
      ...eventDetails,
      listingOrder: opensScreen ? index + 1 : index,
    });
    if (opensScreen) {
      const params = {
        projectionPageTitle: 'Expected Balance',
        balanceAmount: projectedBalance,
        date,
        cardType,
        sourceId: account.sourceAccountId,
      };
      nav.push('PostAuth', { screen: 'UpcomingTransaction', params });
    } else {
      setDay({ date, projections: dayAt(home ?? {}, account.id, index) });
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
    /** The user has to link a bank first. */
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
