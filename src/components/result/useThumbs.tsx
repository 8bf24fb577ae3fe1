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
  /** Screen name in the events of the sheets for ratings and feedback. */
  name: string;
  /** Screen name in all other events. */
  screenName: string;
  onPress: (thumb: 'up' | 'down', isNew: boolean) => void;
  /** Whether the backend stores a thumbs-up. */
  storesLike?: boolean;
}

/** Thumbs-up asks for a rating or returns to Home. Thumbs-down asks what went wrong. */
export function useThumbs({ name, screenName, onPress, storesLike = true }: Thumbs) {
  const [chosen, setChosen] = useState<'up' | 'down'>();
  const ratingSheet = useRef<SheetHandle>(null);
  const feedbackSheet = useRef<SheetHandle>(null);
  const { later, cancel } = useLater();

  async function handleThumbsUp() {
    const isNew = chosen !== 'up';
    onPress('up', isNew);
    if (!isNew) return;
    setChosen('up');
    if (stores.user.detail?.showRateUsPopUp) {
      ratingSheet.current?.present();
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
    // An earlier thumbs-up may be about to open Home, which would close the feedback sheet.
    cancel();
    setChosen('down');
    feedbackSheet.current?.present();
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
        <RateUsPopup bottomSheetModalRef={ratingSheet} title={name} />
        <FeedbackInput bottomSheetModalRef={feedbackSheet} title={name} />
      </>
    ),
  };
}
