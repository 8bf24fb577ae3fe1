import type { ComponentType } from 'react';
import type { ScreenName } from '../constants/routes';
import { useRouteName } from './useRouteName';

/**
 * A component for several routes, which shows each route's own screen and `Other` for the rest. It bundles the screens
 * with the code that they share, so that this code isn't loaded before one of them opens.
 */
export const pageOfRoute = (pages: Partial<Record<ScreenName, ComponentType>>, Other?: ComponentType) =>
  function PageOfRoute() {
    const Page = pages[useRouteName() as ScreenName] ?? Other;
    return Page && <Page />;
  };
