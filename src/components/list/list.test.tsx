/*
 * Checks which second line a row picks, when a tap on a row or its button calls `onPress`, and
 * that the long list draws its first payment. The tap cases share one mock, which is cleared
 * before each of them.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { FeatureListItem } from './FeatureListItem';
import LongListGallery from './longList.gallery';
import { secondLineOf } from './SecondLine';

// The cases remove the winner one at a time, which fixes the order progress, marquee, html, text.
// A progress of 0 still counts as given, whereas an empty `marqueText` or `subtitle` counts as
// absent.
test.each([
  [{ progress: 0, marqueText: 'news', htmlSubTitle: '<b>x</b>', subtitle: 'x' }, 'progress'],
  [{ marqueText: 'news', htmlSubTitle: '<b>x</b>', subtitle: 'x' }, 'marquee'],
  [{ marqueText: '', htmlSubTitle: '<b>x</b>', subtitle: 'x' }, 'html'],
  [{ subtitle: 'x' }, 'text'],
  [{ subtitle: '' }, undefined],
])('the second line for %j: %s', (given, kind) => expect(secondLineOf(given)).toBe(kind));

describe('a tap', () => {
  const onPress = jest.fn();
  // `props` is spread last, so a case can override the defaults.
  const draw = (props: object) =>
    render(
      <FeatureListItem
        title="Savings"
        subtitle="Not linked"
        actionLabel="Link"
        onPress={onPress}
        {...props}
      />,
    );
  // Without this, the call from the first case would still be counted in the second, which expects
  // 0.
  beforeEach(() => onPress.mockClear());

  // A button sits inside a row that has the same `onPress`, so exactly 1 call also rules out that
  // both react to one tap.
  test.each([
    ['on the row', {}, 'Savings', 1],
    ['on a row that only looks tappable', { noOnPress: true }, 'Savings', 0],
    ['on a disabled row', { disabled: true }, 'Savings', 0],
    ['on a row that leaves taps to others', { forceDisableTouchEvents: true }, 'Savings', 0],
    ['on the button', { actionLabelAsButton: true }, 'Link', 1],
    [
      'on the button of a row that only looks tappable',
      { actionLabelAsButton: true, noOnPress: true },
      'Link',
      1,
    ],
    [
      'on the button of a row that leaves taps to others',
      { actionLabelAsButton: true, forceDisableTouchEvents: true },
      'Link',
      1,
    ],
    ['on the button of a disabled row', { actionLabelAsButton: true, disabled: true }, 'Link', 0],
  ])('%s', async (_, props, text, calls) => {
    draw(props);
    // `getByText` throws when the text is absent, so a case expecting 0 calls can't pass merely
    // because nothing was drawn.
    await userEvent.press(screen.getByText(text));
    expect(onPress).toHaveBeenCalledTimes(calls);
  });
});

test('a long list renders the visible rows', () => {
  render(<LongListGallery />);
  // Index 0 is the heading "Day 1"; this is the subtitle of the row at index 1.
  expect(screen.getByText('Payment 1')).toBeTruthy();
  expect(screen.queryByText('Payment 1000')).toBeNull();
});
