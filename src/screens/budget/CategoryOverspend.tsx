import { useEffect, useRef } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { useServices } from '../../services/useServices';

/** The screen consists of a sheet. Closing the sheet closes the screen. */
export default function CategoryOverspend() {
  const { nav } = useServices();
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.present(nav.pop), []);
  return (
    <MessageSheet
      bottomSheetModalRef={sheet}
      snapPoints={[atLeast(480, '60%')]}
      imageUrl={pictureAddress('kivo-app/images/Frame_2_rjsop9.png')}
      title="You cannot spend more than your income"
      description="Sorry! Please edit your budget to either add more income sources or cut spends. "
      buttonLabel="Edit Budget"
    />
  );
}
