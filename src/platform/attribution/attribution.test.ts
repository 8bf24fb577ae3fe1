let mockPlatform: string;
jest.mock('../device', () => ({
  get appPlatform() {
    return mockPlatform;
  },
}));

const isText = (value: unknown) => typeof value !== 'function';

test.each([
  ['ios', ['disableIDFVCollection', true]],
  ['android', ['setCollectAndroidID', false]],
])(
  'on %s the SDK starts once, without the phone’s id, and gets earlier calls',
  async (platform, withoutId) => {
    mockPlatform = platform;
    // The SDK of the previous case has started already.
    jest.resetModules();
    const { NativeModules } = await import('react-native');
    const { config } = await import('../../config/config');
    const { StoreLinks } = await import('../../config/storeLinks');
    jest.replaceProperty(config, 'isTestBuild', false);
    jest.replaceProperty(
      StoreLinks,
      'APP_STORE_LINK',
      'https://apps.apple.com/us/app/kivo/id4711?see-all=reviews',
    );
    const calls: unknown[] = [];
    const native = new Proxy(
      {},
      {
        get:
          (_, name) =>
          async (...details: unknown[]) => {
            calls.push([name, ...details.filter(isText)]);
          },
      },
    );
    Object.assign(NativeModules, { RNAppsFlyer: native, PCAppsFlyer: native });

    const { attribution } = await import('.');
    attribution.setCustomerUserId('user-01');
    await Promise.all([attribution.init('key'), attribution.init('key')]);
    attribution.logEvent('fe_app_initialized');
    expect(calls).toEqual([
      withoutId,
      ['initSdkWithPromise', { devKey: 'key', appId: '4711', onInstallConversionDataListener: false }],
      ['setCustomerUserId', 'user-01'],
      ['logEventWithPromise', 'fe_app_initialized', {}],
    ]);
  },
);
