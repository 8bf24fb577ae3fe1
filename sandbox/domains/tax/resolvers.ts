import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';

interface Filing {
  uniqueIdentifier: string;
}

/** Everybody files for themselves. */
function filer(input: Input<Filing>['input'], context: Context) {
  const person = caller(context);
  if (input?.uniqueIdentifier !== person.detail.userId) throw new Refusal('This is somebody else’s return.');
  return person;
}

export const tax = {
  initializeTaxFiling({ input }: Input<Filing>, context: Context) {
    filer(input, context);
    return { paymentStatus: null, tipAmount: 0, jurisdictionOverrideData: {} };
  },
  getColumnTaxReturn({ input }: Input<Filing>, context: Context) {
    const { taxReturn } = filer(input, context);
    return { tax_returns: taxReturn ? [taxReturn] : [] };
  },
};
