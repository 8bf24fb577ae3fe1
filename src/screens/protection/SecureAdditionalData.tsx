import { CustomButton } from '../../components/button/CustomButton';
import { TextButton } from '../../components/button/TextButton';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { PlanOrRetry } from '../../domains/plans/PlanOrRetry';
import { useIDPSummary } from '../../domains/protection/useIDPSummary';
import { useOpened } from '../../hooks/useOpened';
import type { MonitoredData } from '../../operations/protectionResponses';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { AddButton } from './AddButton';
import { SecureAdditionalDataDimmer } from './dimmers';
import { kindOf } from './kinds';
import { secureAdditionalData } from './protectedData';
import { SetUpPage } from './SetUpPage';

/** The number of kinds of documents. The user can continue once one of each is monitored. */
const KINDS_COUNT = 3;

const rowsOf = (monitored: MonitoredData = {}) =>
  Object.entries(monitored).flatMap(([name, items]) => {
    const kind = kindOf(name);
    const offer = kind && secureAdditionalData[kind];
    if (!offer) return [];
    const subtitle = items ? offer.subtitle.replace(/^No/, '1') : offer.subtitle;
    return [{ ...offer, subtitle, added: !!items }];
  });

const Added = () => (
  <Stack size={44} center>
    <RenderIcon url="icons/greenMarked.png" size={30} label="Added" />
  </Stack>
);

/** The last step of the set-up: offers to monitor documents, too. */
export function SecureAdditionalData() {
  const { nav } = useServices();
  const { monitored, isLoading, hasFailed, error, reload } = useIDPSummary();
  const rows = rowsOf(monitored);
  useOpened('(KA) Opened Secure Addditional Data Screen');

  function openNext() {
    clicked('(KA) Clicked Continue on Secure Addditional Data');
    nav.push('PostAuth', { screen: 'IDInsurance' });
  }
  function skip() {
    clicked('(KA) Clicked Skip on Secure Addditional Data');
    nav.replace('PostAuth', { screen: 'IDInsurance' });
  }

  return (
    <SetUpPage
      title="Secure additional data"
      color="#FFCF70"
      picture="secure2.png"
      footer={
        <StickyFooter>
          <CustomButton
            label="Continue"
            disabled={rows.filter(({ added }) => added).length < KINDS_COUNT}
            onPress={openNext}
          />
          <TextButton label="Skip" onPress={skip} />
        </StickyFooter>
      }
    >
      {isLoading ? (
        <SecureAdditionalDataDimmer />
      ) : (
        <>
          <PageHeading
            title="Secure additional data"
            subtitleSmall
            subTitle="Add missing information and get alerts if it gets misused"
          />
          <Container>
            {hasFailed && (
              <PlanOrRetry
                compact
                message="Your protected data didn’t load."
                error={error}
                onRetry={reload}
              />
            )}
            {rows.map(({ id, title, subtitle, added }) => (
              <FeatureListItem
                key={id}
                hideIcon
                title={title}
                subtitle={subtitle}
                isChildrenWhole
                isChildrenCenter
              >
                {added ? (
                  <Added />
                ) : (
                  <AddButton
                    id={id}
                    name={title}
                    event={`(KA) Clicked Add ${title} on Secure Addditional Data`}
                  />
                )}
              </FeatureListItem>
            ))}
          </Container>
        </>
      )}
    </SetUpPage>
  );
}
