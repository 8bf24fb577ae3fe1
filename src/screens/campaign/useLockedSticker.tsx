import { useRef, useState } from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { clicked, opened } from '../../telemetry/events';
import { StickerLockedBottomSheet } from './StickerLockedBottomSheet';
import type { Sticker } from './stickers';

/** What a locked sticker has to say when it is pressed. Draw the sheet once on the page. */
export function useLockedSticker(page: string, onGotIt?: () => void) {
  const sheet = useRef<SheetHandle>(null);
  const [data, setData] = useState<Sticker>();
  function showLocked(sticker: Sticker) {
    const about = { stickerName: sticker.name };
    clicked(`(KA) Clicked on locked sticker on ${page}`, about);
    opened('(KA) Opened sticker locked modal window', about);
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
