import { useEffect } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { useParams } from '../../hooks/useParams';
import { PushEvent } from '../../telemetry/PushEvent';
import { TransactionsList } from './TransactionsList';

interface TransactionsParams {
  enablePagination: boolean;
  onlyKivoSelected: boolean;
}

export default function Transactions() {
  const { enablePagination, onlyKivoSelected } = useParams<TransactionsParams>();
  useEffect(() => PushEvent({ category: 'opened', action: '(KA) Opened View Transactions Screen' }), []);
  return (
    <LayoutWrapper title="Transactions" withSafeView withScroll={!enablePagination}>
      <TransactionsList enablePagination={!!enablePagination} onlyKivoSelected={!!onlyKivoSelected} />
    </LayoutWrapper>
  );
}
