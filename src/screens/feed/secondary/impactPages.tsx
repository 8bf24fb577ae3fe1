/*
 * Holds the pages and small panels that need little or no data from the card: messages with a
 * picture, the effects of NSF fees, a savings calculator and a notice for days without
 * transactions. Message gives two of the pages their common layout. The calculator keeps the
 * chosen monthly amount as its only state, and the rest of what it shows is fixed or computed from
 * that.
 */
import { useState } from 'react';
import { CustomButton } from '../../../components/button/CustomButton';
import { BarChart } from '../../../components/charts/BarChart';
import { CustomImage } from '../../../components/image/CustomImage';
import { pictureAddress } from '../../../components/image/pictureAddress';
import { Container } from '../../../components/layout/Container';
import { Divider } from '../../../components/layout/Divider';
import { FeatureListItem } from '../../../components/list/FeatureListItem';
import { Press } from '../../../components/ui/Press';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import { useServices } from '../../../services/useServices';
import { report } from '../../../telemetry/events';
import { numberWithCommas } from '../../../utils/money';

interface MessageProps {
  picture: string;
  title: string;
  text: string;
}

/**
 * The block grows to fill the space it gets and centres its content. The picture may shrink, so on
 * a low screen it gives up height before the text does.
 */
const Message = ({ picture, title, text }: MessageProps) => (
  <Stack center px="s6" py="s4" gap="s3" style={{ flexGrow: 1 }}>
    <CustomImage
      source={pictureAddress(`kivo-app/images/${picture}`)}
      contentFit="contain"
      style={{ width: 250, height: 200, flexShrink: 1 }}
    />
    <Text preset="h3" role="heading" align="center">
      {title}
    </Text>
    <Text color="secondary" align="center">
      {text}
    </Text>
  </Stack>
);

interface AllGoodProps {
  /** For the analytics event: the tab that contains this page, and the name of the card. */
  tabType: string;
  cardType?: string;
}

/**
 * The outer Stack lets the message take the free height, which pushes the button to the bottom.
 */
export function AllGood({ tabType, cardType = '' }: AllGoodProps) {
  const { nav } = useServices();
  return (
    <Stack style={{ flexGrow: 1 }}>
      <Message
        picture="allGood_urbqh8.png"
        title="You’re all good!"
        text="This doesn’t change anything else for you. Your transactions show in detail what came in and what you spent."
      />
      <Container>
        <CustomButton
          label="Go to transactions"
          onPress={() => {
            // The empty default for cardType keeps the word "undefined" out of this event. The
            // press is reported before the page is left.
            report('clicked', `(KA) Clicked Go to transactions ${tabType} ${cardType}`);
            nav.push('PostAuth', { screen: 'Transactions' });
          }}
        />
      </Container>
    </Stack>
  );
}

export const MayorMaynotImpacted = () => (
  <Message
    picture="mayormaynotImpacted.png"
    title="You may or may not have been impacted"
    text="We found this in your account while you were not using Kivo. Check what is new to stay in control of your money."
  />
);

/**
 * Each title is also the key of its row and part of its analytics event. Titles must therefore
 * differ, and rewording one changes the name of the event.
 */
const fees = [
  {
    title: 'Negative Impact on credit score',
    text: 'Unpaid fees can lower your credit score, and with it your chances of getting a loan from a bank.',
  },
  {
    title: 'Can lead to legal hurdles',
    text: 'Writing a check or making a payment when you know that the money isn’t there can get you into trouble with the law.',
  },
];

/**
 * A press on one of these rows is reported and has no other effect. The titles may wrap and the
 * texts can take up to ten lines, since nothing opens to show the rest.
 */
export const NsfFeeCharged = () => (
  <Container>
    <Text preset="small">This is how you will get impacted if NSF fees gets charged again and again.</Text>
    <Divider />
    {fees.map(({ title, text }, index) => (
      <FeatureListItem
        key={title}
        iconUri="icons/Frame-3_y6qf2p"
        iconSize={24}
        title={title}
        allowTitleWrap
        subtitle={text}
        maxSubTitleLines={10}
        onPress={() => report('clicked', `(KA) ${title}`)}
        actionIcon={<Stack />}
        lastItem={index === fees.length - 1}
      />
    ))}
  </Container>
);

/**
 * The first amount is the one chosen at the start. It also appears in the fixed text of
 * IncomeVsSpend: $200 a month grows to 200 × 150 = $30,000. Whoever changes the first amount or
 * the growth must change that text too.
 */
const monthly = [200, 300, 500] as const;
/** What one dollar a month grows to in ten years. */
const GROWTH = 150;
/**
 * Ten bars from 2023-01 to 2032-01, with heights from 10 to 100 in equal steps. They show a rising
 * trend and don't depend on the chosen amount. Since they are built once for the module, the chart
 * receives the same array on each render.
 */
const bars = Array.from({ length: 10 }, (_, year) => ({
  date: `${2023 + year}-01`,
  amount: (year + 1) * 10,
}));

/**
 * Pressing an amount stores it, and the next render computes the total from it: 500 gives 500 ×
 * 150, shown as 75,000. The total lies over the top left of the chart, where the bars are lowest.
 * It is positioned absolutely, so it takes no height from the chart.
 */
export function IncomeVsSpend() {
  // The type argument is needed because monthly is constant: its first element has the type 200,
  // and the state would then refuse 300 and 500.
  const [amount, setAmount] = useState<number>(monthly[0]);
  return (
    <Container>
      <Text preset="h4" role="heading">
        This is how you have been impacted
      </Text>
      <Divider />
      <Text preset="small">
        Save at least 20% of what you earn each month. With $200 a month, invested for 10 years, that grows to
        $30,000.
      </Text>
      <Stack row gap="s2" p="s2" my="s4" radius="br40" background="grey80" border="grey60">
        {monthly.map((one) => {
          // Exactly one button matches, because the amounts differ and the state only ever holds
          // one of them. The flag sets both the colours and aria-pressed, so screen readers learn
          // of the choice too.
          const isChosen = one === amount;
          return (
            <Press
              key={one}
              aria-pressed={isChosen}
              fill
              center
              height={44}
              radius="br40"
              background={isChosen ? 'kivoLimeDark' : 'white'}
              onPress={() => setAmount(one)}
            >
              <Text preset="small semiBold" color={isChosen ? 'white' : 'black'}>
                ${one}/mo
              </Text>
            </Press>
          );
        })}
      </Stack>
      <Stack style={{ borderLeftWidth: 1, borderBottomWidth: 1, borderColor: '#B7B7B7' }}>
        <Stack style={{ position: 'absolute', left: 12, top: 0 }}>
          <Text preset="small" color="secondary">
            Grows to
          </Text>
          <Text preset="headingLarge" color="kivoLimeDark">
            {numberWithCommas(amount * GROWTH)}
          </Text>
        </Stack>
        <BarChart chartId="growth" chartData={{ data: bars }} />
      </Stack>
      <Stack row justify="between" mt="s2">
        {['2023', '(10Yrs Tenure)', '2033'].map((text) => (
          <Text key={text} preset="small" color="secondary">
            {text}
          </Text>
        ))}
      </Stack>
    </Container>
  );
}

export const NoTransactionFound = () => (
  <Stack row align="center" p="s3" radius={10} border="grey60">
    <Stack width="40%" align="center">
      <CustomImage
        source={pictureAddress('kivo-app/images/noTransaction.png')}
        contentFit="contain"
        style={{ width: 86, height: 62 }}
      />
    </Stack>
    <Stack width="60%">
      <Text preset="small medium">No Transactions found!</Text>
      <Text preset="small" color="secondary">
        You may not have any transactions on this day.
      </Text>
    </Stack>
  </Stack>
);
