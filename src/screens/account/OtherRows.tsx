import { useRef } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { config } from '../../config/config';
import { openInAppBrowser } from '../../platform/browser';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { LinkRow } from './LinkRow';

const page = `${config.website}/app`;

/** Accounts can only be deleted on the website, so the sheet has a link to it. */
function DeleteAccount() {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <LinkRow
        icon="icons/Frame-4_jy1jhr.png"
        title="Delete account"
        onPress={() => {
          clicked('(KA) Clicked Delete account on Kivo Profile');
          opened('(KA) Opened Delete account Pop Up');
          sheet.current?.present();
        }}
      />
      <MessageSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(400, '55%')]}
        label="Delete account"
        enableHandlePanningGesture={false}
        enableContentPanningGesture={false}
        imageUrl={pictureAddress('kivo-app/images/deleteAccount.png')}
        imageSize={{ width: 200, height: 150 }}
        title="Delete account?"
        htmlDescription={`Please visit <a href="${page}">${page}</a> to delete or make any changes to your account.`}
        buttonLabel="Got it"
        buttonHighlighted
        onButtonPress={() => {
          clicked('(KA) Clicked Got it on Delete account Pop Up');
          sheet.current?.dismiss();
        }}
      />
    </>
  );
}

export function OtherRows() {
  const { nav } = useServices();
  return (
    <>
      <LinkRow
        icon="icons/Frame-7_shmgzk.png"
        title="Help and support"
        onPress={() => {
          clicked('(KA) Clicked Help and support on Kivo Profile');
          nav.push('Loose', { screen: 'HelpAndSupport' });
        }}
      />
      <LinkRow
        icon="icons/Frame-5_gndwfh.png"
        title="Terms of service"
        onPress={() => {
          clicked('(KA) Clicked Terms of service on Kivo Profile');
          openInAppBrowser(`${config.website}/terms`);
        }}
      />
      <LinkRow
        icon="icons/Frame-3_y6qf2p.png"
        title="Privacy policy"
        onPress={() => {
          clicked('(KA) Clicked Privacy policy on Kivo Profile');
          openInAppBrowser(`${config.website}/privacy`);
        }}
      />
      <DeleteAccount />
    </>
  );
}
