import { useRef, useState } from 'react';
import { useLater } from '../../hooks/useLater';
import { goHome } from '../../services/goHome';
import { stores } from '../../stores/stores';
import { viewed } from '../../telemetry/events';
import type { SheetHandle } from '../sheet/CustomBottomSheet';
import { showToast } from '../toast/showToast';
import { FeedbackInput } from './FeedbackInput';
import { RateUsPopup } from './RateUsPopup';
import { mutationStoreFeedback } from './sendFeedback';

const THANKS_MS = 2000;

interface Thumbs {
  /** Under which name ratings and complaints are counted. */
  name: string;
  /** What the events say of the page. */
  screenName: string;
  onPress: (thumb: 'up' | 'down', isNew: boolean) => void;
  /** A good word is stored with the service. */
  storesLike?: boolean;
}

/** What follows from a thumb: up leads to the store or home, down to the question what went wrong. */
export function useThumbs({ name, screenName, onPress, storesLike = true }: Thumbs) {
  const [chosen, setChosen] = useState<'up' | 'down'>();
  const rateUs = useRef<SheetHandle>(null);
  const complaint = useRef<SheetHandle>(null);
  const { later, stay } = useLater();

  async function handleThumbsUp() {
    const isNew = chosen !== 'up';
    onPress('up', isNew);
    if (!isNew) return;
    setChosen('up');
    if (stores.user.detail?.showRateUsPopUp) {
      rateUs.current?.present();
      viewed('(KA) Opened nudge for rate us screen (rate)', { screenName });
    } else {
      showToast({ type: 'successWithTick', message: 'Thanks for your feedback', displayTime: THANKS_MS });
      later(goHome, THANKS_MS);
    }
    if (storesLike) await mutationStoreFeedback({ action: 'like', feedback: '' });
  }

  function handleThumbsDown() {
    const isNew = chosen !== 'down';
    onPress('down', isNew);
    if (!isNew) return;
    // Nobody is sent home in the middle of a complaint.
    stay();
    setChosen('down');
    complaint.current?.present();
  }

  return {
    thumbs: {
      thumbUpSelected: chosen === 'up',
      thumbDownSelected: chosen === 'down',
      handleThumbsUp,
      handleThumbsDown,
    },
    sheets: (
      <>
        <RateUsPopup bottomSheetModalRef={rateUs} title={name} />
        <FeedbackInput bottomSheetModalRef={complaint} title={name} />
      </>
    ),
  };
}
