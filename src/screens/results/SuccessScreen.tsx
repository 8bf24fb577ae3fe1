import { AnnouncedOnce } from '../../components/result/AnnouncedOnce';
import { transformValue } from '../../components/result/transformValue';
import { useThumbs } from '../../components/result/useThumbs';
import { Text } from '../../components/ui/Text';
import { useParams } from '../../hooks/useParams';
import { clicked } from '../../telemetry/events';
import { AmountPage } from './AmountPage';

interface SuccessScreenParams {
  amount: number | string;
  title: string;
  subTitle: string;
  showFeedback: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    SuccessScreen: SuccessScreenParams;
  }
}

export default function SuccessScreen() {
  const { amount, title = '', subTitle, showFeedback } = useParams<'SuccessScreen'>();
  const feedback = useThumbs({
    name: transformValue(title),
    screenName: title,
    onPress: (thumb, isNew) =>
      isNew && clicked(`(KA) Clicked thumbs ${thumb} on Success screen (${title})`, { screenName: title }),
  });
  return (
    <AmountPage amount={amount} showFeedback={showFeedback} feedback={feedback}>
      <AnnouncedOnce>
        <Text preset="h1" role="heading" align="center" mt="s4">
          {title}
        </Text>
        {!!subTitle && (
          <Text color="secondary" align="center" mt="s2" mb="s8">
            {subTitle}
          </Text>
        )}
      </AnnouncedOnce>
    </AmountPage>
  );
}
