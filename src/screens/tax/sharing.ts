import { Platform } from 'react-native';
import { showToast } from '../../components/toast/showToast';
import { config } from '../../config/config';
import { links } from '../../platform/links';
import { isInstalled, shareInto } from '../../platform/sharing';
import type { SharingApp } from '../../platform/sharing/apps';

const PRAISE =
  'Yay! I just filed my taxes for free! You can also file your federal and state taxes for free by signing up at ';
export const shareMessage = PRAISE + config.inviteLink;

/** These values are also sent with analytics events. */
export type SharePlatform = 'facebook' | 'twitter' | 'Linkedin' | 'share generic';

const apps: Partial<Record<SharePlatform, SharingApp>> = {
  facebook: 'facebook',
  twitter: 'twitter',
  Linkedin: 'linkedin',
};

const query = (values: Record<string, string>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

/** On iPhones these networks only accept a text through their web pages. */
const webPages: Partial<Record<SharePlatform, string>> = {
  facebook: `${config.facebookSite}/sharer/sharer.php?${query({ quote: `${PRAISE}Kivo`, u: config.inviteLink })}`,
  Linkedin: `${config.linkedInSite}/shareArticle?${query({
    mini: 'true',
    summary: shareMessage,
    title: 'Shared on LinkedIn',
    url: config.inviteLink,
  })}`,
};

/** Whether the network's app is installed. The share sheet needs none. */
export async function checkAppIstalledOrAndroid(platform: SharePlatform): Promise<boolean> {
  const app = apps[platform];
  return !app || isInstalled(app);
}

/**
 * Shares in the network's app or on its web page. Returns false if the button belongs to no network, and `undefined`
 * after an error. In both cases the caller opens the share sheet.
 */
export async function handleSocialMediaShare(platform: SharePlatform): Promise<boolean | undefined> {
  const app = apps[platform];
  if (!app) return false;
  const page = Platform.OS === 'ios' ? webPages[platform] : undefined;
  try {
    await (page ? links.open(page) : shareInto(app, shareMessage));
    return true;
  } catch {
    showToast({ type: 'error', message: 'Sorry you experienced this, Please try general share for now' });
    return undefined;
  }
}
