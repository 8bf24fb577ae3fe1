import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Icon } from '../../components/icons/Icon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useUserData } from '../../domains/user/useUserData';
import type { UserDetail } from '../../operations/shared';
import { useSignOut } from '../../security/useSignOut';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { getFormattedNumber } from '../../utils/contact';
import { PlanRow } from './PlanRow';

interface RowProps {
  name: string;
  value: string;
  editLabel: string;
  onEdit?: () => void;
}

const Row = ({ name, value, editLabel, onEdit }: RowProps) => (
  <Stack row align="center" justify="between" gap="s4" py="s3" style={{ minHeight: 68 }}>
    <Stack shrink>
      <Text preset="small" color="secondary">
        {name}
      </Text>
      <Text preset="body medium" numberOfLines={1}>
        {value}
      </Text>
    </Stack>
    {!!onEdit && (
      <Press label={editLabel} size={44} center onPress={onEdit}>
        <Icon name="edit" size={22} />
      </Press>
    )}
  </Stack>
);

/** What the person can be reached by, and under which name. */
function Contacts({ email, phoneNumber, tokenizePhoneNumber, varnHandle }: Partial<UserDetail>) {
  const { nav } = useServices();
  const verify = (params: object) =>
    nav.push('Loose', { screen: 'VerifyOTP', params: { flow: 'setting', isVGS: true, ...params } });
  return (
    <>
      <Row
        name="Phone number"
        value={phoneNumber ? `+1 ${getFormattedNumber(phoneNumber.replace('+1', ''))}` : ''}
        editLabel="Edit phone number"
        onEdit={() => {
          clicked('(KA) Clicked Edit Phone Number ');
          verify({ type: 'email', userCurrentEmail: email });
        }}
      />
      <Row
        name="Email"
        value={email ?? ''}
        editLabel="Edit Email ID"
        onEdit={() => {
          clicked('(KA) Clicked Edit Email ID');
          opened('(KA) Opened Verify Phone to update your Email ID');
          verify({
            type: 'phone',
            userCurrentPhonenumber: phoneNumber,
            userCurrentTokenizePhonenumber: tokenizePhoneNumber,
          });
        }}
      />
      <Row
        name="Kivotag"
        value={varnHandle ? `@${varnHandle}` : 'Add kivotag'}
        editLabel="Add kivotag"
        onEdit={
          varnHandle
            ? undefined
            : () => {
                clicked('(KA) Clicked Edit Username ');
                const returnScreen = { path: 'PostAuth', screen: 'Account' };
                nav.push('Loose', { screen: 'Username', params: { returnScreen } });
              }
        }
      />
    </>
  );
}

function Account() {
  const { data, hasFailed, reload } = useUserData();
  const { signOut } = useSignOut();
  const [isLeaving, setIsLeaving] = useState(false);

  return (
    <LayoutWrapper title="Account" withSafeView isAuthenticationFlow={false}>
      <PageHeading title="Account" />
      <Container fill>
        {data?.userId ? (
          <>
            <PlanRow />
            <Contacts {...data} />
          </>
        ) : hasFailed ? (
          <LoadFailed onRetry={reload} />
        ) : (
          <FeatureListItemDimmer />
        )}
      </Container>
      <StickyFooter noBorder>
        <CustomButton
          outline
          label="Logout"
          loading={isLeaving}
          onPress={async () => {
            setIsLeaving(true);
            // Else the next start would sign in by the phone's lock again.
            stores.settings.setBiometricEnabled(false);
            await signOut();
          }}
        />
      </StickyFooter>
    </LayoutWrapper>
  );
}

export default observer(Account);
