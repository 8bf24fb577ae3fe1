import type { StyleProp, TextStyle } from 'react-native';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { currencyFormatted } from '../../utils/money';

interface AmountPeriodProps {
  title?: string;
  /** In dollars. */
  amount?: number | string;
  amount2?: number | string;
  amountColor?: Color;
  percentage?: number | string;
  period?: string;
  periodStyle?: StyleProp<TextStyle>;
  /** Shows an arrow that points up before the amount. */
  heroAmountVector?: boolean;
}

const isGiven = (value?: number | string) => value !== undefined && value !== null && value !== '';

/** Longer amounts get a smaller font. `undefined` keeps the font size of the text style. */
export function amountSize(text: string): number | undefined {
  return text.length > 4 && text.length <= 13 ? 46 - 2 * text.length : undefined;
}

function Amount({ amount, amountColor, heroAmountVector }: AmountPeriodProps) {
  const text = currencyFormatted(Number(amount));
  const fontSize = amountSize(text);
  return (
    <Stack row align="center">
      {heroAmountVector && (
        <Stack ml={-10}>
          <RenderIcon url="icons/Arrow_Thick_Up.png" size={30} />
        </Stack>
      )}
      <Text
        preset="large semiBold"
        color={amountColor}
        numberOfLines={1}
        adjustsFontSizeToFit
        shrink
        style={!!fontSize && { fontSize }}
      >
        {text}
      </Text>
    </Stack>
  );
}

export const AmountPeriod = (props: AmountPeriodProps) => (
  <Stack width={screenWidth * 0.44} justify="center" ml="s4" shrink>
    {!!props.title && <Text>{props.title}</Text>}
    {isGiven(props.amount) && <Amount {...props} />}
    {!!props.percentage && (
      <Text preset="large bold" color={props.amountColor}>
        {props.percentage}%
      </Text>
    )}
    {!!props.period && (
      <Text preset="small" color="grey30" mt="s2" style={props.periodStyle}>
        {props.period}
      </Text>
    )}
    {isGiven(props.amount2) && (
      <Text preset="body bold" color="red30">
        {currencyFormatted(Number(props.amount2))}
      </Text>
    )}
  </Stack>
);

interface QuoteHeroCardProps {
  bgColor?: Color;
  title?: string;
  author?: string;
}

export const QuoteHeroCard = ({ bgColor, title, author }: QuoteHeroCardProps) => (
  <Stack center p="s6" radius="br50" background={bgColor} style={{ minHeight: 200, overflow: 'hidden' }}>
    <Stack pin="all">
      <CustomImage
        source={pictureAddress('kivo-app/images/Group_1625_rxyk08.png')}
        contentFit="cover"
        style={{ flex: 1 }}
      />
    </Stack>
    <Text color="black" align="center">
      {title}
    </Text>
    {!!author && (
      <Text preset="headingLarge bold" color="orange20" align="center" mt="s2">
        - {author}
      </Text>
    )}
  </Stack>
);

interface SecondaryHeroDefaultLayoutProps extends AmountPeriodProps {
  bgColor?: Color;
  imgUrl?: string;
  imageSize?: number;
  disclaimer?: string;
}

export const SecondaryHeroDefaultLayout = ({
  bgColor,
  imgUrl,
  imageSize = 100,
  disclaimer,
  ...amounts
}: SecondaryHeroDefaultLayoutProps) => (
  <Stack p="s4" radius="br50" background={bgColor}>
    <Stack row align="center">
      <CustomImage source={imgUrl} style={{ width: imageSize, height: imageSize }} />
      <AmountPeriod {...amounts} />
    </Stack>
    {!!disclaimer && (
      <Text preset="small" align="center" mt="s3">
        {disclaimer}
      </Text>
    )}
  </Stack>
);

interface CommonHeroCardProps extends SecondaryHeroDefaultLayoutProps, QuoteHeroCardProps {
  heading?: string;
  isQuoteLayout?: boolean;
}

export const CommonHeroCard = ({ heading, isQuoteLayout, author, ...card }: CommonHeroCardProps) => (
  <Container>
    {!!heading && (
      <Text preset="headingLarge" role="heading" mb="s4">
        {heading}
      </Text>
    )}
    {isQuoteLayout ? (
      <QuoteHeroCard bgColor={card.bgColor} title={card.title} author={author} />
    ) : (
      <SecondaryHeroDefaultLayout {...card} />
    )}
  </Container>
);
