import { observer } from 'mobx-react-lite';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Avatar } from '../../components/ui/Avatar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TriangleView } from '../../components/ui/TriangleView';
import { colorValue } from '../../constants/tokens';
import type { PaymentSides, PersonInPayment } from '../../operations/paymentResponses';
import { useStores } from '../../stores/useStores';
import { getTransactionLogo, type LogoIds } from '../../utils/logos';
import { getIntialsLetter } from '../../utils/texts';
import { OwnPicture } from '../user/OwnPicture';
import { tagPage } from '../user/tagPage';

/** A payment or a request for one, with the fields of the backend. */
export interface NotedPayment extends LogoIds {
  note?: string | null;
  senderUser?: PersonInPayment | null;
  senderInfo?: PersonInPayment | null;
  snrData?: PaymentSides | null;
  fundType?: string;
}

interface SendMoneyBlockProps {
  data: NotedPayment;
  /** Shows the picture of the payment instead of the signed-in user's. */
  isKivoTransaction?: boolean;
  newFlow?: boolean;
}

function Picture({ data, isKivoTransaction }: SendMoneyBlockProps) {
  if (!isKivoTransaction) return <OwnPicture size={48} />;
  if (data.profileLogoData?.medium) {
    return (
      <Stack radius="br100" style={{ overflow: 'hidden' }}>
        <RenderIcon
          url={getTransactionLogo(data, true)}
          fallbackImageUrl={getTransactionLogo(data, true, true)}
          size={48}
        />
      </Stack>
    );
  }
  const { senderInfo, receiverInfo } = data.snrData ?? {};
  const person = data.fundType === 'Kivo-send' ? senderInfo : receiverInfo;
  return <Avatar size={48} initials={getIntialsLetter(person ?? {})} />;
}

/** The note of a payment, and who wrote it. Renders nothing without a note. */
export const SendMoneyBlock = observer(function SendMoneyBlock(props: SendMoneyBlockProps) {
  const { data, newFlow } = props;
  const { user } = useStores();
  if (!data.note) return null;
  const person = data.senderUser ?? data.senderInfo ?? data.snrData?.senderInfo;
  const name = person ? `${person.firstName ?? ''} ${person.lastName ?? ''}` : user.getFullName();
  const tag = person ? person.varnHandle || person.firstName : user.detail?.varnHandle;
  return (
    <Stack width="90%" mt="s4" p="s4" radius="br40" background={newFlow ? '#f4f8ff' : '#FFF7E8'}>
      <Stack row align="center" gap="s4">
        <Stack size={48}>
          <Picture {...props} />
          <Stack style={{ position: 'absolute', top: -6, right: -6 }}>
            <RenderIcon url={newFlow ? 'icons/bluetrns.png' : 'icons/Group_5090.png'} size={26} />
          </Stack>
        </Stack>
        <Stack shrink>
          <Text preset="body medium" numberOfLines={1}>
            {name.trim()}
          </Text>
          {!!tag && (
            <Text preset="small" color="grey30" numberOfLines={1}>
              {tagPage(tag)}
            </Text>
          )}
        </Stack>
      </Stack>
      <Stack mt="s5" px="s4" py="s3" radius="br30" background="white" border="grey50">
        <TriangleView
          size={14}
          borderColor={colorValue('grey50')}
          style={{ position: 'absolute', left: 15, top: -14 }}
        />
        <Text preset="small">{data.note}</Text>
      </Stack>
    </Stack>
  );
});
