import { StickyFooter } from '../../components/layout/StickyFooter';
import { ErrorMessage } from '../../components/ui/ErrorMessage';

/** Shows the notice of `useMoneyMovement` on a screen that has no button, for example because its data didn't load. */
export const MoneyNoticeFooter = ({ notice }: { notice?: string }) =>
  notice ? (
    <StickyFooter noBorder>
      <ErrorMessage message={notice} />
    </StickyFooter>
  ) : null;
