import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dash } from './Dash';
import { discStyle } from './Point';
import { stateColor, topLineHeight } from './timelineLook';

const content = { y: 0, height: 100 };
const point = { y: 0, height: 20 };

test.each([
  ['nothing is measured yet', {}, 0],
  ['the point is not measured yet', { content }, 0],
  ['there is no anchor', { content, point }, 36],
  ['the anchor is a title', { content, point, anchor: { y: 8, height: 24 } }, 6],
  ['the line begins with a crossbar', { content, point, hasEntry: true }, 34],
  ['the point is higher than its content', { content: { y: 0, height: 10 }, point }, 0],
])('the line above a point when %s', (_, frames, height) => expect(topLineHeight(frames)).toBe(height));

test.each([
  ['an empty circle', {}, { width: 20, backgroundColor: '#FFFFFF', borderWidth: 2, borderColor: '#000000' }],
  ['a numbered circle', { label: 2 }, { width: 44, borderRadius: 22, backgroundColor: '#000000' }],
  ['a dot', { type: 'bullet' }, { width: 12, backgroundColor: '#000000' }],
  [
    'a small outline',
    { type: 'outline', size: 14 },
    { height: 14, borderRadius: 10, borderColor: '#d9d9d9' },
  ],
  [
    'a future step of a transaction',
    { isTransactionDetail: true, backgroundColor: 'grey70' },
    { backgroundColor: '#EDEDED', borderWidth: 2 },
  ],
] as const)('%s', (_, props, style) =>
  expect(discStyle({ color: 'primary', ...props })).toMatchObject(style),
);

test('future and finished steps have other colours in a transaction', () => {
  expect([stateColor('next'), stateColor('next', true)]).toEqual(['grey50', 'grey60']);
  expect([stateColor('success'), stateColor('success', true)]).toEqual(['kivoGreenDark', 'black']);
  expect(stateColor()).toBe('primary');
});

test('a line of 30 points has three dashes', () => {
  render(<Dash vertical />);
  const line = () => screen.root;
  expect(line().children).toHaveLength(0);
  fireEvent(line(), 'layout', { nativeEvent: { layout: { width: 2, height: 30 } } });
  expect(line().children).toHaveLength(3);
});
