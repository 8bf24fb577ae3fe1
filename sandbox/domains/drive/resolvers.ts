import { type Context, caller } from '../../context';

export const drive = {
  /** What the driving programme knows of a person; nothing before they joined. */
  getKivodriverStatus: (_: unknown, context: Context) => caller(context).drive ?? {},
  /** How far the person is on the way into it. */
  getKivodriveUser: (_: unknown, context: Context) => ({
    screen: caller(context).drive ? 'HOMEPAGE' : 'EXPLAINER',
  }),
  /** Whoever has left already, or never joined, has left all the same. */
  deactivateKivodriver: (_: unknown, context: Context) => {
    caller(context).drive = undefined;
    return { success: true };
  },
};
