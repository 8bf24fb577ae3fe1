import { useNavigation } from '@react-navigation/native';
import { showToast } from '../../components/toast/showToast';
import { ProcessFlow } from '../../constants/enums';
import { enterDrive } from '../../domains/drive/enterDrive';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getKivodriveUser } from '../../operations/drive';
import type { BannerCard } from '../../operations/moneyAnswers';
import { links } from '../../platform/links';
import { problemIn } from '../../services/problemIn';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { isAboutPayment } from './paymentNotices';

const DRIVE = 'kivo://kivo-drive';

/** Follows the link of a banner, by its place among them. */
export function useBannerPress(onPaymentLink: (link: string) => void) {
  const fetch = useGraphQLFetch();
  const page = useNavigation();

  return async ({ title, description, deepLink }: BannerCard, place: number) => {
    const data = { position: place + 1, cardName: title, category: description };
    clicked('(KA) Clicked Banner on Kivo Home', data);
    if (deepLink === DRIVE) {
      const answer = await fetch(getKivodriveUser);
      // Whoever went elsewhere meanwhile has thought better of it.
      if (!page.isFocused()) return;
      const problem = problemIn(answer);
      if (problem) showToast({ type: 'error', message: problem });
      const user = answer && !answer.isError ? answer.data?.getKivodriveUser : undefined;
      enterDrive(user?.screen, 'Banner card');
    } else if (description === 'Auto Insurance') {
      const action = '(KA) Media alpha Swipeable Card Clicked';
      PushEvent({ category: 'clicked', action, label: action }, { iterable: true });
    }
    if (!deepLink) return;
    if (isAboutPayment(deepLink)) return onPaymentLink(deepLink);
    if (deepLink.includes('putting-together/upgrade'))
      stores.global.setFlow(ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST);
    await links.open(deepLink).catch(() => undefined);
  };
}
