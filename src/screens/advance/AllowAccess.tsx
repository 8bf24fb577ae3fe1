import { useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { HTMLRender } from '../../components/html/HTMLRender';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { saveProsperasScoreMutation } from '../../operations/advance';
import { screenWidth } from '../../platform/screen';
import { services } from '../../services/services';
import { clicked } from '../../telemetry/events';
import { within } from '../../utils/within';
import { findScore } from './score';

const sources = [
  {
    icon: 'kivo-app/icons/bookAllow.png',
    title: 'Address book ',
    text: 'Syncing contacts will make it easier to send money to anyone from your contact list, even those without Kivo.',
  },
  {
    icon: 'kivo-app/icons/librayr.png',
    title: 'Photo Library ',
    text: 'Kivo uses meta data (not your photos) as part of many data sources to validate & deliver services.',
  },
  {
    icon: 'kivo-app/icons/mediaAllow.png',
    title: 'Media library ',
    text: 'Kivo uses meta data (not your videos or music) as part of many data sources to validate & deliver services.',
  },
];

const note = `We will not access, store or share any sensitive info.<br>Rest assured, your data is secure. <a href="${config.securityPage}">Learn more.</a>`;
const noteStyle = { fontSize: 12, lineHeight: 16, textAlign: 'center', color: '#6B6B6B' } as const;

/** How long to wait for the score. The decision about the advance is possible without it. */
const SCORE_TIMEOUT_MS = 15_000;

const requestDecision = () =>
  services.nav.push('PostAuth', { screen: 'PuttingTogether', params: { flow: 'AllowAccess' } });

/** Asks for access to the phone's data, from which a score for the cash advance is calculated. */
export default function AllowAccess() {
  useOpened('(KA) Opened Prosperas Access Screen');
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isScoring, setIsScoring] = useState(false);

  async function allow() {
    clicked('(KA) Clicked Allow Access on Prosperas Access Screen');
    setIsScoring(true);
    await within(SCORE_TIMEOUT_MS, async () => {
      const input = await findScore();
      if (input) await fetch(saveProsperasScoreMutation, { variables: { input } });
    });
    setIsScoring(false);
    later(requestDecision);
  }

  function skip() {
    clicked('(KA) Clicked Skip on Prosperas Access Screen');
    requestDecision();
  }

  return (
    <LayoutWrapper withScroll withSafeView background="#FFCF70">
      <CustomImage
        source={pictureAddress('kivo-app/images/allowpermissions.png')}
        style={{ width: screenWidth, height: screenWidth * 0.55, backgroundColor: '#FFCF70' }}
      />
      <Container>
        <Text role="heading" preset="h1" mt="s4">
          Allow permissions
        </Text>
        {sources.map(({ icon, title, text }, index) => (
          <FeatureListItem
            key={icon}
            iconUri={pictureAddress(icon)}
            iconSize={22}
            title={title}
            titleSuffixComponent={
              <Text preset="small" color="kivoGreenDark" ml="s1">
                (optional)
              </Text>
            }
            subtitle={text}
            maxSubTitleLines={5}
            maxContentWidth="100%"
            lastItem={index === sources.length - 1}
          />
        ))}
      </Container>
      <Stack fill />
      <StickyFooter noBorder noSticky>
        <HTMLRender html={note} bStyles={noteStyle} />
        <CustomButton label="Allow Permissions" mt="s4" loading={isScoring} onPress={allow} />
        <Press onPress={skip} disabled={isScoring} py="s3" style={{ alignSelf: 'center' }}>
          <Text preset="body semiBold" underline>
            Skip
          </Text>
        </Press>
      </StickyFooter>
    </LayoutWrapper>
  );
}
