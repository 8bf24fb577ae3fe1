import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { inDollars } from '../../utils/money';

interface PowerPlayAlertProps {
  /** The remaining time as a text. */
  expiryTime: string;
  offerAmount?: number;
}

/** During a Powerplay, users get a boost for paying their subscription. */
export const PowerPlayAlert = ({ expiryTime, offerAmount }: PowerPlayAlertProps) => (
  <Container>
    <Stack radius="br40" px="s4" justify="center" gap="s2" background="#FFF7ED" style={{ minHeight: 80 }}>
      <Stack row justify="between" align="center">
        <Stack row align="center" gap="s1">
          <Text preset="h4">Powerplay is live!</Text>
          <RenderIcon url="icons/powerplay-applied" size={16} />
        </Stack>
        <Text preset="xsmall" color="red30">{`Ends in: ${expiryTime} `}</Text>
      </Stack>
      <Text preset="small">{`Get ${offerAmount ? inDollars(offerAmount) : 'a'} boost on paying Kivo subscription`}</Text>
    </Stack>
  </Container>
);
