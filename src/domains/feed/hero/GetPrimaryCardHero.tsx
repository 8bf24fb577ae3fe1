import type { ComponentType } from 'react';
import { ProgressiveImage } from '../../../components/image/ProgressiveImage';
import { pictureAddress } from '../../../components/image/pictureAddress';
import { config } from '../../../config/config';
import type { PrimaryCard } from '../../../operations/feedResponses';
import { lookUp } from '../../../utils/records';
import {
  BillVariation,
  BudgetLegend,
  BudgetStack,
  InOutVariation,
  MonthlySpendsChart,
  PaidMore,
  PaymentBudget,
  PaymentVariation,
} from './charts';
import {
  CashbackAd,
  CreditMessage,
  CreditScore,
  ExternalHero,
  PictureAlone,
  QuoteAd,
  Subscriptions,
  TextHero,
} from './figures';
import type { HeroProps } from './parts';
import { MultipleCardPayment, TransactionList } from './payments';

type Hero = ComponentType<HeroProps & { type?: string; updatedAt?: string }>;

/** The main part of a card, by the card's type. */
const heroes: Record<string, Hero> = {
  pc1: TextHero,
  pc12: TextHero,
  pc102: TextHero,
  pc103: TextHero,
  pc104: TextHero,
  pc105: TextHero,
  pc110: TextHero,
  pc114: TextHero,
  pc113: ExternalHero,
  pc2: TransactionList,
  pc11: TransactionList,
  pc101: MultipleCardPayment,
  pc3: BillVariation,
  pc106: BillVariation,
  pc4: MonthlySpendsChart,
  pc107: BudgetStack,
  pc108: BudgetLegend,
  pc5: PaymentVariation,
  pc6: InOutVariation,
  pc112: InOutVariation,
  pc7: Subscriptions,
  pc115: Subscriptions,
  pc8: CreditScore,
  pc9: CreditMessage,
  pc10: PictureAlone,
  pc15: PaidMore,
  pc109: PaidMore,
  pc16: PaymentBudget,
  pc111: PaymentBudget,
  ad1: QuoteAd,
  ad3: CashbackAd,
};

/** Cards of an unknown type show their own picture, or a default one. */
export function GetPrimaryCardHero({ card }: { card?: PrimaryCard }) {
  const { _id, cardTypeId = '', primaryCardInfo = {}, featuredImage, updatedAt } = card ?? {};
  const Hero = lookUp(heroes, cardTypeId);
  if (Hero) return <Hero info={primaryCardInfo} cardId={_id} type={cardTypeId} updatedAt={updatedAt} />;
  return (
    <ProgressiveImage
      source={pictureAddress(featuredImage || config.cardCoverPicture)}
      contentFit="cover"
      style={{ width: '100%', height: 200 }}
    />
  );
}
