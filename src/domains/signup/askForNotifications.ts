import type { NextPage, ScreenOf } from '../../constants/routes';
import { services } from '../../services/services';

/** Opens the screen that asks for the permission to send push messages, and then continues with `screen`. */
export const askForNotifications = <S extends 'Loose' | 'PreAuth'>(
  path: S,
  move: 'push' | 'replace' = 'push',
  screen: ScreenOf<S> = 'VerifyIdentity' as ScreenOf<S>,
): void =>
  services.nav[move]('Loose', {
    screen: 'PushNotification',
    params: { returnScreen: { path, screen } as NextPage },
  });
