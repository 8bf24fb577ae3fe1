const names = [
  ['paid', 'Send money'],
  ['on its way', 'Withdraw money'],
  ['Funds added', 'Add money'],
  ['Link Created', 'Receive money'],
] as const;

/** Maps the title of a result screen to the name of its flow in analytics. */
export const transformValue = (title: string): string =>
  names.find(([text]) => title.includes(text))?.[1] ?? title;
