import { act, render, screen, userEvent } from '@testing-library/react-native';
import { createRef } from 'react';
import { BackHandler, Keyboard, StyleSheet } from 'react-native';
import { Text } from '../ui/Text';
import { CustomBottomSheet, type SheetHandle } from './CustomBottomSheet';
import { SheetHost } from './SheetHost';

// The test can only read the sheet's position if JavaScript runs the animation.
jest.mock('../../platform/motion', () => ({ useNativeDriver: false }));

type BackKey = () => boolean | null | undefined;
const keys: BackKey[] = [];
const position = jest.fn();
const sheet = createRef<SheetHandle>();

beforeEach(() => {
  jest.useFakeTimers();
  position.mockClear();
  keys.length = 0;
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    keys.push(handler as BackKey);
    return { remove: () => keys.splice(keys.indexOf(handler as BackKey), 1) };
  });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

function open(props: Partial<React.ComponentProps<typeof CustomBottomSheet>> = {}) {
  render(
    <>
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={['50%']}
        positionCallback={position}
        {...props}
      >
        <Text>Unlink this bank?</Text>
      </CustomBottomSheet>
      <SheetHost />
    </>,
  );
  act(() => sheet.current!.present());
}
const settle = () => act(() => jest.advanceTimersByTime(1000));
const positions = () => position.mock.calls.map(([index]) => index);

test('a sheet reports opening and closing, and its content is removed', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  open();
  // The keyboard of a field on the page would cover the sheet.
  expect(dismiss).toHaveBeenCalled();
  expect(screen.getByText('Unlink this bank?')).toBeOnTheScreen();
  act(() => sheet.current!.dismiss());
  settle();
  expect(positions()).toEqual([0, -1]);
  expect(screen.queryByText('Unlink this bank?')).toBeNull();
  expect(keys).toHaveLength(0);
});

test('a sheet that is dismissed right after opening closes', () => {
  open();
  act(() => sheet.current!.dismiss());
  settle();
  position.mockClear();
  act(() => {
    sheet.current!.present();
    sheet.current!.dismiss();
  });
  settle();
  expect(positions()).toEqual([0, -1]);
});

type Element = ReturnType<typeof screen.getByTestId>;

/** The value of a style on the element or on its nearest ancestor that has one. */
function styleAt(element: Element, name: 'opacity' | 'marginBottom'): unknown {
  const value = typeof element.type === 'string' && StyleSheet.flatten(element.props.style)?.[name];
  return typeof value === 'number' ? value : styleAt(element.parent!, name);
}

test('a sheet with two heights dims the screen fully at the first one, and shows the end of its content there', () => {
  open({ snapPoints: [300, 500] });
  const beside = screen.getByTestId('beside-sheet', { includeHiddenElements: true });
  expect(styleAt(beside, 'opacity')).toBe(1);
  expect(styleAt(screen.getByText('Unlink this bank?'), 'marginBottom')).toBe(200);
});

/** A touch that has moved down by `dy` points. */
function finger(dy: number) {
  const touch = { touchActive: true, currentTimeStamp: dy + 1, previousTimeStamp: 0 };
  const coordinates = { currentPageX: 0, previousPageX: 0, currentPageY: dy, previousPageY: 0 };
  const touchBank = [{ ...touch, ...coordinates }];
  const history = { touchBank, numberActiveTouches: 1, indexOfSingleActiveTouch: 0 };
  return { touchHistory: { ...history, mostRecentTimeStamp: dy + 1 } };
}

test('a dragged sheet returns to its position when a list inside takes over the gesture', () => {
  open();
  const pushedDown = () => {
    const { transform } = StyleSheet.flatten(screen.getByLabelText('Sheet').props.style);
    return transform[0].translateY;
  };
  let area = screen.getByText('Unlink this bank?');
  while (!area.props.onResponderGrant) area = area.parent!;
  act(() => {
    area.props.onResponderGrant(finger(0));
    area.props.onResponderMove(finger(60));
  });
  expect(pushedDown()).toBe(60);
  act(() => area.props.onResponderTerminate(finger(60)));
  settle();
  expect(pushedDown()).toBe(0);
  expect(positions()).toEqual([0]);
});

const tapBeside = () => userEvent.press(screen.getByTestId('beside-sheet', { includeHiddenElements: true }));
const pressBack = () => act(() => void keys.at(-1)!());

test.each([
  ['a tap beside it', {}, tapBeside, [0, -1]],
  ['a tap beside a locked one', { enableContentPanningGesture: false }, tapBeside, [0]],
  ['the back key', { enableContentPanningGesture: false }, pressBack, [0, -1]],
  ['the back key, if the user can’t close the sheet', { enablePanDownToClose: false }, pressBack, [0]],
])('after %s', async (_, props, action, reported) => {
  open(props);
  await action();
  settle();
  expect(positions()).toEqual(reported);
});
