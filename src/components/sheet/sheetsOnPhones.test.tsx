import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { ErrorMessage } from '../ui/ErrorMessage';
import { Text } from '../ui/Text';
import { CustomBottomSheet, type SheetHandle } from './CustomBottomSheet';
import { PageWithSheets } from './SheetHost';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an open sheet hides its page from screen readers, and errors are announced at once', () => {
  const sheet = createRef<SheetHandle>();
  render(
    <PageWithSheets>
      <Text>Your banks</Text>
      <CustomBottomSheet bottomSheetModalRef={sheet} snapPoints={['50%']} label="Unlink">
        <Text>Unlink this bank?</Text>
        <ErrorMessage message="No answer" />
      </CustomBottomSheet>
    </PageWithSheets>,
  );
  const isAccessible = (text: string) => !!screen.queryByText(text, { includeHiddenElements: false });
  expect(isAccessible('Your banks')).toBe(true);

  act(() => sheet.current!.present());
  expect(AccessibilityInfo.sendAccessibilityEvent).toHaveBeenCalledWith(expect.anything(), 'focus');
  expect([isAccessible('Your banks'), isAccessible('Unlink this bank?')]).toEqual([false, true]);
  expect(AccessibilityInfo.announceForAccessibilityWithOptions).toHaveBeenCalledWith('No answer', {
    queue: true,
  });

  act(() => {
    fireEvent(screen.getByLabelText('Unlink'), 'accessibilityEscape');
    jest.advanceTimersByTime(1000);
  });
  expect(isAccessible('Your banks')).toBe(true);
});
