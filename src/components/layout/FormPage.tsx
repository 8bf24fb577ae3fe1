import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../button/CustomButton';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { Container } from './Container';
import { LayoutWrapper } from './LayoutWrapper';
import { PageHeading } from './PageHeading';
import { StickyFooter } from './StickyFooter';
import { useFieldInView } from './useFieldInView';

interface FormPageProps
  extends Pick<
    Parameters<typeof LayoutWrapper>[0],
    'hideBack' | 'onBackPress' | 'isAuthenticationFlow' | 'headerRightComponent'
  > {
  title: string;
  subTitle?: string;
  /** For forms that open over another screen: a cross closes them, and the heading stays visible. */
  modal?: boolean;
  /** Shown above the heading. */
  progress?: ReactNode;
  children?: ReactNode;
  /** Shown above the button. */
  footer?: ReactNode;
  /** If missing, there is no button. */
  buttonLabel?: string;
  onSubmit?: () => unknown;
  isLoading?: boolean;
  disabled?: boolean;
}

/** A form whose fields scroll while its button stays visible. */
export function FormPage({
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
}: FormPageProps) {
  const { area, fields } = useFieldInView(title, modal);
  return (
    <LayoutWrapper title={title} modal={modal} withSafeView withKeyboardAvoidingView {...header}>
      {progress}
      {/* `tabIndex` lets keyboard users scroll a form that has nothing to focus. */}
      <ScrollView
        {...area}
        tabIndex={0}
        style={{ flex: 1 }}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        stickyHeaderIndices={modal ? [0] : undefined}
      >
        <PageHeading title={title} subTitle={subTitle} background={modal ? 'white' : undefined} />
        <Stack {...fields}>
          <Container>{children}</Container>
        </Stack>
      </ScrollView>
      {(!!buttonLabel || !!footer) && (
        <StickyFooter noBorder>
          {!!footer && <Stack mb="s4">{footer}</Stack>}
          {!!buttonLabel && (
            <CustomButton label={buttonLabel} loading={isLoading} disabled={disabled} onPress={onSubmit} />
          )}
        </StickyFooter>
      )}
      {/* The `key` restarts the pause for each step of a form, so that a double tap doesn't press a button of the next
          step. */}
      <TouchPause key={title} />
    </LayoutWrapper>
  );
}
