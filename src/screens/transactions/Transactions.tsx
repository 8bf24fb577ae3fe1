/*
 * Reads the route's params and shows the transactions list under a title. The layout scrolls only
 * if pagination is off, and missing params count as false.
 */
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { useReported } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { TransactionsList } from './TransactionsList';

interface TransactionsParams {
  enablePagination: boolean;
  onlyKivoSelected: boolean;
}

/**
 * Merges this screen's params into the shared `ScreenParams`, so that the route name and its
 * params are checked by type.
 */
declare module '../../constants/routes' {
  interface ScreenParams {
    Transactions: TransactionsParams;
  }
}

export default function Transactions() {
  const { enablePagination, onlyKivoSelected } = useParams<'Transactions'>();
  useReported('opened', '(KA) Opened View Transactions Screen');
  return (
    <LayoutWrapper title="Transactions" withSafeView withScroll={!enablePagination}>
      <TransactionsList enablePagination={!!enablePagination} onlyKivoSelected={!!onlyKivoSelected} />
    </LayoutWrapper>
  );
}
