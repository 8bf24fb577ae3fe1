/** "blocked" means that the system won't ask again. The user can only allow it in the settings. */
export type CameraPermission = 'granted' | 'denied' | 'blocked';

/** The longer side of a photo in pixels, and the quality of its JPEG from 0 to 1. */
export const LARGEST = 800;
export const QUALITY = 0.2;
