import { Image } from 'expo-image';

/** Browsers can capture any picture, so `Captured` doesn't matter here. */
export const Picture = Image;
