export const isConnected = async (): Promise<boolean> => navigator.onLine;

/** Calls back with each change, and once at the start. Returns the way to stop. */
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
