import { type Context, type Input, open } from '../../context';
import { type Bank, banks, isUnsupported } from '../../money/banks';
import { isLinking } from '../../money/links';

import { logoPng } from '../../pictures/logoPng';
import { coloursOf } from '../../pictures/logos';

const institutionOf = async ({ id, name }: Bank) => ({
  institutionId: id,
  institution: {
    name,
    country_codes: ['US'],
    mfa: [],
    primary_color: coloursOf(id)[0],
    logo: await logoPng(id),
  },
});

export const institutions = {
  getInstitution: () => banks.map(institutionOf),
  getInstitutionByIds: ({ input }: Input<{ institutionIds: string[] }>) =>
    Promise.all(banks.filter(({ id }) => input?.institutionIds?.includes(id)).map(institutionOf)),
  getInstitutionsList: () =>
    banks.map(({ id, name }) => ({
      institutionName: name,
      connectPreference: 'plaid',
      blocked: isUnsupported(id),
    })),

  getUserInstitutions(_: unknown, context: Context) {
    const { connections, accounts } = open(context).wallet;
    return connections.map(({ institutionId, name, readyAt, ...connection }) => ({
      ...connection,
      institutionId,
      name,
      institution: { id: institutionId, name },
      hasChecking: accounts.some((one) => one.institutionId === institutionId && one.subtype === 'checking'),
    }));
  },
  checkForInstitutionLinkStatus: (_: unknown, context: Context) => ({
    pendingLink: isLinking(open(context)),
  }),
};
