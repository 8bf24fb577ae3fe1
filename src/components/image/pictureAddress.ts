import { config } from '../../config/config';

const UPLOADS = `${config.imageUrl}/image/upload/`;
const APP_FOLDER = `${UPLOADS}v1664474594/kivo-app/`;

/** Only a development CDN is reached without encryption. */
const isWhole = (address: string) => /^(https:|data:image)/.test(address) || address.startsWith(UPLOADS);

/** A picture under the image CDN by its path: "kivo-app/images/…". */
export const pictureAddress = (path: string): string => (isWhole(path) ? path : UPLOADS + path);

/** An icon by its path in the app's own folder, asked for at four times its size so that it stays sharp. */
export function iconAddress(url: string, size: number): string {
  const pixels = size * 4;
  return (isWhole(url) ? url : APP_FOLDER + url).replace(
    '/upload/',
    () => `/upload/h_${pixels},w_${pixels}/`,
  );
}

/** Logos of merchants and banks are shown in a ring. */
export const isLogo = (url: string): boolean => url.includes('/merchants/') || url.includes('/banks/');
