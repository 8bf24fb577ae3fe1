import { config } from '../../config/config';

const files = {
  success: 'success.json',
  brella: 'brella-landing.json',
  loading: 'loading.json',
  connectingBankStep1: 'linking-bank-account.json',
  connectingBankStep2: 'accessing-your-card.json',
  connectingBankStep3: 'fetching-account-details.json',
  connectingBankStep4: 'getting-recent-transactions.json',
  connectingBankStep5: 'getting-historical-transactions.json',
  linkCardStep1: 'match-card-to-bank.json',
  linkCardStep2: 'checking-for-non-prepaid-card.json',
  linkCardStep3: 'checking-for-non-commercial-card.json',
  linkCardStep4: 'checking-for-ip-spam.json',
  linkCardStep5: 'initializing-card-verification.json',
  taxSupportTip: 'finalTipLottie.json',
  varnToKivo: 'VarnToKivo.json',
  PutItTogether: 'PutItTogether.json',
  confettiPop: 'confetti-pop.json',
  'OTA-update': 'OTA-update.json',
  arrowAnimation: 'arrow-animation.json',
} as const;

/** A name from the table above, or a file name. */
export type AnimationName = keyof typeof files | `${string}.json`;

export const animationAddress = (name: AnimationName): string =>
  `${config.imageUrl}/raw/upload/kivo-app/lotties/${name in files ? files[name as keyof typeof files] : name}`;
