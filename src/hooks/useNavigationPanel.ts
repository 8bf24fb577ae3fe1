import { useCallback, useState } from 'react';

/** Which page of a screen is shown whose pages turn by its own buttons. */
export function useNavigationPanel(first = 0) {
  const [activePage, setActivePage] = useState(first);
  return { activePage, setPage: useCallback((page: number) => setActivePage(page), []) };
}
