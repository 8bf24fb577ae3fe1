package app.kivo.supportchat;

import android.app.Activity;
import com.facebook.react.bridge.Promise;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.bridge.ReactContextBaseJavaModule;
import com.facebook.react.bridge.ReactMethod;
import com.facebook.react.bridge.UiThreadUtil;
import com.freshchat.consumer.sdk.FaqOptions;
import com.freshchat.consumer.sdk.Freshchat;
import com.freshchat.consumer.sdk.FreshchatConfig;
import java.util.Collections;
import java.util.List;
import java.util.concurrent.Callable;

/** Opens the help articles and the chat of the vendor's SDK. Each method resolves with whether it has succeeded. */
public final class SupportChatModule extends ReactContextBaseJavaModule {
  private final ReactApplicationContext context;

  SupportChatModule(ReactApplicationContext context) {
    super(context);
    this.context = context;
  }

  @Override
  public String getName() {
    return "KivoSupportChat";
  }

  /** Has to succeed before the other methods are called. */
  @ReactMethod
  public void start(String appId, String appKey, Promise promise) {
    attempt(
        promise,
        () -> {
          FreshchatConfig config = new FreshchatConfig(appId, appKey);
          config.setDomain(context.getString(R.string.kivo_support_chat_domain));
          config.setTeamMemberInfoVisible(true);
          config.setResponseExpectationEnabled(true);
          config.setGallerySelectionEnabled(true);
          config.setCameraCaptureEnabled(false);
          return Freshchat.getInstance(context).init(config);
        });
  }

  /** Shows the articles. They lead to the chat. */
  @ReactMethod
  public void open(Promise promise) {
    attempt(
        promise,
        () -> {
          Activity activity = context.getCurrentActivity();
          if (activity == null) return false;
          List<String> tags = Collections.singletonList("kivoapp");
          FaqOptions options = new FaqOptions();
          options.filterByTags(tags, "Tags", FaqOptions.FilterType.CATEGORY);
          options.filterContactUsByTags(tags, null);
          Freshchat.showFAQs(activity, options);
          return true;
        });
  }

  /** The next user starts a new conversation. */
  @ReactMethod
  public void resetUser(Promise promise) {
    attempt(
        promise,
        () -> {
          Freshchat.resetUser(context);
          return true;
        });
  }

  /** The SDK throws if the backend has sent a wrong key. Without `catch`, the app would then end at each start. */
  private static void attempt(Promise promise, Callable<Boolean> work) {
    UiThreadUtil.runOnUiThread(
        () -> {
          boolean hasSucceeded = false;
          try {
            hasSucceeded = work.call();
          } catch (Throwable ignored) {
            // The app shows the email address instead.
          }
          promise.resolve(hasSucceeded);
        });
  }
}
