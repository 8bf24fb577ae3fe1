const NAME = 'transaction.jpg';

/** Phones' browsers have a share sheet; the others keep the picture as a download. */
export async function sharePicture(address: string, title?: string): Promise<void> {
  const picture = await (await fetch(address)).blob();
  const files = [new File([picture], NAME, { type: 'image/jpeg' })];
  if (navigator.canShare?.({ files })) return navigator.share({ files, title });
  const link = document.createElement('a');
  link.href = address;
  link.download = NAME;
  link.click();
}
