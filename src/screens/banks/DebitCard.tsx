import { useEffect, useRef, useState } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { type FieldErrors, getDebitCardFormVGSFieldErrors } from '../../components/secure/fieldErrors';
import { SecureForm, useVaultForm } from '../../components/secure/SecureForm';
import { Card } from '../../components/secure/secureFields';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { showToast } from '../../components/toast/showToast';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Checkbox } from '../../components/ui/Tick';
import { ProcessFlow } from '../../constants/enums';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { getFlowNameForMixpanel, PushEvent } from '../../telemetry/PushEvent';
import { AccountOfCard } from './AccountOfCard';
import { LinkingDebitCard } from './LinkingDebitCard';
import { SubscriptionSelectedPlanDebitCard } from './SubscriptionSelectedPlanDebitCard';
import type { LinkDebitCardData } from './useAttachCard';
import { useCardAccount } from './useCardAccount';

declare module '../../constants/routes' {
  interface ScreenParams {
    /** Shows another version of the form, with the price of the plan that the card will pay for. */
    DebitCard: { hasChosenPlan: boolean };
  }
}

function PrimaryMissing() {
  const { nav } = useServices();
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.present(), []);
  return (
    <MessageSheet
      bottomSheetModalRef={sheet}
      snapPoints={[atLeast(464, '55%')]}
      imageUrl={pictureAddress('kivo-app/images/verify-card-instantly_ljnwme.svg')}
      title="Woops!!"
      description="Something Went wrong"
      buttonLabel="Go Back"
      onButtonPress={nav.pop}
    />
  );
}

const additionalData = () => ({ flowName: getFlowNameForMixpanel(stores.global.flow) });

/** Adds a debit card. The typed data is only sent to the vault, which returns aliases for it. */
export default function DebitCard() {
  const { t } = useServices();
  const { hasChosenPlan = false, path } = useParams<'DebitCard'>();
  const form = useVaultForm('submitData');
  const card = useCardAccount();
  const [isConfirmed, setIsConfirmed] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  const [errors, setErrors] = useState<FieldErrors>({});
  const [linkDebitCardData, setLinkDebitCardData] = useState<LinkDebitCardData>();

  // The user has confirmed the account that was shown, so another one has to be confirmed again.
  useEffect(() => setIsConfirmed(false), [card.name]);
  useEffect(() => {
    // Users who follow a link only want to add a card, so an earlier flow must not continue afterwards.
    if (path !== undefined) stores.global.setFlow(ProcessFlow.NEW_DEBIT_CARD);
    const action = '(KA) Opened Add Debit Card Screen';
    opened(action, additionalData(), { iterable: true });
  }, []);

  function report(action: `(KA) ${string}`, label: string = action) {
    PushEvent({ category: 'clicked', action, label, additionalData: additionalData() });
  }

  async function submit() {
    report('(KA) Clicked Continue Add Debit Card Screen ');
    const { account, accounts } = card;
    if (!account) return;
    setErrors({});
    setIsLoading(true);
    const collected = await form.submit();
    setIsLoading(false);
    if ('problem' in collected) return showToast({ type: 'error', message: collected.problem });
    if ('invalid' in collected) return setErrors(getDebitCardFormVGSFieldErrors(collected.invalid, t));
    const cardInfo = collected.aliases;
    setLinkDebitCardData({
      cardInfo,
      cardType: 'debit',
      accountId: account._id,
      depositoryAccounts: accounts,
    });
  }

  return (
    <Stack fill>
      <FormPage
        title="Add debit card"
        subTitle={hasChosenPlan ? undefined : 'Enter your card details for verification.'}
        buttonLabel="Continue"
        isLoading={isLoading}
        disabled={!isConfirmed || !card.account}
        onSubmit={submit}
      >
        <SecureForm form={form}>
          {hasChosenPlan ? (
            <SubscriptionSelectedPlanDebitCard card={card} vgsFieldErrors={errors} />
          ) : (
            <>
              <Text preset="heading" role="heading">
                {card.accounts.length > 1 ? 'Bank Accounts' : 'Bank Account'}
              </Text>
              <AccountOfCard card={card} mayChange={!card.isSubscribing} />
              <Card vgsFieldErrors={errors} />
            </>
          )}
        </SecureForm>
        {card.account && (
          <Checkbox
            label={`I confirm that above card details are for ${card.name}`}
            checked={isConfirmed}
            onChange={(checked) => {
              const label = '(KA) Clicked Confirmation Tag Add Debit Card Screen';
              report(`${label} `, label);
              setIsConfirmed(checked);
            }}
          />
        )}
      </FormPage>
      {card.isPrimaryMissing && <PrimaryMissing />}
      {linkDebitCardData && (
        <LinkingDebitCard
          linkDebitCardData={linkDebitCardData}
          hasChosenPlan={hasChosenPlan}
          onPressSecondaryAction={() => setLinkDebitCardData(undefined)}
        />
      )}
    </Stack>
  );
}
