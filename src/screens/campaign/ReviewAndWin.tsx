import type { ReactNode } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { HTMLRender } from '../../components/html/HTMLRender';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Divider } from '../../components/layout/Divider';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { writeMail } from '../../components/toast/writeMail';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { screenWidth } from '../../platform/screen';
import { openStorePage } from '../../services/openStorePage';
import { clicked } from '../../telemetry/events';
import { campaign } from './colors';

const CONTENT_WIDTH = screenWidth - 32;

/** Removes the fixed line breaks on small phones, where such long lines don't fit. */
const lines = (text: string) => (CONTENT_WIDTH < 320 ? text.replace(/\n|<br>/g, ' ') : text);

interface PictureProps {
  name: string;
  width: number;
  height: number;
}

const Picture = ({ name, width, height }: PictureProps) => (
  <CustomImage
    source={pictureAddress(`kivo-app/images/${name}.png`)}
    style={{ width: Math.min(width, CONTENT_WIDTH), aspectRatio: width / height }}
  />
);

const Step = ({ number, title, children }: { number: number; title: string; children: ReactNode }) => (
  <Stack align="center" gap="s3" width="100%">
    <Text preset="h4" color={campaign.purple}>
      {`Step ${number}`}
    </Text>
    <Text preset="large" role="heading" align="center">
      {title}
    </Text>
    {children}
  </Stack>
);

const ActionButton = ({ label, onPress }: { label: string; onPress: () => unknown }) => (
  <CustomButton label={label} onPress={onPress} shadow="sh20" style={{ maxWidth: '60%' }} />
);

const rules = [
  'Only one review can be submitted from<br>your registered email id on the Kivo<br>app',
  'If you already submitted your<br>review in the past, you can edit it and<br>reshare',
  'Consideration of the edited review for<br>winning the contest will be ONLY once',
];

const Note = () => (
  <Stack mt="s6" width={Math.min(354, CONTENT_WIDTH)}>
    <CustomImage
      source={pictureAddress('kivo-app/images/review-and-win-note-bg.png')}
      contentFit="fill"
      style={{ position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' }}
    />
    <Stack px="s6" pt="s8" pb="s6">
      <Text preset="heading" role="heading">
        Note
      </Text>
      <HTMLRender html={`<ul>${rules.map((rule) => `<li>${lines(rule)}</li>`).join('')}</ul>`} />
    </Stack>
    <CustomImage
      source={pictureAddress('kivo-app/images/note-icon.png')}
      style={{ position: 'absolute', top: -18, left: -4, width: 50, height: 36 }}
    />
  </Stack>
);

export function ReviewAndWin() {
  return (
    <LayoutWrapper title="Review & Win Contest" withSafeView withScroll>
      <PageHeading
        title="Review & Win Contest"
        subTitle="Win with words! Write a detailed Play Store/App Store review for Kivo and win weekly cash prizes of up to $150."
      />
      <Stack align="center" px="s4" pb="s10" gap="s10">
        <Step number={1} title="Pay us a visit">
          <Text align="center">{lines('Visit the Kivo app page on Play Store or\nApp Store.')}</Text>
          <Stack center width="100%" py="s4" radius="br40" background="green80" shadow="sh10">
            <Picture name="kivo-app-store" width={290} height={276} />
          </Stack>
        </Step>
        <Step number={2} title="Write a review">
          <Text align="center">
            Share your story in 150-200 words on how the Kivo app helped you in a difficult situation.
          </Text>
          <ActionButton
            label="Write now →"
            onPress={() => {
              clicked('(KA) Clicked Write Now on Review and win screen');
              return openStorePage();
            }}
          />
          <Picture name="write-a-review" width={358} height={276} />
        </Step>
        <Step number={3} title="Keep us posted!">
          <Text align="center">
            {`After you post the review, take a screenshot and email it to ${config.feedbackEmail}`}
          </Text>
          <ActionButton
            label="Send mail →"
            onPress={() => {
              clicked('(KA) Clicked Send mail on Review and win screen');
              return writeMail(config.feedbackEmail);
            }}
          />
          <Picture name="send-email-feedback" width={367} height={254} />
        </Step>
        <Stack width="100%">
          <Divider />
        </Stack>
        <Stack align="center" gap="s3">
          <Text preset="text40 bold" role="heading" align="center" color={campaign.purple}>
            How will I get the prize?
          </Text>
          <Text align="center">
            {lines(
              'Top 10 detailed and well-written reviews will\nwin cash prizes that will be sent to the debit\ncard linked to your Kivo account within\n3-5 business days after the contest ends.',
            )}
          </Text>
          <Stack style={{ alignSelf: 'flex-end' }}>
            <Picture name="review-screen-icon" width={23} height={23} />
          </Stack>
        </Stack>
        <Note />
      </Stack>
    </LayoutWrapper>
  );
}
