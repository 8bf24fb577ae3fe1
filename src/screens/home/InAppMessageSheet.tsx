import { type RefObject, useEffect, useRef } from 'react';
import { Icon } from '../../components/icons/Icon';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import type { InAppMessage } from '../../platform/marketing/dueMessages';
import { MessagePage } from '../../platform/webView/MessagePage';
import { openLink } from '../../services/openLink';
import { stores } from '../../stores/stores';

interface InAppMessageSheetProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  message: InAppMessage;
  onClosed: () => void;
}

/** A message of the marketing service. */
export function InAppMessageSheet({ bottomSheetModalRef, message, onClosed }: InAppMessageSheetProps) {
  const label = message.title ?? 'Message from Kivo';
  const clickedUrl = useRef<string>(undefined);
  useEffect(() => {
    stores.preference.addShownMessage(message.id);
    message.report('trackInAppOpen');
    // After this the service no longer sends the message.
    message.report('inAppConsume');
    return () => {
      onClosed();
      const url = clickedUrl.current;
      message.report(
        'trackInAppClose',
        url ? { closeAction: 'link', clickedUrl: url } : { closeAction: 'back' },
      );
    };
  }, []);
  const close = () => bottomSheetModalRef.current?.dismiss();

  /** Each link closes the message. Some do nothing else, such as "iterable://dismiss": `openLink` ignores them. */
  function follow(url: string) {
    // The second tap of a double tap.
    if (clickedUrl.current) return;
    clickedUrl.current = url;
    message.report('trackInAppClick', { clickedUrl: url });
    close();
    openLink(url);
  }

  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={['80%']}
      label={label}
      noPadding
      // The page scrolls with the same gesture.
      enableContentPanningGesture={false}
    >
      {/* The button is above the page but comes after it, because the Tab key can only leave a page at its end. */}
      <Stack fill style={{ flexDirection: 'column-reverse' }}>
        <Stack fill>
          <MessagePage html={message.html} label={label} onLink={follow} onCrash={close} />
        </Stack>
        <Stack row justify="end">
          <Press label="Close" size={48} center onPress={close}>
            <Icon name="close" size={20} />
          </Press>
        </Stack>
      </Stack>
    </CustomBottomSheet>
  );
}
