import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { BuyGiftCard } from './BuyGiftCard';
import { ChooseGiftCard } from './ChooseGiftCard';
import { MyGiftCardDetail } from './MyGiftCardDetail';
import { MyGiftCardDetailWeb } from './MyGiftCardDetailWeb';

const pages: Record<string, ComponentType> = { BuyGiftCard, MyGiftCardDetail, MyGiftCardDetailWeb };

/** The page of gift cards that its route names. What they share loads with them, not before the first screen. */
export default function GiftCardPage() {
  const Page = pages[useRouteName()] ?? ChooseGiftCard;
  return <Page />;
}
