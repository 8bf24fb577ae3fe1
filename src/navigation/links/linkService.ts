import { reaction } from 'mobx';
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

const REDIRECT_MS = 5000;

/** Where an address leads in the end; nothing when that can't be found out. Goes out without any of our headers. */
export async function getRedirectedUrl(url: string): Promise<string | undefined> {
  try {
    return (await fetch(url, { credentials: 'omit', signal: AbortSignal.timeout(REDIRECT_MS) })).url;
  } catch {
    return undefined;
  }
}

async function followAttribution(url: string, invokationType: 'appOpen' | 'appBackground') {
  const final = await getRedirectedUrl(url);
  const query = Object.fromEntries(queryOf(final));
  clicked('(KA) 3rd party deeplink clicked', { ...query, invokationType });
  return query.deep_link_value || final;
}

const urlOf = (message: PushMessage | null) =>
  typeof message?.data?.url === 'string' ? message.data.url : undefined;

/** Nothing else can be opened before the PIN was right, or while a lock has to be chosen. */
const isShut = () => {
  const { kivoPINRequired, isBlockedForBiometricRegistration } = stores.session;
  return kivoPINRequired || isBlockedForBiometricRegistration;
};

/**
 * Links wait for the lock, and for somebody to sign in. Only links to the app are worth keeping, and in its own scheme:
 * a web address without a page in the app would open the browser.
 */
function hold(url: string) {
  const path = pathOf(url);
  if (path !== undefined) stores.global.setDeepLink(`kivo://${path}`);
}

/** How long after a link was followed its page still counts as what the person came for. */
const RECENT_MS = 30_000;

let followed: { url: string; at: number } | undefined;

/** Whoever comes back after a while often finds out that they have to sign in: the link then opens after that. */
reaction(
  () => stores.session.hasSessionEnded,
  (hasEnded) => {
    if (hasEnded && followed && Date.now() - followed.at < RECENT_MS) hold(followed.url);
    followed = undefined;
  },
);

/** Opens the page of a link, and does what else the link asks for. False when there is no such page at the moment. */
export function openLink(url: string): boolean {
  const path = pathOf(url);
  if (path === undefined) return false;
  const { session, global } = stores;
  const query = queryOf(path);
  const isRewards = path.includes('cashback') && !path.includes('cashback-carousel');
  if (isRewards && session.isAuthenticated && session.doshJwtToken.length > 1) {
    openRewards(session.doshJwtToken);
  }
  if (query.has('nid')) global.setNid(query.get('nid'));

  const target = resolvePath(path);
  if (!target || !mayFollow(target.way.at(-1)!)) return false;
  const [root, ...inner] = target.way;
  // From the innermost page outwards, as the navigators are nested.
  const params = inner.reduceRight<object>((nested, screen) => ({ screen, params: nested }), target.params);
  const { nav } = services;
  const isThere = nav.n.isReady() && !!nav.n.getRootState()?.routeNames.includes(root!);
  nav.navigate(root as 'App', params);
  if (isThere && session.isAuthenticated) followed = { url, at: Date.now() };
  return isThere;
}

function arrive(url: string): boolean {
  if (!isShut()) return openLink(url);
  hold(url);
  return true;
}

/** The link that started the app, if there is one to open now. */
export async function deepLinkGetInitialURL(): Promise<string | undefined> {
  const dynamic = await dynamicLinks.initial();
  const system = dynamic ? undefined : await links.initial();
  const started = is3rdPartyDeeplink(system) ? await followAttribution(system!, 'appOpen') : system;
  const launched = await messaging.getInitialMessage();
  const url = dynamic ?? urlOf(launched) ?? started;
  if (!url) return undefined;
  if (!isShut()) return url;
  hold(url);
  return undefined;
}

/** Opens links as they arrive, until told to stop. */
export function deepLinkSubscribe(): () => void {
  const stops = [
    dynamicLinks.onLink(arrive),
    links.onLink(async (url) => {
      const link = is3rdPartyDeeplink(url) ? await followAttribution(url, 'appBackground') : url;
      if (!stores.session.isAuthenticated) stores.global.setDeepLink(undefined);
      // What has opened its page needs no second time after the sign-in.
      if (link && !arrive(link) && !stores.session.isAuthenticated) hold(link);
    }),
    messaging.onPressed('push', (message) => {
      const url = urlOf(message);
      if (url) arrive(url);
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
