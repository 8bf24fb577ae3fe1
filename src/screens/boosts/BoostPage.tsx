import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { CashBoostCarousel } from './CashBoostCarousel';
import { CashBoostHome } from './CashBoostHome';
import { KivoPowerPlay } from './KivoPowerPlay';

const pages: Record<string, ComponentType> = { CashBoostCarousel, KivoPowerPlay };

/** The page of boosts that its route names. What they share loads with them, not before the first screen. */
export default function BoostPage() {
  const Page = pages[useRouteName()] ?? CashBoostHome;
  return <Page />;
}
