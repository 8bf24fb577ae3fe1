import { useCallback, useState } from 'react';

/** Which page of a screen is shown whose pages turn by its own buttons. */
export function useNavigationPanel() {
  const [activePage, setActivePage] = useState(0);
  return { activePage, setPage: useCallback((page: number) => setActivePage(page), []) };
}
