import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';

export const photo = {
  getPreSignedUrl({ input }: Input<{ fileName: string; fileType: string }>, context: Context) {
    const { userId } = caller(context).detail;
    const { fileName = '', fileType = '' } = input ?? {};
    if (!fileName.startsWith(`${userId}-`)) throw new Refusal('This is not a file of yours.');
    if (fileType !== 'image/jpeg') throw new Refusal('Only JPEG pictures can be uploaded.');
    const { world, origin } = context;
    const query = world.uploads.sign(fileName, fileType, userId, world.now());
    return {
      signedRequest: `${origin}/uploads?${query}`,
      url: `${origin}/uploads?${new URLSearchParams({ name: fileName })}`,
    };
  },

  updateProfileImage({ input }: Input<{ profileImage: string }>, context: Context) {
    const { detail } = caller(context);
    const name = String(input?.profileImage ?? '');
    if (!context.world.uploads.find(name, detail.userId)) throw new Refusal('This picture has not arrived.');
    const address = `${context.origin}/uploads?${new URLSearchParams({ name })}`;
    detail.profileImage = { small: address, medium: address, large: address };
    return { success: true, ...detail };
  },
};
