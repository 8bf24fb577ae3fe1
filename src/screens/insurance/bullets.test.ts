import { bulletsOf } from './bullets';

test.each([
  ['<ul><li>One</li><li>Two</li><li>Three</li></ul>', ['One', 'Two', 'Three']],
  ['<ul>\n <li>Hail &amp; storm</li> <li>Pay <b>monthly</b></li>\n</ul>', ['Hail & storm', 'Pay monthly']],
  ['', []],
  [undefined, []],
])('%j is read as %j', (html, bullets) => {
  expect(bulletsOf(html)).toEqual(bullets);
});
