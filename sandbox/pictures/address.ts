/** Where the app gets one of its own pictures, by its path. */
export const pictureAt = (origin: string, path: string) => `${origin}/image/upload/kivo-app/${path}`;
