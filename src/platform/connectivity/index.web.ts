export const isConnected = async (): Promise<boolean> => navigator.onLine;

/** Calls `listener` at once and after each change. Returns a function that stops it. */
export function onConnectivity(listener: (connected: boolean) => void): () => void {
  const report = () => listener(navigator.onLine);
  window.addEventListener('online', report);
  window.addEventListener('offline', report);
  report();
  return () => {
    window.removeEventListener('online', report);
    window.removeEventListener('offline', report);
  };
}
