/** The picture or animation under a path of the image CDN, if the app names it. */
export const pictures = (_path: string): { type: string; body: string } | undefined => undefined;
