import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { Feed } from './Feed';
import { GetStartedFeeds } from './GetStartedFeeds';
import { LinkBankAccountCarousel } from './LinkBankAccountCarousel';
import { Report } from './Report';
import { SetReminder } from './SetReminder';

const pages: Record<string, ComponentType> = {
  GetStartedFeeds,
  LinkBankAccountCarousel,
  Report,
  SetReminder,
};

/** The page of the feed that its route names, all in one file. A card's own page comes with the first that is opened. */
export default function FeedPage() {
  const Page = pages[useRouteName()] ?? Feed;
  return <Page />;
}
