import type { StyleProp, TextStyle } from 'react-native';
import { CustomLinkButton } from '../../components/button/CustomLinkButton';
import { Icon } from '../../components/icons/Icon';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Divider } from '../../components/layout/Divider';
import { BankAccountItemDimmer } from '../../components/skeleton/dimmers';
import { StatusLabel } from '../../components/status/StatusLabel';
import { StatusType } from '../../components/status/StatusType';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { fallbackPlaceholderImage } from '../../constants/images';
import { useServices } from '../../services/useServices';
import { lookUp } from '../../utils/records';
import { AccountName } from './AccountName';

interface CardStatusItemProps {
  /** If not set, the row shows a debit card. */
  isBankAccount?: boolean;
  iconUri?: string | null;
  /** Only for cards. Pictures of banks have a fixed size. */
  iconSize?: number;
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  subTitle?: string;
  balance?: string;
  /** "verified", "not verified" or "pending". Other values show no status. */
  cardStatus?: string | null;
  isExpired?: boolean;
  /** The cash advance needs the primary card, so it can be replaced but not removed. */
  isPrimary?: boolean;
  replaceOnPress?: () => unknown;
  /** Without this the row has no link at all. */
  removeOnPress?: () => unknown;
  removeBtnLoading?: boolean;
  isLoading?: boolean;
  lastItem?: boolean;
}

const statuses: Record<string, { label: string; status: StatusType } | undefined> = {
  verified: { label: 'Verified', status: StatusType.SUCCESS },
  'not verified': { label: 'Not Verified', status: StatusType.ERROR },
  pending: { label: 'Verification in progress', status: StatusType.WARNING },
};

function Picture({ isBankAccount, iconUri, iconSize = 16 }: CardStatusItemProps) {
  if (isBankAccount)
    return (
      <Stack size={48} radius="br100" style={{ overflow: 'hidden' }}>
        <RenderIcon url={iconUri || fallbackPlaceholderImage} size={48} />
      </Stack>
    );
  if (iconUri)
    return (
      <Stack size={48} center radius="br100" background="grey70" style={{ overflow: 'hidden' }}>
        <RenderIcon url={iconUri} size={iconSize} />
      </Stack>
    );
  return (
    <Stack size={24} center radius="br100" background="dark">
      <Icon name="checkmark" size={14} color="white" />
    </Stack>
  );
}

function Link(props: CardStatusItemProps) {
  const { nav } = useServices();
  const { isBankAccount, cardStatus, isPrimary, removeOnPress, removeBtnLoading } = props;
  if (!removeOnPress || props.isExpired) return null;
  const isUnverified = !isBankAccount && (cardStatus === 'pending' || cardStatus === 'not verified');
  const [linkLabel, color, onPress] = isPrimary
    ? (['Replace', 'primary', props.replaceOnPress] as const)
    : isUnverified
      ? (['Verify', 'primary', () => nav.push('PostAuth', { screen: 'SendBankStatement' })] as const)
      : (['Remove', 'red30', removeOnPress] as const);
  return (
    <CustomLinkButton
      isNewTextStyle
      linkLabel={linkLabel}
      linkLabelColor={color}
      loadingColor={color}
      borderColor={isPrimary ? 'grey50' : color}
      loading={removeBtnLoading}
      onPress={onPress}
    />
  );
}

export function CardStatusItem(props: CardStatusItemProps) {
  const { isBankAccount, subTitle, balance, cardStatus, isExpired } = props;
  if (props.isLoading) return <BankAccountItemDimmer />;
  const status = isBankAccount ? undefined : lookUp(statuses, cardStatus);
  return (
    <>
      <Stack row align="center" gap="s4" py="s2">
        <Picture {...props} />
        <Stack fill>
          <AccountName name={props.title} style={props.titleStyle} />
          {!!subTitle && (
            <Text preset="small" color="secondary" mt={2}>
              {subTitle}
            </Text>
          )}
          {status && <StatusLabel text textFontSize={14} {...status} />}
        </Stack>
        {isBankAccount && !!balance && (
          <Stack align="end">
            <Text preset="h4" numberOfLines={1}>
              {balance}
            </Text>
            <Text preset="small" color="secondary">
              Balance
            </Text>
          </Stack>
        )}
        <Link {...props} />
        {isExpired && <StatusLabel text textFontSize={14} status={StatusType.ERROR} label="Expired" />}
      </Stack>
      {!props.lastItem && <Divider />}
    </>
  );
}
