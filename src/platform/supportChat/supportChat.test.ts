import { NativeModules } from 'react-native';
import { config } from '../../config/config';
import { showAlert } from '../alert';

jest.mock('../alert', () => ({ showAlert: jest.fn() }));

const KEY = '2c8a1d3e-0b4f-4c55-9d6a-7e8f90a1b2c3';

test('users get the email address until the chat has started, and never the conversation of an earlier user', async () => {
  jest.replaceProperty(config, 'isTestBuild', false);
  let now = 0;
  jest.spyOn(Date, 'now').mockImplementation(() => (now += 1000));
  const native = {
    start: jest.fn(async () => false),
    open: jest.fn(async () => true),
    resetUser: jest.fn(async () => true),
  };
  NativeModules.KivoSupportChat = native;
  const { supportChat } = await import('.');

  // A sign-out that the last run of the app didn't finish.
  await supportChat.resetUser();
  // The SDK ends the app if it gets such a key.
  await supportChat.initFreshChat(KEY, 'key');
  expect(native.start).not.toHaveBeenCalled();
  await supportChat.initFreshChat(KEY, KEY);
  await supportChat.startChatWidget();
  expect(native.resetUser).not.toHaveBeenCalled();
  expect(native.open).not.toHaveBeenCalled();
  expect(showAlert).toHaveBeenCalledTimes(1);

  native.start.mockResolvedValue(true);
  await supportChat.initFreshChat(KEY, KEY);
  expect(native.resetUser).toHaveBeenCalledTimes(1);
  await supportChat.startChatWidget();
  expect(native.open).toHaveBeenCalledTimes(1);
  expect(showAlert).toHaveBeenCalledTimes(1);

  // The conversation of the current user stays after a restart.
  await supportChat.initFreshChat(KEY, KEY);
  expect(native.resetUser).toHaveBeenCalledTimes(1);

  native.resetUser.mockResolvedValue(false);
  await supportChat.resetUser();
  await supportChat.startChatWidget();
  expect(native.resetUser).toHaveBeenCalledTimes(2);
  expect(native.open).toHaveBeenCalledTimes(1);
  expect(showAlert).toHaveBeenCalledTimes(2);

  // The SDK may never tell that it has removed the conversation, neither now nor after the next start.
  native.resetUser.mockImplementation(() => new Promise(() => undefined));
  for (const request of [() => supportChat.initFreshChat(KEY, KEY), supportChat.resetUser]) {
    request();
    await new Promise((resolve) => setTimeout(resolve, 20));
    await supportChat.startChatWidget();
  }
  expect(native.resetUser).toHaveBeenCalledTimes(4);
  expect(native.open).toHaveBeenCalledTimes(1);
  expect(showAlert).toHaveBeenCalledTimes(4);
});
