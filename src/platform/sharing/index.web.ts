import { copyText } from '../clipboard';
import { askPerson } from '../prompt/askPerson';
import type { SharedPicture, SharingApp } from './apps';

/** Whether the browser's own share sheet took it. Rejects when somebody closes that. */
async function offer(data: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(data)) return false;
  await navigator.share(data);
  return true;
}

/** Browsers that have no share sheet copy the text instead. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  if (await offer({ text: message })) return 'shared';
  await copyText(message);
  return 'copied';
}

/** Browsers that have no share sheet keep the picture as a download, and copy its text. */
export async function sharePicture({ picture, name, text, title }: SharedPicture): Promise<void> {
  const file = new File([await (await fetch(picture)).blob()], `${name}.jpg`, { type: 'image/jpeg' });
  if (await offer({ files: [file], text, title })) return;
  const link = document.createElement('a');
  link.href = picture;
  link.download = file.name;
  link.click();
  if (text) await copyText(text);
}

const names: Record<SharingApp, string> = { facebook: 'Facebook', twitter: 'Twitter', linkedin: 'LinkedIn' };

/** The person says which apps are there. */
export const isInstalled = (app: SharingApp): Promise<boolean> =>
  askPerson({ title: `Is ${names[app]} on this phone?`, accept: 'Yes', refuse: 'No' });

/** The person plays the other app, and whether it opens. */
export async function shareInto(app: SharingApp, text: string): Promise<void> {
  const opens = await askPerson({ title: names[app], message: text, accept: 'Post', refuse: 'Doesn’t open' });
  if (!opens) throw new Error(`${names[app]} didn’t open`);
}
