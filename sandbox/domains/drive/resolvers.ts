import { type Context, caller } from '../../context';

export const drive = {
  /** What the driving programme knows of a person; nothing before they joined. */
  getKivodriverStatus: (_: unknown, context: Context) => caller(context).drive ?? {},
};
