import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../button/CustomButton';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { Container } from './Container';
import { LayoutWrapper } from './LayoutWrapper';
import { PageHeading } from './PageHeading';
import { StickyFooter } from './StickyFooter';

interface FormPageProps
  extends Pick<
    Parameters<typeof LayoutWrapper>[0],
    'hideBack' | 'onBackPress' | 'isAuthenticationFlow' | 'headerRightComponent'
  > {
  title: string;
  subTitle?: string;
  /** Opens over another page: closed by a cross, and its heading stays in view. */
  modal?: boolean;
  /** Between the header and the heading: how far the person is. */
  progress?: ReactNode;
  children?: ReactNode;
  /** Above the button, always in view. */
  footer?: ReactNode;
  /** Without it the page has no button. */
  buttonLabel?: string;
  onSubmit?: () => unknown;
  isLoading?: boolean;
  disabled?: boolean;
}

/** A page that asks for something: its fields scroll, its button stays in view. */
export const FormPage = ({
  title,
  subTitle,
  modal = false,
  progress,
  children,
  footer,
  buttonLabel,
  onSubmit,
  isLoading,
  disabled,
  ...header
}: FormPageProps) => (
  <LayoutWrapper title={title} modal={modal} withSafeView withKeyboardAvoidingView {...header}>
    {progress}
    {/* Keyboards scroll it too, when nothing inside takes the focus. */}
    <ScrollView
      tabIndex={0}
      style={{ flex: 1 }}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      stickyHeaderIndices={modal ? [0] : undefined}
    >
      <PageHeading title={title} subTitle={subTitle} background={modal ? 'white' : undefined} />
      <Container>{children}</Container>
    </ScrollView>
    {!!buttonLabel && (
      <StickyFooter noBorder>
        {!!footer && <Stack mb="s4">{footer}</Stack>}
        <CustomButton label={buttonLabel} loading={isLoading} disabled={disabled} onPress={onSubmit} />
      </StickyFooter>
    )}
    {/* The next step of a form has a title of its own. */}
    <TouchPause key={title} />
  </LayoutWrapper>
);
