#import <FreshchatSDK/FreshchatSDK.h>
#import <React/RCTBridgeModule.h>
#import <React/RCTUtils.h>

// Opens the help articles and the chat of the vendor's SDK. Each method resolves with whether it has succeeded.
@interface KivoSupportChat : NSObject <RCTBridgeModule>
@end

// An exception that leaves a native method ends the app. One in `start` or `resetUser` would end it at each start,
// because a reset is repeated there until it succeeds.
static void attempt(RCTPromiseResolveBlock resolve, void (^work)(void))
{
  @try {
    work();
  } @catch (NSException *exception) {
    // The app shows the email address instead.
    resolve(@NO);
  }
}

@implementation KivoSupportChat

RCT_EXPORT_MODULE()

- (dispatch_queue_t)methodQueue
{
  return dispatch_get_main_queue();
}

// Has to succeed before the other methods are called.
RCT_EXPORT_METHOD(start:(NSString *)appId
                  appKey:(NSString *)appKey
                  resolve:(RCTPromiseResolveBlock)resolve
                  reject:(RCTPromiseRejectBlock)reject)
{
  attempt(resolve, ^{
    // The names of a theme and of a strings bundle are left out, because the SDK ends the app if their files are
    // missing.
    FreshchatConfig *config = [[FreshchatConfig alloc] initWithAppID:appId andAppKey:appKey];
    config.domain = [NSBundle.mainBundle objectForInfoDictionaryKey:@"KivoSupportChatDomain"];
    config.teamMemberInfoVisible = YES;
    config.responseExpectationVisible = YES;
    config.gallerySelectionEnabled = YES;
    config.cameraCaptureEnabled = NO;
    config.showNotificationBanner = YES;
    config.notificationSoundEnabled = YES;
    [[Freshchat sharedInstance] initWithConfig:config];
    resolve(@YES);
  });
}

// Shows the articles. They lead to the chat.
RCT_EXPORT_METHOD(open:(RCTPromiseResolveBlock)resolve reject:(RCTPromiseRejectBlock)reject)
{
  UIViewController *controller = RCTPresentedViewController();
  if (!controller) {
    return resolve(@NO);
  }
  attempt(resolve, ^{
    NSArray<NSString *> *tags = @[ @"kivoapp" ];
    FAQOptions *options = [FAQOptions new];
    [options filterByTags:tags withTitle:@"Tags" andType:CATEGORY];
    [options filterContactUsByTags:tags withTitle:@""];
    [[Freshchat sharedInstance] showFAQs:controller withOptions:options];
    resolve(@YES);
  });
}

// The next user starts a new conversation.
RCT_EXPORT_METHOD(resetUser:(RCTPromiseResolveBlock)resolve reject:(RCTPromiseRejectBlock)reject)
{
  attempt(resolve, ^{
    [[Freshchat sharedInstance] resetUserWithCompletion:^{
      resolve(@YES);
    }];
  });
}

@end
