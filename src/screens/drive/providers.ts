import { CurrentInsuranceProvider } from '../../domains/drive/CurrentInsuranceProvider';
import type { InsuranceQuote } from '../../operations/driveResponses';

export type Provider = Pick<InsuranceQuote, 'carrier' | 'small_image_url'>;

const provider = (carrier: string, logo: string): Provider => ({ carrier, small_image_url: logo });

const insurer = (carrier: string, file = carrier.toLowerCase().replaceAll(' ', '_')) =>
  provider(carrier, `insurer_icons/${file}.png`);

const { NOT_INSURED, OTHER, CSAA, ...insurers } = CurrentInsuranceProvider;

/** The choices in the driving programme. */
export const driveProviderList: Provider[] = [
  ...Object.values(insurers).map((name) => insurer(name)),
  insurer(CSAA, 'aaa'),
  provider(OTHER, 'icons/otherIcon.png'),
  provider(NOT_INSURED, 'icons/noInsurance.png'),
];

/** Shown below the insurers that have quotes, for users whose insurer isn't among them. */
export const extraProviderOptions: Provider[] = [
  provider('Other', 'icons/otherIcon.png'),
  provider('I have no insurance', 'icons/noInsurance.png'),
];
