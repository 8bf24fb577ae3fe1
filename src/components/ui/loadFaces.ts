import { loadAsync } from 'expo-font';
import { faceFiles } from './faceFiles';

/** The fonts are part of the app, so they are loaded before the splash screen closes. */
export const loadFaces = (): Promise<void> => loadAsync(faceFiles);
