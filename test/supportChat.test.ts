/** @jest-environment node */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const read = (path: string) => readFileSync(join(__dirname, '..', path), 'utf8');
const namesIn = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, name]) => name);

test('the native code of the support chat has the names that the app uses', () => {
  const app = read('src/platform/supportChat/index.ts');
  const android = read(
    'native/supportChat/android/src/main/java/app/kivo/supportchat/SupportChatModule.java',
  );
  const ios = read('native/supportChat/ios/SupportChat.m');
  const name = /const NAME = '(\w+)'/.exec(app)?.[1];
  expect(android).toContain(`return "${name}";`);
  expect(ios).toContain(`@implementation ${name}\n\nRCT_EXPORT_MODULE()`);

  const methods = namesIn(app, /^ {2}(\w+)\(.*\): Promise<boolean>;$/gm);
  expect(methods).toContain('start');
  expect(namesIn(android, /@ReactMethod\s+public void (\w+)/g)).toEqual(methods);
  expect(namesIn(ios, /RCT_EXPORT_METHOD\((\w+)/g)).toEqual(methods);
});
