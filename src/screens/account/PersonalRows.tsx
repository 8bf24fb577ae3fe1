import { Icon } from '../../components/icons/Icon';
import { SettingsItem } from '../../components/list/SettingsItem';
import { Press } from '../../components/ui/Press';
import { Text } from '../../components/ui/Text';
import type { ParamsOf } from '../../constants/routes';
import { tagPage } from '../../domains/user/tagPage';
import type { UserDetail } from '../../operations/user';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { formatPhoneNumber } from '../../utils/contact';

const Pencil = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Press label={label} size={44} center onPress={onPress} style={{ flexShrink: 0, marginRight: -12 }}>
    <Icon name="edit" size={20} />
  </Press>
);

export function PersonalRows(person: Partial<UserDetail>) {
  const { email, phoneNumber, tokenizePhoneNumber, varnHandle } = person;
  const { nav } = useServices();
  /** Asks for a code first: by e-mail to change the phone number, by phone to change the e-mail address. */
  const verify = (params: ParamsOf<'VerifyOTP'>) =>
    nav.push('Loose', { screen: 'VerifyOTP', params: { flow: 'setting', isVGS: true, ...params } });

  function addTag() {
    clicked('(KA) Clicked Edit Username ');
    const returnScreen = { path: 'PostAuth', screen: 'Account' } as const;
    nav.push('Loose', { screen: 'Username', params: { returnScreen } });
  }
  function editPhone() {
    clicked('(KA) Clicked Edit Phone Number ');
    verify({ type: 'email', userCurrentEmail: email });
  }
  function editEmail() {
    clicked('(KA) Clicked Edit Email ID');
    opened('(KA) Opened Verify Phone to update your Email ID');
    verify({
      type: 'phone',
      userCurrentPhonenumber: phoneNumber,
      userCurrentTokenizePhonenumber: tokenizePhoneNumber,
    });
  }

  return (
    <>
      <SettingsItem
        withBorder
        icon="icons/Frame-6_bfdzql.png"
        title={varnHandle || 'Add kivotag'}
        titlePrefix={varnHandle ? <Text color="grey30">{tagPage('')}</Text> : undefined}
      >
        {!varnHandle && <Pencil label="Add kivotag" onPress={addTag} />}
      </SettingsItem>
      <SettingsItem
        withBorder
        icon="icons/Frame-1_cpntsh.png"
        title={phoneNumber ? formatPhoneNumber(phoneNumber) : 'NA'}
      >
        <Pencil label="Edit phone number" onPress={editPhone} />
      </SettingsItem>
      <SettingsItem withBorder icon="icons/email-1.png" title={email ?? ''}>
        <Pencil label="Edit Email ID" onPress={editEmail} />
      </SettingsItem>
      <SettingsItem withBorder icon="icons/address.png" title={stores.user.getFullAddress()} />
    </>
  );
}
