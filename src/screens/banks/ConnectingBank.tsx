import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FixedBottomSheetWrapper } from '../../components/sheet/FixedBottomSheetWrapper';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { Announcement } from '../../components/ui/Announcement';
import { config } from '../../config/config';
import { CommunicationChannel } from '../../constants/enums';
import { nameOfAccount } from '../../domains/banks/names';
import type { AccountInput } from '../../domains/banks/openPlaid';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { setPreferredCommunication } from '../../operations/user';
import { openInAppBrowser } from '../../platform/browser';
import { signOut } from '../../security/useSignOut';
import { goHome } from '../../services/goHome';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { clicked, opened } from '../../telemetry/events';
import { ProgressSheet } from './ProgressSheet';
import { bankAccountSteps } from './steps';
import { type Obstacle, useConnectBank } from './useConnectBank';

interface ConnectingBankProps {
  addAccountInputData: AccountInput;
  /** Returns to the previous screen afterwards, whatever the flow is. */
  returns?: boolean;
  /** Opens the choice of banks again. */
  onAddAnotherBank: () => unknown;
  /** Returns to the screen under this sheet. */
  onCloseConnectingBank: () => void;
}

type Sheet = Parameters<typeof KivoBottomSheet>[0] & { height?: number };

/** How long the last message is shown. */
const GOOD_BYE_MS = 5000;

const image = (name: string, width: number, height: number, marginVertical = 0) => ({
  imageUrl: pictureAddress(`kivo-app/images/${name}`),
  imageSize: { width, height, marginVertical },
});

const goodBye: Sheet = {
  ...image('Good-Bye-For-now.png', 151, 206),
  height: 440,
  title: 'Good bye for now',
  description: 'We’ll notify you as soon as it’s ready.',
};

/** A sheet over `LinkBankAccount`. It shows the progress of linking an account, and why it failed. */
export function ConnectingBank({
  addAccountInputData,
  returns,
  onAddAnotherBank,
  onCloseConnectingBank,
}: ConnectingBankProps) {
  const { nav } = useServices();
  const { step, obstacle, tryAgain } = useConnectBank(addAccountInputData, onCloseConnectingBank, returns);
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isGoodBye, setIsGoodBye] = useState(false);
  const [isNotifying, setIsNotifying] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const { accounts, institution } = addAccountInputData;
  const [linked] = accounts;

  async function notifyMe() {
    clicked('(KA) Clicked notify me on Taking Longer Screen');
    setIsNotifying(true);
    const input = { channel: CommunicationChannel.EMAIL };
    const problem = problemIn(checkSuccess(await fetch(setPreferredCommunication, { variables: { input } })));
    setIsNotifying(false);
    setHasFailed(!!problem);
    if (problem) return showToast({ type: 'error', message: problem });
    opened('(KA) Opened Goodbye for Now Screen');
    setIsGoodBye(true);
    later(goHome, GOOD_BYE_MS);
  }

  function acceptReview() {
    clicked('(KA) Clicked Okay on Account under review Screen');
    setIsGoodBye(true);
    const isSameUser = watchUser();
    // This signs the user out on whichever screen they are by then, but never another user.
    setTimeout(() => isSameUser() && signOut(), GOOD_BYE_MS);
  }

  const chatWithSupport = (event: `(KA) ${string}`) => ({
    linkLabel: 'Chat with support',
    onLinkPress() {
      clicked(event);
      openInAppBrowser(config.helpCenter);
    },
  });

  const alreadyLinked: Sheet = {
    ...image('account-already-linked-blue.png', 160, 160),
    height: 530,
    centerContent: false,
    buttonLabel: 'Add another account',
    onButtonPress: onAddAnotherBank,
    linkLabel: 'Cancel',
    onLinkPress: nav.pop,
  };

  const sheets: Record<Obstacle, Sheet> = {
    alreadyLinked: {
      ...alreadyLinked,
      title: 'Account already linked ',
      description: `You’ve already linked ${nameOfAccount({ accountName: linked?.name, mask: linked?.mask }, ' ****')}`,
    },
    linkedByOther: {
      ...alreadyLinked,
      title: 'Account already linked by another Kivo user',
      description: 'This account was already linked by another Kivo user',
    },
    unsupported: {
      ...image('bank-not-supported', 180, 180),
      height: 500,
      title: 'Sorry',
      description: `At the moment, we don't support \n${institution.name || 'this bank'}`,
      buttonLabel: 'Close',
      onButtonPress() {
        clicked('(KA) Clicked UnsupportedBank close ');
        nav.pop();
      },
    },
    noChecking: {
      ...image('link_a_checking_account.png', 180, 180),
      height: 500,
      title: 'Whoops!',
      description:
        'To use Kivo, you need to link your checking account which you use for everyday expenses and where you receive your wages',
      buttonLabel: 'Link checking account',
      onButtonPress() {
        clicked('(KA) Clicked Link Checking Account on Whoops Screen');
        onCloseConnectingBank();
      },
    },
    takingLonger: {
      ...image('This-is-taking-longer.png', 210, 120),
      height: 460,
      title: 'This is taking longer',
      description: 'Sorry for the inconvenience. We’ll notify you once it’s done.',
      buttonLabel: 'Notify me',
      isButtonLoading: isNotifying,
      onButtonPress: notifyMe,
      // If the request has failed, the user needs another way to leave this sheet.
      linkLabel: hasFailed ? 'Cancel' : undefined,
      onLinkPress: nav.pop,
    },
    mismatch: {
      ...image('name_mismatch.png', 226, 138),
      height: 500,
      title: 'ID Mismatch',
      description: 'Your bank details do not match with your personal information',
      buttonLabel: 'Link another account',
      onButtonPress() {
        clicked('(KA) Clicked Link Another Account on ID Mismatch Screen');
        return onAddAnotherBank();
      },
      ...chatWithSupport('(KA) Clicked Chat with Support on ID Mistmatch Screen'),
    },
    underReview: {
      ...image('account_under_review_banner', 172, 164, 20),
      height: 540,
      title: 'Account under review',
      description: 'Your account is being reviewed for ID mismatch. Please check after 24-\u206048 hours.',
      buttonLabel: 'Okay',
      onButtonPress: acceptReview,
      ...chatWithSupport('(KA) Clicked Chat with Support on Account under review Screen'),
    },
    failed: {
      ...image('plaid-link-error.png', 126, 133),
      height: 480,
      title: 'We couldn’t finish this',
      description: 'Please check your internet connection and try again.',
      buttonLabel: 'Try again',
      onButtonPress: tryAgain,
      linkLabel: 'Cancel',
      onLinkPress: nav.pop,
    },
  };

  const sheet = isGoodBye ? goodBye : obstacle && sheets[obstacle];
  if (!sheet) return <ProgressSheet steps={bankAccountSteps} current={step} />;
  const { height, ...content } = sheet;
  const message = `${sheet.title}. ${sheet.description}`;
  return (
    <FixedBottomSheetWrapper key={sheet.title} height={height} label={sheet.title}>
      <KivoBottomSheet centerContent {...content} />
      <Announcement>{message}</Announcement>
    </FixedBottomSheetWrapper>
  );
}
