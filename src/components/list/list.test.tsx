import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';
import { FeatureListItem } from './FeatureListItem';
import { LongList } from './LongList';
import { secondLineOf } from './SecondLine';

test.each([
  [{ progress: 0, marqueText: 'news', htmlSubTitle: '<b>x</b>', subtitle: 'x' }, 'progress'],
  [{ marqueText: 'news', htmlSubTitle: '<b>x</b>', subtitle: 'x' }, 'marquee'],
  [{ marqueText: '', htmlSubTitle: '<b>x</b>', subtitle: 'x' }, 'html'],
  [{ subtitle: 'x' }, 'text'],
  [{ subtitle: '' }, undefined],
])('%j draws %s', (given, kind) => expect(secondLineOf(given)).toBe(kind));

describe('a tap', () => {
  const onPress = jest.fn();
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
  beforeEach(() => onPress.mockClear());

  test.each([
    ['on the row', {}, 'Savings', 1],
    ['on a row that looks active but is not', { noOnPress: true }, 'Savings', 0],
    ['on a disabled row', { disabled: true }, 'Savings', 0],
    ['on a row that leaves taps to others', { forceDisableTouchEvents: true }, 'Savings', 0],
    ['on the button', { actionLabelAsButton: true }, 'Link', 1],
    ['on the button of a row without a tap', { actionLabelAsButton: true, noOnPress: true }, 'Link', 1],
    [
      'on the button of a row that leaves taps',
      { actionLabelAsButton: true, forceDisableTouchEvents: true },
      'Link',
      1,
    ],
    ['on the button of a disabled row', { actionLabelAsButton: true, disabled: true }, 'Link', 0],
  ])('%s', async (_, props, text, calls) => {
    draw(props);
    await userEvent.press(screen.getByText(text));
    expect(onPress).toHaveBeenCalledTimes(calls);
  });
});

test('a long list shows the rows of the place that it was scrolled to', () => {
  const data = Array.from({ length: 2000 }, (_, place) => place);
  const renderRow = (place: number) => <Text>{`Row ${place}`}</Text>;
  render(<LongList data={data} rowHeight={100} renderRow={renderRow} />);
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent: { contentOffset: { x: 0, y } } });
  const isShown = (place: number) => screen.queryByText(`Row ${place}`) !== null;
  expect([0, 3, 1000].map(isShown)).toEqual([true, true, false]);
  for (const place of [1000, 1003, 400, 1999]) {
    scrollTo(place * 100);
    expect([place, 0].map(isShown)).toEqual([true, false]);
  }
  scrollTo(-80);
  expect([0, 1999].map(isShown)).toEqual([true, false]);
});
