import type { ComponentProps, ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { AmountView } from '../../components/result/AmountView';
import { FeedbackComponent } from '../../components/result/FeedbackComponent';
import type { useThumbs } from '../../components/result/useThumbs';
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
    <ScrollView
      contentContainerStyle={{
        flexGrow: 1,
        alignItems: 'center',
        justifyContent: showFeedback ? 'center' : undefined,
        paddingTop: showFeedback ? 0 : 32,
        paddingHorizontal: 16,
        paddingBottom: 16,
      }}
      showsVerticalScrollIndicator={false}
      // Within reach of the keyboard where the text is longer than the screen.
      tabIndex={0}
    >
      <AmountView {...amount} />
      {children}
      {showFeedback && <FeedbackComponent {...feedback.thumbs} />}
    </ScrollView>
    {!showFeedback && (
      <StickyFooter noBorder>
        <CustomButton label="Go to home" onPress={goHome} />
      </StickyFooter>
    )}
    {feedback.sheets}
  </LayoutWrapper>
);
