import { useEffect } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, report, viewed } from '../../telemetry/events';
import { HomeRow } from './HomeRow';

interface KivoBoostProps {
  /** Boosts pay more for a limited time. */
  powerplay?: boolean;
  /** Seconds until the powerplay ends. */
  expiryTime: number;
  /** The user hasn't used boosts before. */
  firstTime?: boolean;
  /** The user has seen the intro. Despite the name, `true` skips it. */
  showOnBoarding: boolean;
  subText?: string;
}

const DAY_SECONDS = 86_400;
const AMBER = '#F59E0B';
const icon = (colour = '') => pictureAddress(`${colour}kivo-app/icons/boost.png`);
const amberIcon = icon('e_colorize,co_rgb:F59E0B/');

export function KivoBoost({ powerplay, expiryTime, firstTime, showOnBoarding, subText }: KivoBoostProps) {
  const { nav } = useServices();
  useEffect(() => {
    if (stores.session.kivoBoostEventLogged) return;
    stores.session.setKivoBoostEventLogged(true);
    viewed('(KA) Viewed Kivo Boost listing on Kivo Home');
  }, []);
  useEffect(() => {
    if (powerplay) report('opened', '(KA) Opened Powerplay Kivo Boost Screen');
  }, [powerplay]);

  return (
    <HomeRow
      title="Kivo boost"
      titleSuffixComponent={
        firstTime && (
          <Stack
            size={8}
            radius="br100"
            background="red30"
            ml="s2"
            aria-label="New"
            role="img"
            accessible={false}
          />
        )
      }
      subtitle={subText || 'Unlock badges & get cash'}
      subtitleColor={powerplay ? (expiryTime < DAY_SECONDS ? 'red30' : AMBER) : undefined}
      iconUri={powerplay ? amberIcon : icon()}
      iconSize={22}
      actionLabel="View"
      onPress={() => {
        clicked('(KA) Opened Kivo Boost Home Screen');
        clicked('(KA) Clicked Kivo Boost listing on Kivo Home');
        nav.push('PostAuth', { screen: showOnBoarding ? 'CashBoostHome' : 'CashBoostCarousel' });
      }}
    />
  );
}
