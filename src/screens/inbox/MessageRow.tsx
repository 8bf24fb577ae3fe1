import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '../../components/ui/Press';
import { Text } from '../../components/ui/Text';
import { colors, colorValue } from '../../constants/tokens';
import type { Notification } from '../../operations/inboxResponses';
import { isSafeLink, openLink } from '../../services/openLink';
import { getLongTextEllipisize } from '../../utils/texts';
import { timeLabel } from './messages';

interface MessageRowProps {
  message: Notification;
  isLast: boolean;
}

/** Looks like the rows of other lists, but renders half as many views, so that long lists scroll smoothly. */
export const MessageRow = memo(function MessageRow({ message, isLast }: MessageRowProps) {
  const { title, body, url, sentAt, status } = message;
  const rowStyle = isLast ? styles.row : styles.lined;
  const content = (
    <>
      <View style={styles.words}>
        {!!title && (
          <Text preset="h4 medium" numberOfLines={1}>
            {getLongTextEllipisize(title, 26)}
          </Text>
        )}
        <Text preset="small" color="secondary" numberOfLines={4} mt={title ? 2 : undefined}>
          {body}
        </Text>
      </View>
      <View style={styles.end}>
        <Text preset="small" color="secondary">
          {timeLabel(sentAt)}
        </Text>
        {status === 'unread' && <View role="img" aria-label="Unread" style={styles.dot} />}
      </View>
    </>
  );
  if (!url || !isSafeLink(url)) return <View style={rowStyle}>{content}</View>;
  return (
    <Press bounce={false} style={rowStyle} onPress={() => openLink(url)}>
      {content}
    </Press>
  );
});

const row: ViewStyle = { flexDirection: 'row', gap: 16, marginHorizontal: 16, paddingVertical: 16 };
const styles = StyleSheet.create({
  row,
  lined: { ...row, borderBottomWidth: 1, borderBottomColor: colorValue('grey60') },
  words: { flex: 1 },
  end: { alignItems: 'flex-end', gap: 8 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: colors.red30 },
});
