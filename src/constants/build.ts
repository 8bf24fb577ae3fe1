export const appName = { name: 'Kivo', displayName: 'Kivo' } as const;

/** Travels with every call and event. */
export const version = '4.0.120';
