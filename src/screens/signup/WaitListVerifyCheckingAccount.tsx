import { RenderIcon } from '../../components/image/RenderIcon';
import { FormPage } from '../../components/layout/FormPage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { ProcessFlow } from '../../constants/enums';
import { useDisableBack } from '../../hooks/useDisableBack';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

const rules = [
  {
    icon: 'icons/your-bank-account.png',
    title: 'Bank account must belong to you',
    description: 'The name you entered must match with the one in the linked checking account.',
  },
  {
    icon: 'icons/valid-us-checking-account.png',
    title: 'Must be a valid US checking account',
    description: 'We want to verify that you have a valid checking account with a US banking institution.',
  },
  {
    icon: 'icons/no-data.png',
    title: 'No data will be fetched',
    description:
      'We are only verifying if you have a checking account. We are not currently fetching any data.',
  },
];

const isNew = { userLoanStatus: 'new' };

export default function WaitListVerifyCheckingAccount() {
  useDisableBack();
  useOpened('(KA) Opened Verify Checking account screen', isNew);
  const { nav } = useServices();

  function verifyCheckingAccountHandler() {
    clicked('(KA) Clicked Continue on Verify checking account screen', isNew);
    const flow = ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING_WAITLIST;
    nav.push('Loose', { screen: 'LinkBankAccount', params: { flow, isAutoPlaid: true, isPreLink: true } });
  }

  return (
    <FormPage
      title="Verify checking account"
      subTitle="To use Kivo’s services, you need to have a checking account where you receive your paycheck"
      hideBack
      buttonLabel="Verify checking account"
      onSubmit={verifyCheckingAccountHandler}
    >
      {rules.map(({ icon, title, description }) => (
        <Stack key={title} row gap="s4" py="s3">
          <RenderIcon url={icon} size={48} />
          <Stack shrink fill>
            <Text preset="body semiBold">{title}</Text>
            <Text preset="small" color="secondary">
              {description}
            </Text>
          </Stack>
        </Stack>
      ))}
    </FormPage>
  );
}
