import { Image } from 'expo-image';

/** Fetches pictures ahead of the page that shows them. */
export const loadPictures = (addresses: string[]): void =>
  void Image.prefetch(addresses, 'memory-disk').catch(() => false);
