import { Linking, Platform, Share } from 'react-native';
import { type SharedPicture, type SharingApp, sharingApps } from './apps';

/** The system's share sheet. Rejects when the phone has none. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  await Share.share({ message });
  return 'shared';
}

/** The share sheet with a picture in it. Rejects when somebody closes it. */
export async function sharePicture({ picture, name, text, title }: SharedPicture): Promise<void> {
  const { default: kit } = await import('react-native-share');
  await kit.open({
    url: picture,
    // Only Android's side of the kit adds the ending.
    filename: Platform.OS === 'ios' ? `${name}.jpg` : name,
    message: text,
    title,
    // The only folder of pictures that Android lets the kit pass on.
    useInternalStorage: true,
  });
}

/** Whether the phone has this app. */
export async function isInstalled(app: SharingApp): Promise<boolean> {
  const { scheme, package: name } = sharingApps[app];
  if (Platform.OS === 'ios') return Linking.canOpenURL(`${scheme}://`);
  const { default: kit } = await import('react-native-share');
  return (await kit.isPackageInstalled(name)).isInstalled;
}

/**
 * Opens another app with a text in it. Rejects when that can't be done, as on iPhones with all but Twitter: the
 * others take texts through their web pages only.
 */
export async function shareInto(app: SharingApp, text: string): Promise<void> {
  if (Platform.OS === 'ios') {
    if (app !== 'twitter') throw new Error(`${app} takes no texts from other apps`);
    // The kit asks iOS for a dialog of Twitter's, which the system no longer has.
    await Linking.openURL(`twitter://post?message=${encodeURIComponent(text)}`);
    return;
  }
  const { default: kit, Social } = await import('react-native-share');
  const social = { facebook: Social.Facebook, twitter: Social.Twitter, linkedin: Social.Linkedin } as const;
  await kit.shareSingle({ social: social[app], message: text });
}
