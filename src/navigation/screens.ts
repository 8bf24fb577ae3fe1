import { type ComponentType, lazy } from 'react';
import type { ScreenName } from '../constants/routes';

/** A screen of its own file, loaded when it is first opened. Made once, here: a new one would reset its stack. */
const screen = (load: () => Promise<{ default: ComponentType }>) => lazy(load);

const NotBuilt = screen(() => import('./NotBuilt'));

const built: Partial<Record<ScreenName, ComponentType>> = {
  AccountBlocked: screen(() => import('../screens/results/AccountBlocked')),
  Auth: screen(() => import('../screens/signin/Auth')),
  BiometricRegister: screen(() => import('../screens/signin/BiometricRegister')),
  EnhanceSecurity: screen(() => import('../screens/signin/EnhanceSecurity')),
  EnterPIN: screen(() => import('../screens/signin/EnterPIN')),
  Feedbacks: screen(() => import('../screens/results/Feedbacks')),
  ForgotPIN: screen(() => import('../screens/signin/ForgotPIN')),
  KycSuccess: screen(() => import('../screens/signin/KycSuccess')),
  OtaUpdatePopup: screen(() => import('../screens/update/OtaUpdatePopup')),
  RestoreAccount: screen(() => import('../screens/signin/RestoreAccount')),
  SignIn: screen(() => import('../screens/signin/SignIn')),
  SuccessScreen: screen(() => import('../screens/results/SuccessScreen')),
  VerifyOTP: screen(() => import('../screens/signin/VerifyOTP')),
};

/** A screen that doesn't stand yet opens the page that says so. */
export const screenOf = (name: ScreenName): ComponentType => built[name] ?? NotBuilt;
