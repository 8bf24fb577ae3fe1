import { createStore } from './createStore';

/** The keys of outside services and some URLs, which the backend provides. */
export interface EnvironmentVariables {
  VGS_HOSTNAME?: string;
  VGS_GRAPHQL_URL?: string;
  MIXPANEL_ID?: string;
  APPSFLYER_DEV_KEY?: string;
  ITERABLE_API_KEY?: string;
  SARDINE_CLIENT_ID?: string;
  FRESHCHAT_ID?: string;
  FRESHCHAT_KEY?: string;
  SOCURE_SDK_KEY?: string;
  ZENDRIVE_SDK_KEY?: string;
  OTHER_PAYMENT_URL?: string;
}

/** The vault's URL, for code outside of components. `load` requests it if it is missing. */
export const SecureStaticEnv: { VGS_GRAPHQL_URL?: string; load?: () => Promise<unknown> } = {};

export const secureEnv = createStore({
  envs: null as EnvironmentVariables | null,

  set(envs: EnvironmentVariables) {
    this.envs = envs;
    SecureStaticEnv.VGS_GRAPHQL_URL = envs.VGS_GRAPHQL_URL;
  },
});
