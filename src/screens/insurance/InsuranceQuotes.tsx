import { useEffect } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Box } from '../../components/skeleton/Box';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useParams } from '../../hooks/useParams';
import { getInsuranceQuotesQuery } from '../../operations/drive';
import type { InsuranceQuote } from '../../operations/driveResponses';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { bulletsOf } from './bullets';

declare module '../../constants/routes' {
  interface ScreenParams {
    InsuranceQuotes: { flowName: string; isOnboarding: boolean };
  }
}

const InsuranceQuotesDimmer = () => (
  <Container>
    <Box height={300} />
    <Box height={300} />
  </Container>
);

function Quote({ quote }: { quote: InsuranceQuote }) {
  const { nav } = useServices();
  const { carrier, headline, description, large_image_url, click_url: url } = quote;

  function open() {
    clicked('(KA) Clicked View My Quote', { insurer: carrier, screenName: 'MediaAlpha qoutes screen' });
    nav.push('Loose', { screen: 'InsuranceMyQuote', params: { url } });
  }

  return (
    <Stack radius={10} background="#F8FAFC" mb="s4" pb="s4">
      <Stack center height={164} m="s2" radius={10} background="white" border="#EBEBEB">
        <CustomImage
          source={large_image_url}
          alt={carrier}
          style={{ width: 218, maxWidth: '100%', height: 105 }}
        />
      </Stack>
      <Container>
        <Text role="heading" preset="body medium" my="s2">
          {headline}
        </Text>
        {bulletsOf(description).map((bullet) => (
          <Stack key={bullet} row gap="s3" mb="s2">
            <Stack size={5} mt={7} radius="br100" background="grey20" style={{ flexShrink: 0 }} />
            <Text preset="small" color="secondary" shrink>
              {bullet}
            </Text>
          </Stack>
        ))}
        {!!url && <CustomButton label="View My Quote" mt="s2" onPress={open} />}
      </Container>
    </Stack>
  );
}

export function InsuranceQuotes() {
  const { flowName, isOnboarding } = useParams<'InsuranceQuotes'>();
  const { data, hasFailed, reload } = useGraphQL(getInsuranceQuotesQuery);
  const quotes = data && (data.getInsuranceQuotes ?? []);
  const noOfQuotes = quotes?.length;
  useEffect(() => opened('(KA) Opened Mediaalpha Quotes Screen ', { flowName, noOfQuotes }), [noOfQuotes]);

  // This is the last screen of the sign-up, so "back" opens Home.
  useBackKey(() => {
    if (isOnboarding) goHome();
    return !!isOnboarding;
  });

  return (
    <LayoutWrapper
      title="Auto insurance"
      withSafeView
      withScroll
      onBackPress={isOnboarding ? goHome : undefined}
    >
      <PageHeading title="Auto insurance" subTitle="Choose from the best quotes made for you!" />
      {!quotes && (hasFailed ? <LoadFailed onRetry={reload} /> : <InsuranceQuotesDimmer />)}
      {quotes?.length === 0 && (
        <Text color="secondary" align="center" m="s6">
          There are no quotes for you right now.
        </Text>
      )}
      <Container>
        {quotes?.map((quote, index) => (
          <Quote key={quote.ad_id ?? index} quote={quote} />
        ))}
      </Container>
    </LayoutWrapper>
  );
}
