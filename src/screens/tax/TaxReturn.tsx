import { useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { useTax } from '../../domains/tax/useTax';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useReported } from '../../hooks/useOpened';
import { updateTaxUserDataMutation } from '../../operations/tax';
import { parseAddress } from '../../utils/parseAddress';
import { answersKey, type JurisdictionAnswers } from './answers';
import { ReturnFailed } from './ReturnFailed';
import { TaxDetail } from './TaxDetail';
import { type Faq, TaxFaqs } from './TaxFaqs';
import { useConfigValue } from './useConfigValue';

const taxOffice = parseAddress(config.taxOffice)?.hostname.replace(/^www\./, '');

/** How each return stands, and what is left to do for it. */
export function TaxReturn() {
  const tax = useTax();
  const { taxCompleteData, isLoading, reload } = tax;
  const { taxReturn, taxInfo } = taxCompleteData;
  const faqs = useConfigValue<Faq[]>('TAX_FAQS');
  const fetch = useGraphQLFetch();
  /** Until a record comes that knows them. */
  const [justSaved, setJustSaved] = useState<Record<string, JurisdictionAnswers>>({});
  const saves = useRef(0);
  useReported('clicked', '(KA) Opened Tax Filing Status Screen');

  async function updateJurisdictionTaxData(overrideData: Record<string, JurisdictionAnswers>) {
    const input = { jurisdictionOverrideData: overrideData };
    const answer = await fetch(updateTaxUserDataMutation, { variables: { input } });
    if (!answer || answer.isError) return false;
    saves.current += 1;
    const own = saves.current;
    setJustSaved((before) => ({ ...before, ...overrideData }));
    void reload().then((isFresh) => isFresh && own === saves.current && setJustSaved({}));
    return true;
  }

  if (isLoading) {
    return (
      <LayoutWrapper title="Tax filing status" withSafeView>
        <Stack fill center gap="s4">
          <ActivityIndicator size="large" color="#000000" aria-label="Loading" />
          <Text>Loading...</Text>
        </Stack>
      </LayoutWrapper>
    );
  }
  return (
    <LayoutWrapper title="Tax filing status" withSafeView withScroll>
      <PageHeading title="Tax filing status" />
      <Container>
        <ReturnFailed {...tax} />
        {taxReturn?.jurisdictions?.map((jurisdiction) => {
          const key = answersKey(jurisdiction);
          const kept = taxInfo?.jurisdictionOverrideData?.[key] as JurisdictionAnswers | undefined;
          return (
            <TaxDetail
              key={key}
              jurisdiction={jurisdiction}
              isConsented={taxReturn.isConsented}
              answers={{ ...kept, ...justSaved[key] }}
              onSave={(answers) => updateJurisdictionTaxData({ [key]: answers })}
            />
          );
        })}
        <Text preset="small" color="secondary" mt="s2">
          You should get your return within 21 days from the date your tax return was received. For refund
          information, please continue to check here, or visit the Refunds page on {taxOffice}
        </Text>
        <TaxFaqs {...faqs} />
        <Stack height={32} />
      </Container>
    </LayoutWrapper>
  );
}
