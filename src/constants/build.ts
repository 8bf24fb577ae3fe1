export const appName = { name: 'Kivo', displayName: 'Kivo' } as const;

/** Sent with every request and event. */
export const version = '4.0.120';
