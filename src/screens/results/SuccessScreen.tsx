import { CustomButton } from '../../components/button/CustomButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { AmountView } from '../../components/result/AmountView';
import { FeedbackComponent } from '../../components/result/FeedbackComponent';
import { transformValue } from '../../components/result/transformValue';
import { useThumbs } from '../../components/result/useThumbs';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useParams } from '../../hooks/useParams';
import { goHome } from '../../services/goHome';
import { clicked } from '../../telemetry/events';

interface SuccessScreenParams {
  amount: number | string;
  title: string;
  subTitle: string;
  showFeedback: boolean;
}

/** Ends a movement of money: the amount, what became of it, and how it went. */
export default function SuccessScreen() {
  const { amount, title = '', subTitle, showFeedback } = useParams<SuccessScreenParams>();
  const { thumbs, sheets } = useThumbs({
    name: transformValue(title),
    screenName: title,
    onPress: (thumb, isNew) =>
      isNew && clicked(`(KA) Clicked thumbs ${thumb} on Success screen (${title})`, { screenName: title }),
  });
  return (
    <LayoutWrapper withSafeView withKeyboardAvoidingView>
      <Stack
        fill
        align="center"
        justify={showFeedback ? 'center' : undefined}
        pt={showFeedback ? 0 : 32}
        px="s4"
      >
        <AmountView amount={amount} />
        <Text preset="h1" role="heading" align="center" mt="s4">
          {title}
        </Text>
        {!!subTitle && (
          <Text color="secondary" align="center" mt="s2" mb="s8">
            {subTitle}
          </Text>
        )}
        {showFeedback && <FeedbackComponent {...thumbs} />}
      </Stack>
      {!showFeedback && (
        <StickyFooter noBorder>
          <CustomButton label="Go to home" onPress={goHome} />
        </StickyFooter>
      )}
      {sheets}
    </LayoutWrapper>
  );
}
