import { isSafeLink } from '../../components/html/HTMLRender';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Notification } from '../../operations/answers';
import { links } from '../../platform/links';
import { getLongTextEllipisize } from '../../utils/texts';
import { timeLabel } from './messages';

const nothing = <Stack />;

interface MessageRowProps {
  message: Notification;
  isLast: boolean;
}

/** One message. A tap follows its link, where that leads to a page. */
export function MessageRow({ message, isLast }: MessageRowProps) {
  const { title, body, url, sentAt, status } = message;
  return (
    <FeatureListItem
      hideIcon
      title={title ? getLongTextEllipisize(title, 26) : undefined}
      subtitle={body}
      maxSubTitleLines={4}
      titleSubtitleWidth="100%"
      lastItem={isLast}
      isChildrenWhole
      actionIcon={nothing}
      onPress={url && isSafeLink(url) ? () => links.open(url).catch(() => undefined) : undefined}
    >
      <Stack align="end" gap="s2">
        <Text preset="small" color="secondary">
          {timeLabel(sentAt)}
        </Text>
        {status === 'unread' && (
          <Stack role="img" aria-label="Unread" size={7} radius="br100" background="red30" />
        )}
      </Stack>
    </FeatureListItem>
  );
}
