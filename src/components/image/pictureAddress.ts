import { config } from '../../config/config';

const UPLOADS = `${config.imageUrl}/image/upload/`;
const APP_FOLDER = `${UPLOADS}v1664474594/kivo-app/`;

/** The CDN of development builds has no HTTPS, so its address is checked separately. */
const isComplete = (address: string) => /^(https:|data:image)/.test(address) || address.startsWith(UPLOADS);

/** Completes a path on the image CDN, such as "kivo-app/images/…". */
export const pictureAddress = (path: string): string => (isComplete(path) ? path : UPLOADS + path);

/**
 * Completes a path in the app's folder on the image CDN. The icon is requested at four times its size, so that it is
 * sharp on all screens.
 */
export function iconAddress(url: string, size: number): string {
  const pixels = size * 4;
  return (isComplete(url) ? url : APP_FOLDER + url).replace(
    '/upload/',
    () => `/upload/h_${pixels},w_${pixels}/`,
  );
}

/** Logos of merchants and banks are shown in a ring. */
export const isLogo = (url: string): boolean => url.includes('/merchants/') || url.includes('/banks/');
