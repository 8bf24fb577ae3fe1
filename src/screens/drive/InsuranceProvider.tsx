import { useMemo, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { RenderIcon } from '../../components/image/RenderIcon';
import { FormPage } from '../../components/layout/FormPage';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { showToast } from '../../components/toast/showToast';
import { Press } from '../../components/ui/Press';
import { SearchField } from '../../components/ui/SearchField';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useParams } from '../../hooks/useParams';
import { getInsuranceQuotesQuery, updateAdUserDetailsMutation } from '../../operations/drive';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { createSearch } from '../../utils/search';
import { driveProviderList, extraProviderOptions, type Provider } from './providers';
import { useEnrolment } from './useEnrolment';

declare module '../../constants/routes' {
  interface ScreenParams {
    InsuranceProvider: { fromZendrive: boolean };
  }
}

const MAX_LENGTH = 30;

interface ProviderRowProps {
  provider: Provider;
  isSelected: boolean;
  onSelect: () => void;
}

const ProviderRow = ({ provider: { carrier, small_image_url }, isSelected, onSelect }: ProviderRowProps) => (
  <FeatureListItem title={carrier} iconUri={small_image_url} iconSize={48} isChildrenWhole isReadByChildren>
    <Press role="radio" aria-checked={isSelected} label={carrier} onPress={onSelect} center size={48}>
      <RenderIcon url={`icons/${isSelected ? 'selectedProvider' : 'unselectedProvider'}`} size={20} />
    </Press>
  </FeatureListItem>
);

/** Asks for the user's current car insurer: for the driving programme, which the user then joins, or for quotes. */
export function InsuranceProvider() {
  const isJoining = useParams<'InsuranceProvider'>().fromZendrive === true;
  const { nav } = useServices();
  const { data, hasFailed, reload } = useGraphQL(getInsuranceQuotesQuery);
  const { fetch, isBusy, once, join } = useEnrolment('InsuranceProvider');
  const [selected, setSelected] = useState('');
  const [text, setText] = useState('');

  const quotes = data && (data.getInsuranceQuotes ?? []);
  const base = isJoining ? driveProviderList : quotes;
  const search = useMemo(() => base && createSearch<Provider>(base, ['carrier']), [base]);
  const all = isJoining || !base ? base : [...base, ...extraProviderOptions];
  const shown = text.trim() ? search?.(text) : all;

  async function saveAndJoin() {
    opened('(KA) Opened Current Insurance Provider Question Screen');
    const variables = { input: { currentInsuranceProvider: selected } };
    const response = await fetch(updateAdUserDetailsMutation, { variables });
    const stored = dataOf(response)?.updateAdUserDetails;
    if (!stored?.details?.currentInsuranceProvider) {
      const message = problemIn(response) ?? 'We couldn’t save your insurance provider. Please try again.';
      return showToast({ type: 'error', message });
    }
    void renewUser();
    return join();
  }

  function handleContinue() {
    const action = "(KA) Clicked 'Continue' on Current Insurance Provider Screen ";
    clicked(action, { insuranceProvider: selected });
    return once(() => {
      if (isJoining) return saveAndJoin();
      nav.push('PostAuth', { screen: 'ReviewZipCode' });
      return undefined;
    });
  }

  return (
    <FormPage
      // The no-break space keeps the question mark on the same line as the last word.
      title={'Who is your insurance provider\u00A0?'}
      buttonLabel="Continue"
      isLoading={isBusy}
      onSubmit={handleContinue}
    >
      <SearchField value={text} maxLength={MAX_LENGTH} onChangeText={setText} />
      {!shown && (hasFailed ? <LoadFailed onRetry={reload} /> : <FeatureListItemDimmer />)}
      {shown?.length === 0 && (
        <Text color="secondary" align="center" my="s6">
          No provider has a name like this.
        </Text>
      )}
      <Stack role="radiogroup" aria-label="Insurance providers">
        {shown?.map((provider) => (
          <ProviderRow
            key={provider.carrier}
            provider={provider}
            isSelected={provider.carrier === selected}
            onSelect={() => {
              const insuranceProvider = provider.carrier ?? '';
              clicked('(KA) Selected Current Insurance Provider For Kivo Drive', { insuranceProvider });
              setSelected(insuranceProvider);
            }}
          />
        ))}
      </Stack>
    </FormPage>
  );
}
