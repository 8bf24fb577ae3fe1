import { useEffect } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, report, viewed } from '../../telemetry/events';
import { HomeRow } from './HomeRow';

interface KivoBoostProps {
  /** For a while boosts pay more. */
  powerplay?: boolean;
  /** Seconds until that ends. */
  expiryTime: number;
  /** Boosts are new to the person. */
  firstTime?: boolean;
  /** The intro of boosts was seen. */
  showOnBoarding: boolean;
  subText?: string;
}

const LAST_DAY = 86_400;
const AMBER = '#F59E0B';
const icon = (colour = '') => pictureAddress(`${colour}kivo-app/icons/boost.png`);
const amberIcon = icon('e_colorize,co_rgb:F59E0B/');

/** The way to boosts, while there are some for the person. */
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
      subtitleColor={powerplay ? (expiryTime < LAST_DAY ? 'red30' : AMBER) : undefined}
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
