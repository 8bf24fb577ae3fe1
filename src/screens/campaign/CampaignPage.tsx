import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { Halloween } from './Halloween';
import { HalloweenHorray } from './HalloweenHorray';
import { HalloweenRedeem } from './HalloweenRedeem';
import { ReviewAndWin } from './ReviewAndWin';

const pages: Record<string, ComponentType> = { Halloween, HalloweenHorray, HalloweenRedeem };

/** The page of a contest that its route names. They come in one file, with all that they share. */
export default function CampaignPage() {
  const Page = pages[useRouteName()] ?? ReviewAndWin;
  return <Page />;
}
