import { useCallback, useState } from 'react';

/** The current step of a screen whose steps aren't routes of their own. */
export function useNavigationPanel(first = 0) {
  const [activePage, setActivePage] = useState(first);
  return { activePage, setPage: useCallback((page: number) => setActivePage(page), []) };
}
