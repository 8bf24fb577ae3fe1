let mockPlatform = 'android';
let mockManifest: string | undefined;
jest.mock('.', () => ({
  get appPlatform() {
    return mockPlatform;
  },
}));
jest.mock('expo', () => ({ requireOptionalNativeModule: () => ({ manifest: mockManifest }) }));
jest.mock('expo-contacts', () => ({
  ContactField: {},
  getPermissionsAsync: async () => ({ granted: false, canAskAgain: false }),
  Contact: { getAllDetails: () => Promise.reject(new Error('Permission denied')) },
}));
jest.mock('expo-image-manipulator', () => ({}));
jest.mock('expo-image-picker', () => ({}));

const usual = { hasMaps: true, contacts: 'denied', hasCamera: true };
test.each([
  ['android', 28, '{"extra":{"hasMaps":true,"isPlayLender":false}}', usual],
  [
    'android',
    28,
    '{"extra":{"hasMaps":false,"isPlayLender":true}}',
    { hasMaps: false, contacts: [], hasCamera: false },
  ],
  [
    'android',
    29,
    '{"extra":{"hasMaps":true,"isPlayLender":true}}',
    { hasMaps: true, contacts: [], hasCamera: true },
  ],
  ['android', 36, undefined, { ...usual, hasMaps: false }],
  ['ios', '16.4', undefined, usual],
])('on %s %s, a build with the configuration %s offers %j', async (platform, version, manifest, expected) => {
  mockPlatform = platform;
  mockManifest = manifest;
  await jest.isolateModulesAsync(async () => {
    const { Platform: isolated } = require('react-native');
    Object.defineProperty(isolated, 'Version', { value: version });
    const { hasMaps } = require('../maps/hasMaps');
    const { contacts } = require('../contacts');
    const { camera } = require('../camera');
    const permission = await contacts.checkPermission();
    expect({
      hasMaps,
      contacts: permission === 'granted' ? await contacts.getAll() : permission,
      hasCamera: camera.isAvailable,
    }).toEqual(expected);
  });
});
