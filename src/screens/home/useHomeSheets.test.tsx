import { act, render, screen } from '@testing-library/react-native';
import { type OpenSheet, useHomeSheets } from './useHomeSheets';

jest.mock('./MoreMenuBottomSheet', () => ({ MoreMenuBottomSheet: () => 'menu' }));
jest.mock('./InAppMessageSheet', () => ({ InAppMessageSheet: () => 'message' }));

test('a marketing message never replaces another sheet, not even one that opens in the same moment', async () => {
  let openSheet!: OpenSheet;
  function Home() {
    const sheets = useHomeSheets();
    openSheet = sheets.openSheet;
    return sheets.sheet;
  }
  render(<Home />);
  const openMessage = () =>
    openSheet('inAppMessage', { message: { id: 'm1', html: '', report: jest.fn() }, onClosed: jest.fn() });
  await act(async () => openMessage());
  expect(screen.toJSON()).toBe('message');
  await act(async () => {
    openSheet('more', {} as never);
    openMessage();
  });
  expect(screen.toJSON()).toBe('menu');
});
