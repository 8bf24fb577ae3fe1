import type { ComponentType } from 'react';
import type { ScreenName } from '../constants/routes';
import { useRouteName } from './useRouteName';

/**
 * The pages of several routes in one file: each route shows the one of its name, the rest `Other`. So what the pages
 * share loads with them, not before the first screen.
 */
export const pageOfRoute = (pages: Partial<Record<ScreenName, ComponentType>>, Other?: ComponentType) =>
  function PageOfRoute() {
    const Page = pages[useRouteName() as ScreenName] ?? Other;
    return Page && <Page />;
  };
