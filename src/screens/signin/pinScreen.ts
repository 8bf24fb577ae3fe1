import { lookUp } from '../../utils/records';

/** The four ways in which the PIN page is used. */
export const SCREEN_TYPE = { set: 'set', confirm: 'confirm', enter: 'enter', verify: 'verify' } as const;
export type ScreenType = keyof typeof SCREEN_TYPE;

export interface EnterPINParams {
  PINScreenType: ScreenType;
  /** Confirming: the PIN that was typed before. */
  enteredPIN: string;
  enteredEmail: string;
  /** Ten digits with dashes, without the country code. */
  enteredPhone: string;
  /** The new PIN follows a reset: the phone signs in anew. */
  updatePINCase: boolean;
  fromInsuranceScreen: boolean;
  /** The choice of locks was opened over a page that the person returns to. */
  allowBack: boolean;
  /** How many pages lie over that one; three with the choice of locks. */
  closes: number;
  /** The flow that asks. */
  moduleName: string;
  /** The unlock gate waits for the right PIN. */
  isGate: boolean;
  /** Start-up wants this page in place of the tabs. */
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

/** What the page says, in each of its ways. */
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
