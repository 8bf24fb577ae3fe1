import type { ComponentProps, ReactNode } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { AmountView } from '../../components/result/AmountView';
import { FeedbackComponent } from '../../components/result/FeedbackComponent';
import type { useThumbs } from '../../components/result/useThumbs';
import { Stack } from '../../components/ui/Stack';
import { goHome } from '../../services/goHome';

interface AmountPageProps extends ComponentProps<typeof AmountView> {
  /** Asks how it went, in place of the way home. */
  showFeedback?: boolean;
  feedback: ReturnType<typeof useThumbs>;
  children: ReactNode;
}

/** Ends a movement of money: the amount, and below it what became of it. */
export const AmountPage = ({ showFeedback, feedback, children, ...amount }: AmountPageProps) => (
  <LayoutWrapper withSafeView withKeyboardAvoidingView>
    <Stack
      fill
      align="center"
      justify={showFeedback ? 'center' : undefined}
      pt={showFeedback ? 0 : 32}
      px="s4"
    >
      <AmountView {...amount} />
      {children}
      {showFeedback && <FeedbackComponent {...feedback.thumbs} />}
    </Stack>
    {!showFeedback && (
      <StickyFooter noBorder>
        <CustomButton label="Go to home" onPress={goHome} />
      </StickyFooter>
    )}
    {feedback.sheets}
  </LayoutWrapper>
);
