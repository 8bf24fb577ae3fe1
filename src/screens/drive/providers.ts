import type { InsuranceQuote } from '../../operations/driveAnswers';

/** An insurer and its logo. */
export type Provider = Pick<InsuranceQuote, 'carrier' | 'small_image_url'>;

const provider = (carrier: string, logo: string): Provider => ({ carrier, small_image_url: logo });

const insurer = (carrier: string, file = carrier.toLowerCase().replaceAll(' ', '_')) =>
  provider(carrier, `insurer_icons/${file}.png`);

/** Whom the driving programme asks about. */
export const driveProviderList: Provider[] = [
  insurer('21st Century'),
  insurer('AAA'),
  insurer('Allstate'),
  insurer('Esurance'),
  insurer('Farmers'),
  insurer('GEICO'),
  insurer('The Hartford'),
  insurer('Liberty Mutual'),
  insurer('Nationwide'),
  insurer('Progressive'),
  insurer('State Farm'),
  insurer('Travelers'),
  insurer('MetLife'),
  insurer('Safeco'),
  insurer('USAA'),
  insurer('American Family'),
  insurer('CSAA', 'aaa'),
  provider('Other', 'icons/otherIcon.png'),
  provider('Not Insured', 'icons/noInsurance.png'),
];

/** For whoever finds their own nowhere among the quotes. */
export const extraProviderOptions: Provider[] = [
  provider('Other', 'icons/otherIcon.png'),
  provider('I have no insurance', 'icons/noInsurance.png'),
];
