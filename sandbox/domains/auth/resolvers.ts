import { randomBytes } from 'node:crypto';
import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';

const ENVIRONMENT_TOKEN = process.env.ENVIRONMENT_TOKEN ?? 'sandbox-environment';

const key = () => randomBytes(12).toString('hex');

/** Keys of the outside services that nobody stands behind here. */
const keys = {
  MIXPANEL_ID: key(),
  APPSFLYER_DEV_KEY: key(),
  ITERABLE_API_KEY: key(),
  SARDINE_CLIENT_ID: key(),
  FRESHCHAT_ID: key(),
  FRESHCHAT_KEY: key(),
  SOCURE_SDK_KEY: key(),
  ZENDRIVE_SDK_KEY: key(),
};

export const auth = {
  getKivoMobileEnv({ input }: Input<{ token: string }>, { origin }: Context) {
    if (input?.token !== ENVIRONMENT_TOKEN) throw new Refusal('Not authorised');
    return {
      ...keys,
      VGS_HOSTNAME: new URL(origin).host,
      VGS_GRAPHQL_URL: `${origin}/vault/graphql`,
      OTHER_PAYMENT_URL: `${origin}/pay`,
    };
  },

  cognitoSignOut({ input }: Input<{ accessToken: string }>, context: Context) {
    caller(context).devices.clear();
    context.world.signOut(input?.accessToken ?? '');
    return { success: true };
  },

  getIterableKivoJWT: (_: unknown, context: Context) => `jwt-${caller(context).detail.userId}-${key()}`,
};
