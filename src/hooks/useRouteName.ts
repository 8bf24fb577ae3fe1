import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Name of the screen that a component sits on; empty outside of all screens, as on the page for a crashed app. */
export const useRouteName = (): string => useContext(NavigationRouteContext)?.name ?? '';
