import { useRef, useState } from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { clicked, opened } from '../../telemetry/events';
import { StickerLockedBottomSheet } from './StickerLockedBottomSheet';
import type { Sticker } from './stickers';

/** Explains a locked sticker in a sheet. The screen has to render `lockedSheet`. */
export function useLockedSticker(page: string, onGotIt?: () => void) {
  const sheet = useRef<SheetHandle>(null);
  const [data, setData] = useState<Sticker>();
  function showLocked(sticker: Sticker) {
    const eventDetails = { stickerName: sticker.name };
    clicked(`(KA) Clicked on locked sticker on ${page}`, eventDetails);
    opened('(KA) Opened sticker locked modal window', eventDetails);
    setData(sticker);
    sheet.current?.present();
  }
  const lockedSheet = (
    <StickerLockedBottomSheet
      stickerLockedBottomSheetRef={sheet}
      data={data}
      onButtonPress={() => {
        onGotIt?.();
        sheet.current?.dismiss();
      }}
    />
  );
  return { showLocked, lockedSheet };
}
