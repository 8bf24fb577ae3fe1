import { Image } from 'expo-image';

/** Loads pictures before the screen that shows them opens. */
export const loadPictures = (addresses: string[]): void =>
  void Image.prefetch(addresses, 'memory-disk').catch(() => false);
