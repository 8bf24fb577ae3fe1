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
  /** Asks for feedback instead of showing the button to Home. */
  showFeedback?: boolean;
  feedback: ReturnType<typeof useThumbs>;
  children: ReactNode;
}

/** The layout of the result screens that show an amount. */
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
      // Lets keyboard users scroll when the text is longer than the screen.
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
