import { BackHandler } from 'react-native';

/** Asks `handler` when the back key is pressed, the latest one first, until one says that it took the key. */
export function onBackKey(handler: () => boolean): () => void {
  const listener = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => listener.remove();
}
