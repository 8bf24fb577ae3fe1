import { useState } from 'react';
import { Accordion } from '../../components/accordion/Accordion';
import { HTMLRender } from '../../components/html/HTMLRender';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TouchPause } from '../../components/ui/TouchPause';
import { config } from '../../config/config';
import { useLeaveProgram } from '../../domains/drive/useLeaveProgram';
import { useGenericApi } from '../../hooks/useGenericApi';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { openLink } from '../../services/openLink';
import { openChat } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { addresses, type Faq, type NoticeRecord } from './content';
import { DriveQuestions } from './DriveQuestions';
import { FaqDimmer } from './FaqDimmer';
import { faqTypeOf, isAboutDriving } from './faqMapping';
import { Notice, paragraphs } from './Notice';

declare module '../../constants/routes' {
  interface ScreenParams {
    HelpAndSupport: { returnScreen: string };
  }
}

interface QuestionsProps {
  returnScreen?: string;
  isDriving: boolean;
}

/** The questions about the screen from which Help was opened. */
function Questions({ returnScreen, isDriving }: QuestionsProps) {
  const { data, isLoading, reload } = useGenericApi<{ data: Faq[] }>(
    addresses.faqsOf(faqTypeOf(returnScreen)),
    true,
  );
  if (isLoading) return <FaqDimmer />;
  const faqs = data?.data?.data ?? [];
  return (
    <>
      {(faqs.length > 0 || isDriving) && (
        <Text preset="h3" role="heading" mt="s6">
          FAQs
        </Text>
      )}
      {!data && <LoadFailed compact message="We couldn’t load the questions." onRetry={reload} />}
      {faqs.map(({ id, attributes }, index) => (
        <Accordion
          key={id}
          title={attributes.question}
          headerContentWidth="90%"
          initialExpanded={index === 0}
        >
          <HTMLRender html={attributes.answer} styles={paragraphs} />
        </Accordion>
      ))}
      {isDriving && <DriveQuestions isFirst={!faqs.length} />}
    </>
  );
}

export default function HelpAndSupport() {
  useOpened('(KA) Opened Help & Support screen');
  const { returnScreen } = useParams<'HelpAndSupport'>();
  const [isDriving, setIsDriving] = useState(false);
  if (!isDriving && isAboutDriving(returnScreen)) setIsDriving(true);
  const { canLeave, askToLeave, leaveSheet } = useLeaveProgram('HelpAndSupport');
  const { data } = useGenericApi<{ data: NoticeRecord[] }>(addresses.notice, true);
  const notice = isDriving ? undefined : data?.data?.data?.[0];

  return (
    <LayoutWrapper title="Help and support" withSafeView withScroll>
      <PageHeading title="Help and support" />
      <Container>
        {!!notice && <Notice {...notice} />}
        <FeatureListItem
          title="Chat with us"
          subtitle="Talk to our customer support team"
          iconUri="icons/chatBubbleYellowOverlay_unq3gu"
          iconSize={45}
          onPress={() => {
            clicked('(KA) Clicked chat with us on Help & Support screen');
            return openChat();
          }}
        />
        <FeatureListItem
          title="Fill a survey"
          subtitle="Let us know your experience"
          iconUri="icons/notePadBlueOverlay_l4xgsx"
          iconSize={45}
          lastItem
          onPress={() => {
            clicked('(KA) Clicked Fill a survey on Help & Support screen');
            return openLink(config.surveyUrl);
          }}
        />
        <Questions returnScreen={returnScreen} isDriving={isDriving} />
        {isDriving && canLeave && (
          <Stack mt="s4">
            <FeatureListItem
              title="Leave program"
              iconUri="icons/leaveProgram.png"
              iconSize={24}
              lastItem
              onPress={askToLeave}
            />
          </Stack>
        )}
        <Stack height={24} />
      </Container>
      {leaveSheet}
      {/* The notice loads late and moves the rows below it. Taps are ignored for a moment, so that nobody hits the
          wrong row. */}
      {!!notice && <TouchPause />}
    </LayoutWrapper>
  );
}
