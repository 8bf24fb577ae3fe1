const checking = (id: string, mask: string) => ({ id, name: 'Everyday Checking', mask, subtype: 'checking' });

/** Where people here have their accounts. */
export const banks = [
  { id: 'ins_harbor', name: 'Harbor Bank', accounts: [checking('acc_harbor_1', '4821')] },
  { id: 'ins_prairie', name: 'Prairie Credit Union', accounts: [checking('acc_prairie_1', '0093')] },
  { id: 'ins_summit', name: 'Summit Federal', accounts: [checking('acc_summit_1', '7710')] },
  { id: 'ins_oldmill', name: 'Old Mill Savings', accounts: [checking('acc_oldmill_1', '3306')] },
];

export type Bank = (typeof banks)[number];

/** Accounts there can be linked, but money can't be moved to them. */
export const isUnsupported = (institutionId: string): boolean => institutionId === 'ins_oldmill';
