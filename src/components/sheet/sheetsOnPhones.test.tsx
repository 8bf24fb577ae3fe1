import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { ErrorMessage } from '../ui/ErrorMessage';
import { Text } from '../ui/Text';
import { CustomBottomSheet, type SheetHandle } from './CustomBottomSheet';
import { PageWithSheets } from './SheetHost';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('who listens to a phone hears nothing of the page beneath an open sheet, and an error at once', () => {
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
  const isHeard = (text: string) => !!screen.queryByText(text, { includeHiddenElements: false });
  expect(isHeard('Your banks')).toBe(true);

  act(() => sheet.current!.present());
  expect(AccessibilityInfo.sendAccessibilityEvent).toHaveBeenCalledWith(expect.anything(), 'focus');
  expect([isHeard('Your banks'), isHeard('Unlink this bank?')]).toEqual([false, true]);
  expect(AccessibilityInfo.announceForAccessibilityWithOptions).toHaveBeenCalledWith('No answer', {
    queue: true,
  });

  act(() => {
    fireEvent(screen.getByLabelText('Unlink'), 'accessibilityEscape');
    jest.advanceTimersByTime(1000);
  });
  expect(isHeard('Your banks')).toBe(true);
});
