/** How each system finds the apps for sharing. The native projects have to list them too. */
export const sharingApps = {
  facebook: { scheme: 'fb', package: 'com.facebook.katana' },
  twitter: { scheme: 'twitter', package: 'com.twitter.android' },
  linkedin: { scheme: 'linkedin', package: 'com.linkedin.android' },
};

export type SharingApp = keyof typeof sharingApps;

export interface SharedPicture {
  /** The result of `pictureOf`. */
  picture: string;
  /** The file's name without its extension. */
  name: string;
  text?: string;
  title?: string;
}
