import { Image } from 'expo-image';

/** Browsers can capture any picture. */
export const Picture = Image;
