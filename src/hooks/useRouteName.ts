import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

/**
 * The name of the screen that contains this component. Empty outside of screens, such as in the message after a crash.
 */
export const useRouteName = (): string => useContext(NavigationRouteContext)?.name ?? '';
