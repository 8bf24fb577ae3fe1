/** Other apps that something can be shared into: how each phone finds them. Its project has to name them beforehand. */
export const sharingApps = {
  facebook: { scheme: 'fb', package: 'com.facebook.katana' },
  twitter: { scheme: 'twitter', package: 'com.twitter.android' },
  linkedin: { scheme: 'linkedin', package: 'com.linkedin.android' },
};

export type SharingApp = keyof typeof sharingApps;

export interface SharedPicture {
  /** As `pictureOf` gives it. */
  picture: string;
  /** The file's name, without its ending. */
  name: string;
  text?: string;
  title?: string;
}
