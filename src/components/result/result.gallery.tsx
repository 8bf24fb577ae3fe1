import { useState } from 'react';
import { screenHeight } from '../../platform/screen';
import { Specimen } from '../gallery/Specimen';
import { AmountView } from './AmountView';
import { FeedbackComponent } from './FeedbackComponent';
import { FeedbackState, type FeedbackStateProps } from './FeedbackState';

const success = 'v1666177347/kivo-app/images/success_oso6b8.png';
const stay = () => undefined;

const pages: [name: string, props: FeedbackStateProps][] = [
  [
    'centred',
    {
      pageTitle: ' ',
      imageURL: success,
      title: 'Your bank account is unlinked',
      info: 'You can link it again whenever you like.',
      buttonLabel: 'Done',
      linkLabel: 'Link another account',
    },
  ],
  [
    'split, two ways on',
    {
      isSplitView: true,
      splitImageViewBgColor: 'kivoGreenLight',
      showOnlySupportIcon: true,
      imageURL: success,
      title: 'Hooray! Your sign up is complete.',
      info: 'To use all that Kivo offers, link a checking account next.',
      buttonLabel: 'Link checking account',
      linkLabel: 'Why checking account?',
    },
  ],
  [
    'split, round picture, working',
    {
      isSplitView: true,
      imageRounded: true,
      splitImageViewBgColor: 'yellow70',
      imageURL: success,
      title: 'Almost there',
      info: 'This takes a few seconds.',
      buttonLabel: 'Continue',
      isLoading: true,
    },
  ],
  [
    'split, with steps',
    {
      isSplitView: true,
      splitImageViewBgColor: 'kivoGreenLight',
      showBackBtnInSplitView: true,
      onBackPress: stay,
      imageURL: 'kivo-app/images/allset.png',
      title: 'Three steps to the road',
      title1Liner: true,
      driveInstructionsData: [
        { iconUri: 'icons/bellHighlighted_h839km', title: 'Switch notifications on' },
        {
          iconUri: 'icons/phonebook_Icon',
          title: 'Choose whom we may call when something happens on the road',
        },
        { iconUri: 'icons/phoneIcon', title: 'Keep the phone with you' },
      ],
      roundedButton: true,
    },
  ],
  [
    'on a picture',
    {
      titleAndSubTitleOnImage: true,
      imageURL: 'kivo-app/images/success-rocket-money.png',
      title: 'Money sent',
      info: 'Maya gets it within minutes.',
      kivoSendTransactionId: 'transaction',
      buttonLabel: 'Close',
    },
  ],
  [
    'with thumbs',
    {
      lottieName: 'success',
      title: 'Check your inbox',
      info: 'We sent a link to',
      email: 'maya@kivo.example',
      redeemVoucher: true,
      showFeedback: true,
      buttonLabel: 'Close',
    },
  ],
  [
    'link working',
    {
      pageTitle: ' ',
      imageURL: success,
      title: 'Are you sure?',
      buttonLabel: 'Keep it',
      linkLabel: 'Delete it',
      isLinkLoading: true,
    },
  ],
];

function Thumbs() {
  const [chosen, setChosen] = useState<'up' | 'down'>('up');
  return (
    <FeedbackComponent
      thumbUpSelected={chosen === 'up'}
      thumbDownSelected={chosen === 'down'}
      handleThumbsUp={() => setChosen('up')}
      handleThumbsDown={() => setChosen('down')}
    />
  );
}

export default function ResultGallery() {
  return (
    <>
      {pages.map(([name, props]) => (
        <Specimen key={name} name={`FeedbackState, ${name}`} wide height={Math.min(screenHeight, 844)}>
          <FeedbackState onButtonPress={stay} onLinkPress={stay} {...props} />
        </Specimen>
      ))}
      <Specimen name="AmountView" wide>
        <AmountView amount="1,250.00" />
      </Specimen>
      <Specimen name="FeedbackComponent">
        <Thumbs />
      </Specimen>
    </>
  );
}
