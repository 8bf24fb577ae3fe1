import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { InsuranceMyQuote } from './InsuranceMyQuote';
import { InsuranceOnboard } from './InsuranceOnboard';
import { InsuranceQuotes } from './InsuranceQuotes';

const pages: Record<string, ComponentType> = {
  InsuranceMyQuote,
  InsuranceOnboard,
  InsuranceQuotes,
};

/** The page on insurance quotes that its route names. All of them come in one file: what they share loads with them, not before the first screen. */
export default function InsurancePage() {
  const Page = pages[useRouteName()] ?? InsuranceMyQuote;
  return <Page />;
}
