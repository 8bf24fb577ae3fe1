import { type ComponentType, lazy } from 'react';
import type { ScreenName } from '../constants/routes';
import NotBuilt from './NotBuilt';

/** A screen of its own file, loaded when it is first opened. Made once, here: a new one would reset its stack. */
export const screen = (load: () => Promise<{ default: ComponentType }>) => lazy(load);

const built: Partial<Record<ScreenName, ComponentType>> = {};

/** A screen that doesn't stand yet opens the page that says so. */
export const screenOf = (name: ScreenName): ComponentType => built[name] ?? NotBuilt;
