import { Icon, type IconName } from '../../components/icons/Icon';
import { showToast } from '../../components/toast/showToast';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import type { PrimaryCard } from '../../operations/feedResponses';
import { stores } from '../../stores/stores';
import { clicked, report } from '../../telemetry/events';
import { useCardHelpers } from './cardHelpers';
import { wordsOf } from './cardWords';
import { useReactions } from './useReactions';

interface ActionProps {
  label: string;
  icon: IconName;
  isOn?: boolean;
  onPress: () => void;
}

const Action = ({ label, icon, isOn, onPress }: ActionProps) => (
  <Press label={label} aria-pressed={isOn} size={44} center hitSlop={0} onPress={onPress}>
    <Icon name={icon} size={22} filled={isOn} />
  </Press>
);

interface ActionRowProps {
  card: PrimaryCard;
  onShare: () => void;
  hideBookmark?: boolean;
}

/** The first like, dislike and bookmark on a phone open a sheet that explains them. */
export function ActionRow({ card, onShare, hideBookmark }: ActionRowProps) {
  const { marks, like, dislike, bookmark } = useReactions(card);
  const { open } = useCardHelpers();
  const { preference } = stores;

  function pressLike() {
    if (!marks.isHelpful && !preference.getViewedFeedCardLikeBottomSheet()) {
      preference.setViewedFeedCardLikeBottomSheet();
      open('liked', card);
    }
    clicked('(KA) Clicked Like on Feed', wordsOf(card));
    like();
  }
  function pressDislike() {
    if (!marks.isUnhelpful && !preference.getViewedFeedCardDisLikeBottomSheet()) {
      preference.setViewedFeedCardDisLikeBottomSheet();
      open('disliked', card);
    }
    clicked('(KA) Clicked Dislike on Feed', wordsOf(card));
    dislike();
  }
  function pressBookmark() {
    clicked('(KA) Clicked Save on Feed', wordsOf(card));
    if (!marks.isBookmarked) {
      if (preference.getViewedFeedCardBookMarkBottomSheet()) {
        showToast({ message: 'Bookmarked to review later' });
      } else {
        preference.setViewedFeedCardBookMarkBottomSheet();
        open('bookmarked', card);
      }
    }
    bookmark();
  }
  function pressShare() {
    report('clicked', `(KA) Clicked share ${card.cardName}`);
    onShare();
  }

  return (
    <Stack row justify="between" px="s1" py="s1">
      <Stack row>
        <Action label="Like" icon="thumbUp" isOn={marks.isHelpful} onPress={pressLike} />
        <Action label="Dislike" icon="thumbDown" isOn={marks.isUnhelpful} onPress={pressDislike} />
        <Action label="Share" icon="share" onPress={pressShare} />
      </Stack>
      {!hideBookmark && (
        <Action label="Bookmark" icon="bookmark" isOn={marks.isBookmarked} onPress={pressBookmark} />
      )}
    </Stack>
  );
}
