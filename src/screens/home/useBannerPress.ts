import { ProcessFlow } from '../../constants/enums';
import { useEnterDrive } from '../../domains/drive/useEnterDrive';
import type { BannerCard } from '../../operations/walletResponses';
import { openLink } from '../../services/openLink';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { isAboutPayment } from './paymentNotices';

const DRIVE = 'kivo://kivo-drive';

/** Returns a function that follows the link of a banner. `index` is the banner's position. */
export function useBannerPress(onPaymentLink: (link: string) => void) {
  const enterDrive = useEnterDrive();

  return async ({ title, description, deepLink }: BannerCard, index: number) => {
    const data = { position: index + 1, cardName: title, category: description };
    clicked('(KA) Clicked Banner on Kivo Home', data);
    if (deepLink === DRIVE) return enterDrive('Banner card');
    if (description === 'Auto Insurance') {
      const action = '(KA) Media alpha Swipeable Card Clicked';
      clicked(action, undefined, { iterable: true });
    }
    if (!deepLink) return;
    if (isAboutPayment(deepLink)) return onPaymentLink(deepLink);
    if (deepLink.includes('putting-together/upgrade'))
      stores.global.setFlow(ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST);
    await openLink(deepLink);
  };
}
