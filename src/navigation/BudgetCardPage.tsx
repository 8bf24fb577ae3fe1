import type { ComponentType } from 'react';
import { useRouteName } from '../hooks/useRouteName';
import CategoryDetails from '../screens/budget/CategoryDetails';
import UpcomingTransaction from '../screens/budget/UpcomingTransaction';
import SecondaryCard from '../screens/feed/secondary/SecondaryCard';

const pages: Record<string, ComponentType> = { CategoryDetails, UpcomingTransaction };

/**
 * The pages that explain a category, the days ahead or a card of the feed are made of the same pieces: they come in one
 * file, so that nothing of them loads before the first screen.
 */
export default function BudgetCardPage() {
  const Page = pages[useRouteName()] ?? SecondaryCard;
  return <Page />;
}
