import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { RoundedTick } from '../../components/icons/svgImages';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Avatar } from '../../components/ui/Avatar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TriangleView } from '../../components/ui/TriangleView';
import { colorValue } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { currencyFormatted } from '../../utils/money';
import { getIntialsLetter } from '../../utils/texts';
import { tagPage } from '../user/tagPage';
import type { PaymentTag } from './paymentPurposeTags';
import { namesOf, type Receiver } from './receiver';
import { tagText } from './tagIcon';

const APPROVED = '#15803D';

interface AmountViewProps {
  /** In dollars. */
  amount: number;
  isPreApproved?: boolean;
  /** Only for payments that don't go to another user: how the money is paid out. */
  paymentType?: string;
}

export const AmountView = ({ amount, isPreApproved, paymentType }: AmountViewProps) => (
  <Stack align="center">
    <Text preset="semiLarge" numberOfLines={1} adjustsFontSizeToFit>
      {currencyFormatted(amount)}
    </Text>
    {!!paymentType && <Text>{paymentType}</Text>}
    {isPreApproved && (
      <Stack row center gap="s2" mt={10}>
        <RoundedTick color="#22C55E" />
        <Text preset="body medium" color={APPROVED}>
          Pre-approved
        </Text>
      </Stack>
    )}
  </Stack>
);

interface SenderProps {
  senderFirstName?: string | null;
  senderLastName?: string | null;
  senderImageUri?: string;
}

function Sender({
  size,
  badge,
  senderFirstName,
  senderLastName,
  senderImageUri,
}: SenderProps & { size: number; badge: number }) {
  const initials = getIntialsLetter({ firstName: senderFirstName, lastName: senderLastName });
  return (
    <Stack size={size} aria-hidden>
      <Avatar size={size} initials={initials} picture={senderImageUri} background="#DBEAFE" color="#1E3A8A" />
      <Stack style={{ position: 'absolute', top: -badge / 4, right: -badge / 4 }}>
        <RenderIcon url="icons/send-money-kivo-icon" size={badge} />
      </Stack>
    </Stack>
  );
}

interface SenderToReceiverProps extends SenderProps {
  receiverInfo: Receiver;
  receiverImageUri?: string;
  /** Shows the names below the pictures. */
  profileBottomText?: boolean;
}

const Side = ({ name, children }: { name?: string | null; children: React.ReactNode }) => (
  <Stack align="center" gap="s2" style={{ maxWidth: '38%' }}>
    {children}
    {!!name && (
      <Text preset="medium" numberOfLines={1} style={{ fontSize: 13, lineHeight: 18 }}>
        {name}
      </Text>
    )}
  </Stack>
);

export function SenderToReceiver({
  receiverInfo,
  receiverImageUri,
  profileBottomText,
  ...sender
}: SenderToReceiverProps) {
  const size = Math.round(screenWidth * 0.2);
  const receiver = receiverInfo.givenName || receiverInfo.name;
  return (
    <Stack row justify="center" gap="s6" width="95%">
      <Side name={profileBottomText ? sender.senderFirstName : undefined}>
        <Sender {...sender} size={size} badge={36} />
      </Side>
      <Stack height={size} center>
        <LottieAnimation name="arrowAnimation" loop speed={1} width={50} height={50} />
      </Stack>
      <Side name={profileBottomText ? receiver : undefined}>
        <Stack aria-hidden>
          <Avatar size={size} initials={getIntialsLetter(namesOf(receiverInfo))} picture={receiverImageUri} />
        </Stack>
      </Side>
    </Stack>
  );
}

interface NotesViewProps extends SenderProps {
  senderKivoTag?: string | null;
  /** `undefined` for old payments whose tag no longer exists. */
  category?: PaymentTag;
  note?: string;
}

export const NotesView = ({ senderKivoTag, category, note, ...sender }: NotesViewProps) => (
  <Stack width={screenWidth * 0.8} p="s4" radius="br40" background="white" border="grey50" gap="s4">
    <Stack row align="center" gap="s3">
      <Sender {...sender} size={40} badge={24} />
      <Stack shrink>
        <Text preset="small medium" numberOfLines={1}>
          {sender.senderFirstName}
        </Text>
        {!!senderKivoTag && (
          <Text preset="xsmall" color="secondary" numberOfLines={1}>
            {tagPage(senderKivoTag)}
          </Text>
        )}
      </Stack>
    </Stack>
    {!!note && (
      <Stack px="s4" py="s3" radius="br30" background="grey80">
        <TriangleView
          size={14}
          borderColor={colorValue('grey80')}
          backgroundColor={colorValue('grey80')}
          style={{ position: 'absolute', left: 20, top: -14 }}
        />
        <Text preset="small" numberOfLines={3}>
          {note}
        </Text>
      </Stack>
    )}
    <Stack row align="center" gap="s2">
      <Text preset="small" style={{ flexShrink: 0 }}>
        Payment tag :
      </Text>
      {!!category && (
        <Stack
          row
          center
          gap="s1"
          px="s2"
          height={24}
          radius="br100"
          shrink
          background={`${category.color}1A`}
          border={category.color}
        >
          <RenderIcon url={category.imageUrl} size={17} />
          <Text preset="xsmall medium" numberOfLines={1} shrink>
            {tagText(category.name)}
          </Text>
        </Stack>
      )}
    </Stack>
  </Stack>
);
