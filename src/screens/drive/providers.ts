import { CurrentInsuranceProvider } from '../../domains/drive/CurrentInsuranceProvider';
import type { InsuranceQuote } from '../../operations/driveAnswers';

/** An insurer and its logo. */
export type Provider = Pick<InsuranceQuote, 'carrier' | 'small_image_url'>;

const provider = (carrier: string, logo: string): Provider => ({ carrier, small_image_url: logo });

const insurer = (carrier: string, file = carrier.toLowerCase().replaceAll(' ', '_')) =>
  provider(carrier, `insurer_icons/${file}.png`);

const { NOT_INSURED, OTHER, CSAA, ...insurers } = CurrentInsuranceProvider;

/** Whom the driving programme asks about. */
export const driveProviderList: Provider[] = [
  ...Object.values(insurers).map((name) => insurer(name)),
  insurer(CSAA, 'aaa'),
  provider(OTHER, 'icons/otherIcon.png'),
  provider(NOT_INSURED, 'icons/noInsurance.png'),
];

/** For whoever finds their own nowhere among the quotes. */
export const extraProviderOptions: Provider[] = [
  provider('Other', 'icons/otherIcon.png'),
  provider('I have no insurance', 'icons/noInsurance.png'),
];
