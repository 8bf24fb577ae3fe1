import { type CameraPermission, LARGEST, QUALITY } from './types';

/** Opens the file dialog, which browsers allow only right after a tap. On phones it also offers the camera. */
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

/** JPEG has no transparency and would show it as black, so the background is white. */
async function toSmallJpeg(file: File): Promise<string> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, LARGEST / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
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

/** Browsers have no system camera for the app, so the user chooses a file. */
export const camera = {
  isAvailable: true,
  ask: async (): Promise<CameraPermission> => 'granted',
  async takePhoto(): Promise<string | undefined> {
    const file = await chooseFile();
    return file && toSmallJpeg(file);
  },
};
