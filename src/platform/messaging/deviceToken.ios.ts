/** The system's own token is Apple's, which Firebase can't address. Builds without Firebase's kit have none. */
const kit = () => import('@react-native-firebase/messaging');

export const deviceToken = {
  async get(): Promise<string> {
    const { getMessaging, getToken } = await kit();
    return getToken(getMessaging());
  },
  async forget(): Promise<void> {
    const { deleteToken, getMessaging } = await kit();
    await deleteToken(getMessaging());
  },
};
