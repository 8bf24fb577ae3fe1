import { join } from 'node:path';
import { compileJava, describeJava } from '../../java';

/** What the module uses of Android, of React Native and of the chat's SDK, with the SDK's ways to refuse a start. */
const standIns = {
  'android.app.Activity': 'class Activity {}',
  'app.kivo.supportchat.R': 'class R { static class string { static int kivo_support_chat_domain; } }',
  'com.facebook.react.bridge.Promise': 'interface Promise { void resolve(Object value); }',
  'com.facebook.react.bridge.ReactMethod': '@interface ReactMethod {}',
  'com.facebook.react.bridge.ReactApplicationContext': `class ReactApplicationContext {
    public String domain;
    public String getString(int id) { return domain; }
    public android.app.Activity getCurrentActivity() { return null; }
  }`,
  'com.facebook.react.bridge.ReactContextBaseJavaModule': `abstract class ReactContextBaseJavaModule {
    public ReactContextBaseJavaModule(ReactApplicationContext context) {}
    public abstract String getName();
  }`,
  'com.facebook.react.bridge.UiThreadUtil': `class UiThreadUtil {
    public static boolean runOnUiThread(Runnable work) { work.run(); return true; }
  }`,
  'com.freshchat.consumer.sdk.FaqOptions': `class FaqOptions {
    public enum FilterType { CATEGORY }
    public FaqOptions filterByTags(java.util.Collection<String> tags, String title, FilterType type) { return this; }
    public FaqOptions filterContactUsByTags(java.util.Collection<String> tags, String title) { return this; }
  }`,
  'com.freshchat.consumer.sdk.FreshchatConfig': `class FreshchatConfig {
    String domain;
    public FreshchatConfig(String appId, String appKey) { java.util.UUID.fromString(appKey); }
    public void setDomain(String domain) { this.domain = domain; }
    public FreshchatConfig setTeamMemberInfoVisible(boolean value) { return this; }
    public FreshchatConfig setResponseExpectationEnabled(boolean value) { return this; }
    public FreshchatConfig setGallerySelectionEnabled(boolean value) { return this; }
    public FreshchatConfig setCameraCaptureEnabled(boolean value) { return this; }
  }`,
  'com.freshchat.consumer.sdk.Freshchat': `class Freshchat {
    public static Freshchat getInstance(Object context) { return new Freshchat(); }
    public static void showFAQs(android.app.Activity activity, FaqOptions options) {}
    public static void resetUser(Object context) {}
    public boolean init(FreshchatConfig config) { return config.domain.startsWith("msdk."); }
  }`,
  'app.kivo.supportchat.Start': `class Start {
    public static void main(String[] args) {
      var context = new com.facebook.react.bridge.ReactApplicationContext();
      context.domain = args[0];
      new SupportChatModule(context).start(args[1], args[1], System.out::println);
    }
  }`,
};

describeJava('the support chat on Android', () => {
  const source = join(__dirname, 'src/main/java/app/kivo/supportchat/SupportChatModule.java');
  const run = compileJava([source], standIns);
  const start = (domain: string, key: string) => run('app.kivo.supportchat.Start', domain, key);

  test('tells the app if it can’t start, and doesn’t end it', () => {
    const key = '2c8a1d3e-0b4f-4c55-9d6a-7e8f90a1b2c3';
    expect(start('msdk.freshchat.com', key)).toBe('true');
    expect(start('', key)).toBe('false');
    expect(start('msdk.freshchat.com', 'wrong')).toBe('false');
  });
});
