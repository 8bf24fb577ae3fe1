import { lookUp } from '../../utils/records';

/** `verify` asks for a code from a message, to reset a forgotten PIN. */
export const SCREEN_TYPE = { set: 'set', confirm: 'confirm', enter: 'enter', verify: 'verify' } as const;
export type ScreenType = keyof typeof SCREEN_TYPE;

export interface EnterPINParams {
  PINScreenType: ScreenType;
  /** For `confirm`: the PIN that the user typed first. */
  enteredPIN: string;
  enteredEmail: string;
  /** Ten digits with dashes, without the country code. */
  enteredPhone: string;
  /** Set after a reset: the app signs in again when the new PIN is saved. */
  updatePINCase: boolean;
  fromInsuranceScreen: boolean;
  /** Set if the user opened the lock's screens from another screen, to which they return. */
  allowBack: boolean;
  /** How many screens to close to return there. The default is 3. */
  closes: number;
  /** The flow that asks for the PIN, such as `addMoney`. */
  moduleName: string;
  /** Set if an action waits for the right PIN. */
  isGate: boolean;
  /** The screen to open in place of the tabs. */
  next: 'KycSuccess' | 'Username';
}

const setUp = 'Enter a PIN to login, send, withdraw or access instant cash';

const texts = {
  set: {
    title: 'Setup PIN',
    description: setUp,
    image: 'kivo-app/images/enter_kivo_pin',
    button: 'Continue',
  },
  confirm: {
    title: 'Confirm PIN',
    description: setUp,
    image: 'kivo-app/images/confirm_kivo_pin',
    button: 'Confirm PIN',
  },
  enter: {
    title: 'Enter PIN',
    description: 'Enter your PIN to get access to the app',
    image: 'kivo-app/images/enter_kivo_pin',
    button: 'Continue',
  },
} as const;

const purposes: Record<string, string> = {
  addMoney: 'add funds',
  withdrawal: 'withdraw funds',
  fundsRefund: 'get refund',
  sendMoney: 'send funds',
  duesDetail: 'pay dues',
};

export function pinTexts(type: ScreenType, params: Partial<EnterPINParams>) {
  const { enteredPhone, enteredEmail, moduleName = '' } = params;
  if (type === 'verify') {
    return {
      title: `Verify ${enteredPhone ? 'phone' : 'email'}`,
      description: `A 4 digit code was sent to ${enteredPhone ? `+1-${enteredPhone}` : enteredEmail}`,
      image: undefined,
      button: 'Continue',
    };
  }
  const purpose = lookUp(purposes, moduleName);
  return { ...texts[type], ...(purpose && { description: `Enter your PIN to ${purpose}` }) };
}
