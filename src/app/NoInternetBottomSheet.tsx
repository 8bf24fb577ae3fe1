import { useEffect, useRef } from 'react';
import type { SheetHandle } from '../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../components/sheet/MessageSheet';
import { noInternetSheetHeight } from '../components/sheet/NoInternetLogoSVG';
import { CHECK_CONNECTION } from '../constants/messages';
import { isConnected, onConnectivity } from '../platform/connectivity';
import { saveAndRestart } from '../stores/persist';
import { stores } from '../stores/stores';

/** Opens when the connection is lost, and closes when it is back. */
export default function NoInternetBottomSheet({ appRestartRequired }: { appRestartRequired: boolean }) {
  const sheet = useRef<SheetHandle>(null);
  const follow = (connected: boolean) => {
    if (!connected) sheet.current?.present();
    // Without meta information the app has to restart, so the sheet stays open.
    else if (stores.meta.data) sheet.current?.dismiss();
  };
  useEffect(() => onConnectivity(follow), []);

  return (
    <MessageSheet
      bottomSheetModalRef={sheet}
      snapPoints={[noInternetSheetHeight]}
      enableContentPanningGesture={false}
      enableHandlePanningGesture={false}
      noInternet
      title="No internet"
      description={CHECK_CONNECTION}
      buttonLabel={appRestartRequired ? 'Restart App' : 'Try again'}
      onButtonPress={async () => (appRestartRequired ? saveAndRestart() : follow(await isConnected()))}
    />
  );
}
