import { Linking, Platform, Share } from 'react-native';
import { type SharedPicture, type SharingApp, sharingApps } from './apps';

/** Rejects if the phone has no share sheet. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  await Share.share({ message });
  return 'shared';
}

/** Rejects if the user closes the share sheet. */
export async function sharePicture({ picture, name, text, title }: SharedPicture): Promise<void> {
  const { default: shareLibrary } = await import('react-native-share');
  await shareLibrary.open({
    url: picture,
    // On Android the library adds the extension itself.
    filename: Platform.OS === 'ios' ? `${name}.jpg` : name,
    message: text,
    title,
    // On Android the library can only share pictures from this folder.
    useInternalStorage: true,
  });
}

export async function isInstalled(app: SharingApp): Promise<boolean> {
  const { scheme, package: name } = sharingApps[app];
  if (Platform.OS === 'ios') return Linking.canOpenURL(`${scheme}://`);
  const { default: shareLibrary } = await import('react-native-share');
  return (await shareLibrary.isPackageInstalled(name)).isInstalled;
}

/**
 * Opens another app with a text to post. Rejects if that isn't possible. On iOS only Twitter accepts texts, the others
 * have to be opened as web pages.
 */
export async function shareInto(app: SharingApp, text: string): Promise<void> {
  if (Platform.OS === 'ios') {
    if (app !== 'twitter') throw new Error(`${app} takes no texts from other apps`);
    // The library uses a Twitter dialog that iOS no longer has.
    await Linking.openURL(`twitter://post?message=${encodeURIComponent(text)}`);
    return;
  }
  const { default: shareLibrary, Social } = await import('react-native-share');
  const social = { facebook: Social.Facebook, twitter: Social.Twitter, linkedin: Social.Linkedin } as const;
  await shareLibrary.shareSingle({ social: social[app], message: text });
}
