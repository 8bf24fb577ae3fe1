import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import * as clipboard from '../../platform/clipboard';
import { stores } from '../../stores/stores';
import DeveloperOverlay from './DeveloperOverlay';

jest.mock('../../config/config', () => {
  const { config } = jest.requireActual('../../config/config');
  return { config: { ...config, developerPassword: 'sandbox-4-all' } };
});

const press = (role: 'button' | 'tab', name: string) => userEvent.press(screen.getByRole(role, { name }));

const typePassword = (text: string) => fireEvent.changeText(screen.getByLabelText('Password'), text);

test('the panel shows the user; the token and the requests need the password', async () => {
  const { session, user } = stores;
  render(<DeveloperOverlay />);
  await press('button', 'Developer');
  expect(screen.getByText('Session info available after login')).toBeOnTheScreen();

  await press('tab', 'Network Log');
  typePassword('sandbox-4-all!');
  await press('button', 'Close');
  await press('button', 'Developer');
  expect(screen.getByLabelText('Password')).toHaveDisplayValue('sandbox-4-all!');
  expect(session.isDeveloper).toBe(false);
  typePassword('sandbox-4-all');
  expect(screen.getByText('No requests yet')).toBeOnTheScreen();

  act(() => {
    user.setUserDetail({ userId: 'u1', firstName: 'Ann', lastName: 'Lee' });
    session.setTokens('access', 'refresh', 'the-id-token');
  });
  await press('tab', 'Session Info');
  expect(screen.getByText('Ann Lee')).toBeOnTheScreen();
  expect(screen.queryByText(/the-id-token/)).toBeNull();
  const copy = jest.spyOn(clipboard, 'copyText').mockResolvedValue();
  await press('button', 'Copy accessToken:');
  expect(copy).toHaveBeenCalledWith('the-id-token');
});
