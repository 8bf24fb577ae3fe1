import { loadAsync } from 'expo-font';
import { faceFiles } from './faceFiles';

/** The faces come with the app: they are there before the launch splash goes. */
export const loadFaces = (): Promise<void> => loadAsync(faceFiles);
