/*
 * Checks the HTML renderer through what a user sees and can press: which links open, which markup
 * disappears, where blanks survive and how custom styles apply. One assertion looks at the
 * parser's tree directly.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { links } from '../../platform/links';
import { HTMLRender } from './HTMLRender';
import { parseHtml } from './parseHtml';

// Without this, calls counted for one address would carry over to the next.
afterEach(() => jest.restoreAllMocks());

// The variants with a blank, capitals or an encoded line break must be refused as well, since URL
// parsers ignore those differences.
test.each([
  ['https://kivo.test/terms', true],
  ['mailto:help@kivo.test', true],
  ['tel:+12025550101', true],
  ['kivo://home', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['java&#10;script:alert(1)', false],
  ['data:text/html,<b>x</b>', false],
  ['intent://scan/#Intent;end', false],
  ['file:///etc/hosts', false],
])('a link to %s opens: %s', async (address, opens) => {
  const open = jest.spyOn(links, 'open').mockResolvedValue(undefined as never);
  render(<HTMLRender html={`Read <a href="${address}">this</a>`} />);
  // The text must be there even if its link is refused; then the press does nothing.
  await userEvent.press(screen.getByText('this'));
  expect(open).toHaveBeenCalledTimes(opens ? 1 : 0);
});

// A script disappears with its content, while an unknown tag such as `blink` leaves its text
// behind.
test('scripts, comments and unknown tags are removed, a single "<" stays text', () => {
  render(
    <HTMLRender html="<p>Up to <b>$250</b><script>alert(1)</script><!-- x --> &amp; more</p><blink>5 < 6</blink>" />,
  );
  expect(screen.getByText('Up to $250 & more')).toBeOnTheScreen();
  expect(screen.getByText('5 < 6')).toBeOnTheScreen();
  expect(parseHtml('<br/>a')).toEqual([{ tag: 'br', attributes: {}, children: [] }, 'a']);
});

test.each([
  ['<b>Due</b> <b>today</b>', ['Due today']],
  ['<p> One </p>\n two <b>three</b>\n<p>four</p> ', ['One', 'two three', 'four']],
  ['one<br />\n two', ['one\ntwo']],
  ['<p>&nbsp;</p>', ['\u00a0']],
])('%j keeps blanks between words only', (html, texts) => {
  render(<HTMLRender html={html} />);
  for (const text of texts) {
    // The default normalizer trims and collapses blanks, which would hide exactly the differences
    // tested here.
    expect(screen.getByText(text, { normalizer: (words) => words })).toBeOnTheScreen();
  }
});

test('a missing text renders nothing', () => {
  render(<HTMLRender html={null} />);
  expect(screen.queryByText(/./)).toBeNull();
});

test('a style replaces the default style of its tag completely', () => {
  render(<HTMLRender html="<p>Small print</p>" styles={{ p: { fontSize: 12 } }} />);
  const style = StyleSheet.flatten(screen.getByText('Small print').props.style);
  expect(style.fontSize).toBe(12);
  // The default style of `p` has a margin, so a merge of both styles would show up here.
  expect(style.margin).toBeUndefined();
});
