import type { NextPage, ScreenOf } from '../../constants/routes';
import { services } from '../../services/services';

/** Opens the page that asks for the permission to send messages; it leads on to the given one. */
export const askForNotifications = <S extends 'Loose' | 'PreAuth'>(
  path: S,
  move: 'push' | 'replace' = 'push',
  screen: ScreenOf<S> = 'VerifyIdentity' as ScreenOf<S>,
): void =>
  services.nav[move]('Loose', {
    screen: 'PushNotification',
    params: { returnScreen: { path, screen } as NextPage },
  });
