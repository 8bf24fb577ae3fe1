/** "blocked": the phone asks no more, only its settings can allow it. */
export type CameraAnswer = 'granted' | 'denied' | 'blocked';

/** Of a photo: the longer side in pixels, and how much its JPEG keeps. */
export const LARGEST = 800;
export const QUALITY = 0.2;
