import { BackHandler } from 'react-native';

/** Calls the handlers when the back key is pressed, the latest one first, until one returns true. */
export function onBackKey(handler: () => boolean): () => void {
  const listener = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => listener.remove();
}
