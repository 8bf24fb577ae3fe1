import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { FormPage } from '../../components/layout/FormPage';
import { useResult } from '../../components/toast/useResult';
import { Chip } from '../../components/ui/Chip';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import type { NextPage } from '../../constants/routes';
import { renewUser } from '../../domains/user/renewUser';
import { LONGEST_TAG, tagPage } from '../../domains/user/tagPage';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { getAutoSuggestedKivoTag } from '../../operations/auth';
import { varnHandleUpdateMutation } from '../../operations/user';
import { navigateToHomeScreen } from '../../services/goHome';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { entered, opened, report } from '../../telemetry/events';
import { getFlowNameForMixpanel, PushEvent } from '../../telemetry/PushEvent';
import { KivoTagDimmer } from './KivoTagDimmer';

interface UsernameParams {
  /** The screen to return to, if the user adds a tag to an existing account. */
  returnScreen: NextPage;
  subscribedUser: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    Username: UsernameParams;
  }
}

export default function Username() {
  const { returnScreen, subscribedUser } = useParams<'Username'>();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const showResult = useResult();
  const { session, user, global, settings } = stores;
  const flowName = getFlowNameForMixpanel(global.flow);
  const [currentTag] = useState(user.detail?.varnHandle ?? '');
  const [tag, setTag] = useState(currentTag);
  const [error, setError] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);
  const [suggestions, setSuggestions] = useState<readonly string[]>();

  useEffect(() => {
    const action = '(KA) Opened Pick a @kivotag Screen';
    opened(action, { flowName }, { iterable: true });
    fetch(getAutoSuggestedKivoTag).then((result) =>
      setSuggestions(dataOf(result)?.getKivoTagSuggestions || []),
    );
  }, []);

  function openNext() {
    if (returnScreen) {
      // Replaces the screen that needs the tag. A new screen ignores touches at first, so a double tap can't press its
      // button.
      nav.pop();
      const { path, ...page } = returnScreen;
      nav.replace(path, page);
    } else if (session.getStatusData?.mediaAlphaEnabled && !user.detail?.adUserDetails)
      nav.push('Loose', { screen: 'InsuranceOnboard', params: { isOnboarding: true } });
    else if (settings.hasLock()) navigateToHomeScreen();
    else nav.replace('Loose', { screen: 'BiometricRegister', params: { subscribedUser } });
  }

  async function save(): Promise<string | undefined> {
    const isSameUser = watchUser();
    const result = await fetch(varnHandleUpdateMutation, { variables: { input: { varnHandle: tag } } });
    if (!isSameUser()) return undefined;
    if (!result || result.isError) {
      const problem = problemIn(result);
      const action = '(KA) Returned Kivo tag error on Pick a @kivotag screen';
      PushEvent({ category: 'returned', action, label: action, additionalData: { error: problem } });
      return problem;
    }
    const { success, message, varnHandle } = result.data?.checkAndStoreVarnHandle ?? {};
    if (!success) return message ?? problemIn(undefined);
    session.setIsVarnHandleSet(true);
    user.setUsername(varnHandle ?? tag);
    renewUser();
    later(openNext);
    return undefined;
  }

  async function submitUsername() {
    const action = '(KA) Clicked Continue on Pick a @kivotag Screen';
    report('clicked', action, { flowName });
    setError(undefined);
    setIsLoading(true);
    const problem = await save();
    setIsLoading(false);
    if (problem) showResult(() => setError(problem), { type: 'error', message: problem });
  }

  return (
    <FormPage
      title="Pick a @kivotag"
      subTitle="You can use it to send or receive money."
      // Every user needs a tag. Only users who have one can leave without a new one.
      hideBack={!returnScreen && !currentTag}
      buttonLabel={returnScreen ? 'Update' : 'Continue'}
      isLoading={isLoading}
      disabled={!tag.trim()}
      onSubmit={submitUsername}
    >
      <TextField
        aria-label="Kivotag"
        placeholder="Enter kivotag"
        value={tag}
        onChangeText={(text) => {
          setError(undefined);
          setTag(text.slice(0, LONGEST_TAG));
        }}
        onBlur={() => {
          const kind = subscribedUser ? 'Subscribed User' : 'Not Subscribed User';
          if (tag)
            entered('(KA) Entered tag on Kivo tag Screen', {
              userName: tag,
              flowName: `${flowName} (${kind})`,
            });
        }}
        errorMessage={error}
        hint={tag ? `Your Kivo URL is ${tagPage(tag)}` : undefined}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="off"
        left={<Text preset="text70 regular">@</Text>}
      />
      {!suggestions && <KivoTagDimmer />}
      {!!suggestions?.length && (
        <>
          <Text preset="body semiBold" role="heading" mb="s3">
            Suggested kivotags
          </Text>
          <Stack row gap="s2" style={{ flexWrap: 'wrap' }}>
            {suggestions.map((suggestion) => (
              <Chip key={suggestion} label={suggestion} onPress={() => setTag(suggestion)} />
            ))}
          </Stack>
        </>
      )}
    </FormPage>
  );
}
