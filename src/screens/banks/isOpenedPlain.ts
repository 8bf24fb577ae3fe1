/** Whether the app handed a page nothing. What a link adds, its own path first of all, doesn't count. */
export const isOpenedPlain = (params: object): boolean => 'path' in params || !Object.keys(params).length;
