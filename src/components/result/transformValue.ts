const names = [
  ['paid', 'Send money'],
  ['on its way', 'Withdraw money'],
  ['Funds added', 'Add money'],
  ['Link Created', 'Receive money'],
] as const;

/** Under which name the feedback on a result is counted. */
export const transformValue = (title: string): string =>
  names.find(([text]) => title.includes(text))?.[1] ?? title;
