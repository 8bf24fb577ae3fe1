import { observer } from 'mobx-react-lite';
import type { Color } from '../../constants/tokens';
import { useRouteName } from '../../hooks/useRouteName';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';
import { clicked } from '../../telemetry/events';
import { timelyGreetings } from '../../utils/dates';
import { Icon } from '../icons/Icon';
import { iconAddress } from '../image/pictureAddress';
import { Box } from '../skeleton/Box';
import { Avatar } from '../ui/Avatar';
import { Badge } from '../ui/Badge';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

export interface LandingHeaderProps {
  title?: string;
  loading?: boolean;
  bgColor?: Color;
  /** Hides the bell. With `onHeaderBookmarked`, the bookmark toggle replaces it. */
  isFeedScreen?: boolean;
  onHeaderBookmarked?: (isOn: boolean) => unknown;
  /** Whether the bookmark toggle is on. */
  isHeaderBookmarked?: boolean;
}

interface BookmarkToggleProps {
  isOn: boolean;
  onChange: (isOn: boolean) => unknown;
}

const BookmarkToggle = ({ isOn, onChange }: BookmarkToggleProps) => (
  <Press label="Bookmarked cards only" aria-pressed={isOn} hitSlop={12} onPress={() => onChange(!isOn)}>
    <Icon name="bookmark" size={22} filled={isOn} />
  </Press>
);

const Bell = observer(function Bell() {
  const { nav } = useServices();
  const { user } = useStores();
  const unread = Number(user.detail?.unreadNotificationCount) || 0;
  return (
    <Press
      label={unread ? `Notifications, ${unread} unread` : 'Notifications'}
      hitSlop={12}
      onPress={() => {
        clicked('(KA) Clicked Notifications Icon on Kivo Home');
        nav.push('PostAuth', { screen: 'Notification' });
      }}
    >
      <Icon name="bell" />
      {unread !== 0 && (
        <Stack width={35} style={{ position: 'absolute', top: -7, left: 10 }}>
          <Badge label={unread > 99 ? '99+' : unread} />
        </Stack>
      )}
    </Press>
  );
});

const Person = observer(function Person() {
  const { nav } = useServices();
  const { user } = useStores();
  const { profileImage, defaultProfileImageId } = user.detail ?? {};
  const photo = (profileImage as { medium?: string } | null | undefined)?.medium;
  const defaultIcon = !photo && defaultProfileImageId ? iconAddress('icons/profileIcon.png', 24) : undefined;
  return (
    <Press
      label="Account"
      ml="s6"
      hitSlop={6}
      onPress={() => {
        clicked('(KA) Clicked Profile on Kivo Home');
        nav.push('PostAuth', { screen: 'Account' });
      }}
    >
      <Avatar size={defaultIcon ? 24 : 32} picture={photo ?? defaultIcon} background="grey60" />
    </Press>
  );
});

function Greeting() {
  const { message } = timelyGreetings();
  return (
    <Stack row align="center" gap="s2">
      <Text preset="small" color="secondary">
        {message}
      </Text>
      <Icon name={message === 'Good Morning' ? 'sun' : 'moon'} size={14} color="secondary" />
    </Stack>
  );
}

/** Header of the tab screens. */
export function LandingHeader({
  title,
  loading,
  bgColor = 'white',
  isFeedScreen,
  onHeaderBookmarked,
  isHeaderBookmarked = false,
}: LandingHeaderProps) {
  const isHome = useRouteName() === 'Home';
  return (
    <Stack row gap="s4" mx="s4" mt="s2" justify="between" background={bgColor}>
      <Stack shrink>
        {isHome && <Greeting />}
        {loading ? (
          <Stack width={120} height={30} mt="s2">
            <Box width={120} height={30} />
          </Stack>
        ) : (
          <Stack height={44} justify="center">
            <Text
              role="heading"
              preset={isHome ? 'text40 semiBold' : 'text40 bold'}
              style={{ lineHeight: 44 }}
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.7}
            >
              {title}
            </Text>
          </Stack>
        )}
      </Stack>
      <Stack row align="center" height={44}>
        {!isFeedScreen && <Bell />}
        {isFeedScreen && onHeaderBookmarked && (
          <BookmarkToggle isOn={isHeaderBookmarked} onChange={onHeaderBookmarked} />
        )}
        <Person />
      </Stack>
    </Stack>
  );
}
