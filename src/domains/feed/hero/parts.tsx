import type { ReactNode } from 'react';
import { ProgressiveImage } from '../../../components/image/ProgressiveImage';
import { pictureAddress } from '../../../components/image/pictureAddress';
import { RowIcon } from '../../../components/image/RowIcon';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import type { Color, TextPreset } from '../../../constants/tokens';
import type { HeroTransaction, PrimaryCardInfo } from '../../../operations/feedResponses';
import { calendarDay, formatDateToDDMMMYYYY } from '../../../utils/dates';
import { getPfmBillsLogo } from '../../../utils/logos';
import { inDollars } from '../../../utils/money';
import { counted, getLongTextEllipisize } from '../../../utils/texts';

export interface HeroProps {
  info: PrimaryCardInfo;
  cardId?: string;
}

/** The backend sends colours as text. */
export const colorOf = (color?: string): Color => (color || 'primary') as Color;

export const heroAddress = (name: string): string => pictureAddress(`kivo-app/images/${name}`);

interface PictureProps extends HeroProps {
  address?: string;
  side?: number;
}

export function Picture({ info, address, side = 120 }: PictureProps) {
  const { heroImage, heroImageWidth, heroImageHeight } = info;
  const source = address ?? (heroImage && heroAddress(`${heroImage}.png`));
  return (
    <ProgressiveImage
      source={source}
      contentFit="contain"
      style={{ width: heroImageWidth || side, height: heroImageHeight || side, maxWidth: '100%' }}
    />
  );
}

/** The picture is on the left, the text on the right. */
export const Beside = ({ picture, children }: { picture: ReactNode; children: ReactNode }) => (
  <Stack row justify="between" px="s4" py="s6">
    <Stack width="50%" center>
      {picture}
    </Stack>
    <Stack width="46%" justify="center">
      {children}
    </Stack>
  </Stack>
);

/** The main figure of a card, on one line. */
export const Figure = ({ text, color }: { text?: string | number; color?: Color }) => (
  <Text
    preset="large"
    color={color}
    numberOfLines={1}
    adjustsFontSizeToFit={String(text).length > 6}
    minimumFontScale={0.6}
  >
    {text}
  </Text>
);

export const Small = ({ children, preset = 'small' }: { children?: ReactNode; preset?: TextPreset }) =>
  children ? (
    <Text preset={preset} color="secondary">
      {children}
    </Text>
  ) : null;

export const Disclaimer = ({ text }: { text?: string }) =>
  text ? (
    <Text preset="small medium" color="secondary" align="center" px="s4" mt="s2">
      {text}
    </Text>
  ) : null;

/** The logo of the merchant, or of the payment's category. */
export const payeeLogo = ({ merchantLogoId, secondaryCategoryLogoId }: PrimaryCardInfo) =>
  merchantLogoId
    ? `icons/merchants/${merchantLogoId}.png`
    : secondaryCategoryLogoId
      ? `icons/${secondaryCategoryLogoId}.png`
      : undefined;

export const Payee = ({ info, name }: { info: PrimaryCardInfo; name?: string }) => (
  <Stack row align="center" gap="s2">
    <Stack size={32} radius="br100" style={{ overflow: 'hidden' }}>
      <RowIcon url={payeeLogo(info)} size={32} />
    </Stack>
    <Text preset="h4" shrink numberOfLines={1}>
      {name}
    </Text>
  </Stack>
);

const nameOf = ({ merchantName, name = '' }: HeroTransaction): string =>
  getLongTextEllipisize(merchantName || name, 25);

export const TransactionIcon = ({ of, size }: { of: HeroTransaction; size: number }) => (
  <RowIcon url={getPfmBillsLogo(of)} size={size} />
);

export const TransactionWords = ({ of }: { of: HeroTransaction }) => (
  <Stack fill>
    <Text preset="h4 medium" numberOfLines={2}>
      {nameOf(of)}
    </Text>
    <Small>{of.secondaryCategoryName}</Small>
  </Stack>
);

export const TransactionAmount = ({ of }: { of: HeroTransaction }) => (
  <Stack align="end" style={{ flexShrink: 0 }}>
    <Text preset="h4">{inDollars(of.amount)}</Text>
    <Small>{formatDateToDDMMMYYYY(calendarDay(of.date))}</Small>
  </Stack>
);

export const TransactionLine = ({ of }: { of: HeroTransaction }) => (
  <Stack row align="center" gap="s3" px="s3" py="s2">
    <TransactionIcon of={of} size={48} />
    <TransactionWords of={of} />
    <TransactionAmount of={of} />
  </Stack>
);

export interface TotalProps {
  info: PrimaryCardInfo;
  color?: Color;
  background: Color;
}

export const Total = ({ info, color, background }: TotalProps) => (
  <Stack
    row
    justify="between"
    gap="s2"
    px="s4"
    py="s3"
    background={background}
    style={{ borderBottomLeftRadius: 10, borderBottomRightRadius: 10 }}
  >
    <Text
      preset="medium"
      color={color}
      shrink
    >{`Total for ${counted(info.transactions?.length ?? 0, 'transaction')}`}</Text>
    <Text preset="medium" color={color}>
      {inDollars(info.totalAmount)}
    </Text>
  </Stack>
);
