import { reaction } from 'mobx';
import { refuseJoining } from '../../domains/drive/refuseJoining';
import { dynamicLinks } from '../../platform/dynamicLinks';
import { links } from '../../platform/links';
import { is3rdPartyDeeplink, pathOf, queryOf, resolvePath } from '../../platform/links/resolveLink';
import { messaging } from '../../platform/messaging';
import type { PushMessage } from '../../platform/messaging/types';
import { openRewards } from '../../platform/rewardsView';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { mayFollow } from './mayFollow';
import { opensOnTop } from './opensOnTop';

const REDIRECT_MS = 5000;

/**
 * Returns the address that `url` redirects to, or `undefined` if the request fails. It goes to another company's
 * server, so it contains neither cookies nor headers of the app.
 */
export async function getRedirectedUrl(url: string): Promise<string | undefined> {
  try {
    return (await fetch(url, { credentials: 'omit', signal: AbortSignal.timeout(REDIRECT_MS) })).url;
  } catch {
    return undefined;
  }
}

async function followAttribution(url: string, invokationType: 'appOpen' | 'appBackground') {
  const redirectedUrl = await getRedirectedUrl(url);
  const query = Object.fromEntries(queryOf(redirectedUrl));
  clicked('(KA) 3rd party deeplink clicked', { ...query, invokationType });
  return query.deep_link_value || redirectedUrl;
}

const urlOf = (message: PushMessage | null) =>
  typeof message?.data?.url === 'string' ? message.data.url : undefined;

/** No other screen can open before the PIN was entered, or while the user has to set up a lock. */
const isLocked = () => {
  const { kivoPINRequired, isBlockedForBiometricRegistration } = stores.session;
  return kivoPINRequired || isBlockedForBiometricRegistration;
};

/** Payment links are kept in a list, because the user can open several before the first one is credited. */
function keepPayment(url: string) {
  const nid = queryOf(pathOf(url)).get('nid');
  if (nid) stores.global.addPaymentLink(nid);
}

/** Home credits the payments of the list. With its "nid", the held link would add a credited payment once more. */
function withoutPayment(path: string) {
  const query = queryOf(path);
  if (!query.has('nid')) return path;
  query.delete('nid');
  return `${path.replace(/\?.*/, '')}?${query}`;
}

/**
 * Saves a link until the app is unlocked and a user has signed in. Only links to screens of the app are saved, and in
 * the app's own scheme: a web address without a screen in the app would open the browser.
 */
function hold(url: string) {
  const path = pathOf(url);
  if (path !== undefined) stores.global.setDeepLink(`kivo://${withoutPayment(path)}`);
}

/** If the session ends within this time after a link was opened, the link opens again after the next sign-in. */
const RECENT_MS = 30_000;

let followed: { url: string; at: number } | undefined;

/** When a user returns after a while, the session has often expired, which closes the screen that the link opened. */
reaction(
  () => stores.session.hasSessionEnded,
  (hasEnded) => {
    if (hasEnded && followed && Math.abs(Date.now() - followed.at) < RECENT_MS) hold(followed.url);
    followed = undefined;
  },
);

/** Opens the link's screen, and the rewards if it asks for them. Returns false if the screen doesn't exist now. */
export function openLink(url: string): boolean {
  const path = pathOf(url);
  if (path === undefined) return false;
  const { session } = stores;
  const isRewards = path.includes('cashback') && !path.includes('cashback-carousel');
  if (isRewards && session.isAuthenticated && session.doshJwtToken.length > 1) {
    openRewards(session.doshJwtToken);
  }
  const target = resolvePath(path);
  const screen = target?.screens.at(-1);
  if (!target || !screen || !mayFollow(screen)) return false;
  if (session.isAuthenticated && refuseJoining(screen)) return true;
  const [root, ...inner] = target.screens;
  // The parameters are nested as the navigators are, so this starts at the innermost screen.
  const params = inner.reduceRight<object>(
    (nested, name) => ({ screen: name, params: nested }),
    target.params,
  );
  const { nav } = services;
  const exists = nav.n.isReady() && !!nav.n.getRootState()?.routeNames.includes(root!);
  const open = opensOnTop(screen, target.params) ? nav.push : nav.navigate;
  open(root as 'App', params);
  if (exists && session.isAuthenticated) followed = { url, at: Date.now() };
  return exists;
}

function openOrHold(url: string): boolean {
  keepPayment(url);
  if (!isLocked()) return openLink(url);
  hold(url);
  return true;
}

/**
 * The message that was opened last. `getInitialMessage` returns the same object again when Android renders the app anew
 * in the same process. Ids can't be compared: two messages with the same tag have the same id.
 */
let openedMessage: PushMessage | null = null;

/** Returns the link of the message that the user has tapped last, if it wasn't opened yet. */
async function takeInitialMessage(): Promise<string | undefined> {
  const message = await messaging.getInitialMessage();
  if (message === openedMessage) return undefined;
  openedMessage = message;
  return urlOf(message);
}

/** Returns the link that started the app, unless it has to wait until the app is unlocked. */
export async function deepLinkGetInitialURL(): Promise<string | undefined> {
  const dynamic = await dynamicLinks.initial();
  const system = dynamic ? undefined : await links.initial();
  const started = is3rdPartyDeeplink(system) ? await followAttribution(system!, 'appOpen') : system;
  const pushed = await takeInitialMessage();
  const url = dynamic ?? pushed ?? started;
  if (!url) return undefined;
  keepPayment(url);
  if (!isLocked()) return url;
  hold(url);
  return undefined;
}

/** Opens links as they arrive. Returns a function that ends this. */
export function deepLinkSubscribe(): () => void {
  const stops = [
    dynamicLinks.onLink(openOrHold),
    links.onLink(async (url) => {
      const link = is3rdPartyDeeplink(url) ? await followAttribution(url, 'appBackground') : url;
      if (!stores.session.isAuthenticated) stores.global.setDeepLink(undefined);
      // A link that has opened its screen must not open it again after the sign-in.
      if (link && !openOrHold(link) && !stores.session.isAuthenticated) hold(link);
    }),
    messaging.onPressed('push', (message) => {
      // Otherwise `deepLinkGetInitialURL` would return this link later.
      void takeInitialMessage();
      const url = urlOf(message);
      if (url) openOrHold(url);
    }),
    // `push.ts` opens the links of the app's own notifications.
    messaging.onPressed('local', () => void takeInitialMessage()),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
