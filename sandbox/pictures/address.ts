/** The address of one of the app's pictures. */
export const pictureAt = (origin: string, path: string) => `${origin}/image/upload/kivo-app/${path}`;
