import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Animated } from 'react-native';
import { screenWidth } from '../../platform/screen';
import { PushEvent } from '../../telemetry/PushEvent';
import { CarouselKivo } from './CarouselKivo';
import { paletteOf } from './palettes';
import { backgroundAt, dotOpacityAt, pictureOpacityAt } from './scrolling';
import { pictureHeight } from './slideLayout';
import * as budget from './slides/budget';
import * as cashAdvance from './slides/cashAdvance';
import * as credit from './slides/credit';
import * as feed from './slides/feed';
import { linkBankCarousel } from './slides/linkBankCarousel';
import { onboardingCarousel } from './slides/onboardingCarousel';
import * as rewards from './slides/rewards';
import { taxDataCarousel } from './slides/taxDataCarousel';
import { zenDriveCarousel } from './slides/zenDriveCarousel';

jest.mock('../../telemetry/PushEvent', () => ({ PushEvent: jest.fn() }));

const onReachLast = jest.fn();
const number = jest.fn();
const reportedActions = () => jest.mocked(PushEvent).mock.calls.map(([event]) => event!.action);

function draw(props: Partial<React.ComponentProps<typeof CarouselKivo>> = {}) {
  render(
    <CarouselKivo
      data={cashAdvance.cheatSheetCarousel}
      hideBackAndShowIcons
      analyticsEventName="Tour"
      onReachLastHandler={onReachLast}
      carouselNumberCallback={number}
      {...props}
    />,
  );
}

function swipeTo(page: number) {
  const list = screen.getByLabelText('Slides');
  const scroll = { nativeEvent: { contentOffset: { x: page * screenWidth, y: 0 } } };
  fireEvent.scroll(list, scroll);
  act(() => list.props.onMomentumScrollEnd(scroll));
}
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => jest.clearAllMocks());

test('swipes are reported with their direction, each slide once, and never end the carousel', () => {
  draw();
  swipeTo(1);
  swipeTo(1);
  swipeTo(2);
  expect(screen.queryByText('Skip')).toBeNull();
  swipeTo(1);
  expect(screen.getByText('Skip')).toBeOnTheScreen();
  expect(reportedActions()).toEqual([
    '(KA) Opened Tour screen 1',
    '(KA) Opened Tour screen 2',
    '(KA) Swipe right Tour screen 2',
    '(KA) Opened Tour screen 3',
    '(KA) Swipe right Tour screen 3',
    '(KA) Opened Tour screen 2',
    '(KA) Swipe left Tour screen 2',
  ]);
  expect(number.mock.calls).toEqual([[1], [2], [3], [2]]);
  expect(onReachLast).not.toHaveBeenCalled();
});

test('the next button calls onReachLastHandler on the first slide and on the last', () => {
  draw();
  tap('Next');
  expect(onReachLast.mock.calls).toEqual([[false, false]]);
  tap('Next');
  tap('Continue');
  expect(onReachLast.mock.calls).toEqual([[false, false], [true]]);
  expect(PushEvent).toHaveBeenLastCalledWith({
    category: 'clicked',
    action: '(KA) Clicked Next Arrow Icon Tour Screen',
    label: '(KA) Clicked Next Arrow Icon Tour Screen',
    additionalData: { carouselNumber: 3 },
  });
});

test('a single slide can’t be skipped, and counts as the first and the last', () => {
  draw({ data: linkBankCarousel, analyticsEventName: undefined });
  expect(screen.queryByText('Skip')).toBeNull();
  tap('Continue');
  expect(onReachLast.mock.calls).toEqual([[false, false], [true]]);
  expect(PushEvent).not.toHaveBeenCalled();
});

test('skipping calls onReachLastHandler; the onboarding does not report that it was opened', () => {
  draw({ analyticsEventName: 'Onboarding' });
  fireEvent.press(screen.getByText('Skip'));
  expect(onReachLast.mock.calls).toEqual([[false, true]]);
  expect(reportedActions()).toEqual(['(KA) Clicked Skip Onboarding Screens']);
});

test('colours and pictures follow the scroll offset', () => {
  const at = (x: number) => new Animated.Value(x);
  const current = (animated: unknown) => (animated as { __getValue(): unknown }).__getValue();
  const ground = (x: number) => current(backgroundAt(at(x), ['#000000', '#FFFFFF', '#FF0000'], 100));
  expect([0, 50, 150, 900].map(ground)).toEqual([
    'rgba(0, 0, 0, 1)',
    'rgba(128, 128, 128, 1)',
    'rgba(255, 128, 128, 1)',
    'rgba(255, 0, 0, 1)',
  ]);
  expect([0, 50, 100, 150].map((x) => current(dotOpacityAt(at(x), 1, 100)))).toEqual([0.25, 0.625, 1, 0.625]);
  expect(current(pictureOpacityAt(at(0), 1, 100))).toBeCloseTo(2 / 3);
  expect(paletteOf({ idpScreen: true, linkBankCarousel: true })).toEqual(['#806ACE', '#D887C1', '#FFCF70']);
});

test.each([
  [390, 844, 844, 390],
  [430, 932, 932, 430],
  [390, 844, 748, 352],
  [320, 568, 568, 226],
  [320, 568, 480, 138],
])(
  'on a screen of %d by %d points, in a carousel of %d, a picture is %d high',
  (width, height, area, expected) => expect(pictureHeight(area, { width, height })).toBe(expected),
);

test('every slide has a unique id, texts and a picture', () => {
  const lists = [
    ...[budget, cashAdvance, credit, feed, rewards].flatMap((family) => Object.values(family)),
    linkBankCarousel,
    onboardingCarousel,
    taxDataCarousel,
    zenDriveCarousel,
  ];
  expect(lists).toHaveLength(14);
  expect(lists.flat()).toHaveLength(47);
  for (const list of lists) {
    expect(new Set(list.map(({ id }) => id)).size).toBe(list.length);
    for (const { title, subTitle, image } of list) {
      expect(title && subTitle).toBeTruthy();
      expect(image).toMatch(/\/image\/upload\/(v\d+\/)?[\w./-]+$/);
    }
  }
});
