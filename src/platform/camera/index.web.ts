import { type CameraAnswer, LARGEST, QUALITY } from './types';

/** Opens the choice of files, which browsers allow only right after a tap. On phones it offers their camera too. */
const chooseFile = (): Promise<File | undefined> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    Object.assign(input, { type: 'file', accept: 'image/*', hidden: true });
    function end() {
      input.remove();
      resolve(input.files?.[0]);
    }
    input.addEventListener('change', end);
    input.addEventListener('cancel', end);
    document.body.append(input);
    input.click();
  });

/** What is clear in the picture turns white: a JPEG would make it black. */
async function reduced(file: File): Promise<string> {
  const picture = await createImageBitmap(file);
  const share = Math.min(1, LARGEST / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * share);
  canvas.height = Math.round(picture.height * share);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#FFFFFF';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', QUALITY));
  if (!jpeg) throw new Error('The picture could not be written');
  return URL.createObjectURL(jpeg);
}

/** Browsers have no camera for the app: there the person chooses a file. */
export const camera = {
  ask: async (): Promise<CameraAnswer> => 'granted',
  async takePhoto(): Promise<string | undefined> {
    const file = await chooseFile();
    return file && reduced(file);
  },
};
