import { HTMLRender } from '../../../components/html/HTMLRender';
import { RenderIcon } from '../../../components/image/RenderIcon';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import { extractTime24hoursFromDateString } from '../../../utils/dates';
import { inDollars } from '../../../utils/money';
import { counted } from '../../../utils/texts';
import { AvatarGroup } from './AvatarGroup';
import { Beside, colorOf, Figure, type HeroProps, heroAddress, Picture, Small } from './parts';

const Caption = ({ children }: { children?: string }) => <Text numberOfLines={2}>{children}</Text>;

function Badge({ info: { merchantLogoId, secondaryCategoryLogoId } }: HeroProps) {
  if (!secondaryCategoryLogoId) return null;
  const category = `icons/${secondaryCategoryLogoId}_colored`;
  return (
    <Stack style={{ position: 'absolute', top: 0, left: 8 }}>
      <RenderIcon
        url={merchantLogoId ? `icons/merchants/${merchantLogoId}` : category}
        fallbackImageUrl={category}
        size={32}
      />
    </Stack>
  );
}

export function TextHero({ info, isOutside }: HeroProps & { isOutside?: boolean }) {
  const { heroText, heroAmount, heroDate, heroDays, heroTextLine1, heroTextLine2, heroHighlightText } = info;
  const color = colorOf(info.primaryColor);
  return (
    <Beside
      picture={
        <>
          <Picture info={info} address={(isOutside && info.externalHeroImage) || undefined} />
          <Badge info={info} />
        </>
      }
    >
      {!!heroText && !!heroAmount && (
        <>
          <Caption>{heroText}</Caption>
          <Figure color={color} text={inDollars(heroAmount)} />
          <Small>{heroDate}</Small>
        </>
      )}
      {!!heroTextLine1 && !heroHighlightText && (
        <>
          <Text>{heroTextLine1}</Text>
          <HTMLRender html={heroTextLine2} />
        </>
      )}
      {!!heroDays && (
        <>
          <Text>{heroText}</Text>
          <Figure color={color} text={counted(heroDays, 'Day')} />
          <Small>{heroDate}</Small>
        </>
      )}
      {!!heroHighlightText && (
        <>
          <Text>{heroTextLine1}</Text>
          <Figure color={colorOf(info.heroHighlightTextColor)} text={heroHighlightText} />
          <Small>{info.heroTextLine3}</Small>
        </>
      )}
    </Beside>
  );
}

export const ExternalHero = (props: HeroProps) => <TextHero {...props} isOutside />;

export function Subscriptions({ info, cardId }: HeroProps) {
  const { subscriptions = [], heroImage, heroTextLine1, heroAmount, heroTextLine2 } = info;
  return (
    <Beside
      picture={
        subscriptions.length ? (
          <AvatarGroup images={subscriptions} cardId={cardId} />
        ) : (
          <Picture info={{}} address={heroImage && heroAddress(heroImage)} side={130} />
        )
      }
    >
      {!!heroTextLine1 && (
        <>
          <Caption>{heroTextLine1}</Caption>
          <Figure
            color={colorOf(info.primaryColor)}
            text={heroAmount === undefined ? undefined : inDollars(heroAmount)}
          />
          <Small>{heroTextLine2}</Small>
        </>
      )}
    </Beside>
  );
}

export function CreditScore({ info, updatedAt }: HeroProps & { updatedAt?: string }) {
  const { heroText, score, trend_icon, scoreChange, primaryColor } = info;
  return (
    <Beside picture={<Picture info={info} />}>
      <Caption>{heroText}</Caption>
      <Figure text={score} />
      {scoreChange !== undefined && (
        <Stack row align="center" gap="s1">
          <RenderIcon url={trend_icon && `icons/${trend_icon}`} size={16} />
          <Text color={colorOf(primaryColor)}>{counted(scoreChange, 'point')}</Text>
        </Stack>
      )}
      <Small>{updatedAt && `Last refreshed: ${extractTime24hoursFromDateString(updatedAt)}`}</Small>
    </Beside>
  );
}

export const CreditMessage = ({ info }: HeroProps) => (
  <Beside picture={<Picture info={info} />}>
    <Text preset="body semiBold" numberOfLines={2}>
      {info.heroTextLine1}
    </Text>
    {!!info.heroTextLine2 && (
      <Text preset="small" mt="s3">
        {info.heroTextLine2}
      </Text>
    )}
  </Beside>
);

export const PictureAlone = ({ info }: HeroProps) => (
  <Stack center py="s6">
    <Picture info={info} />
  </Stack>
);

const Offer = ({ info }: HeroProps) => (
  <>
    <Caption>{info.heroTextLine1}</Caption>
    <Figure color={colorOf(info.primaryColor)} text={info.heroTextLine2} />
    <Small>{info.heroTextLine3}</Small>
  </>
);

export const QuoteAd = ({ info }: HeroProps) => (
  <Beside picture={<Picture info={info} address={info.heroImage ?? ''} side={130} />}>
    <Offer info={info} />
  </Beside>
);

export const CashbackAd = ({ info, cardId }: HeroProps) => (
  <Beside
    picture={!!info.merchantLogoIds?.length && <AvatarGroup images={info.merchantLogoIds} cardId={cardId} />}
  >
    <Offer info={info} />
  </Beside>
);
