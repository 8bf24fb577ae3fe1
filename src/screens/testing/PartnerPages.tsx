import { useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { WebPage } from '../../components/web/WebPage';
import { config } from '../../config/config';

/** For tests: shows the addresses and messages that the app receives from a partner's page. */
export default function PartnerPages() {
  const [addresses, setAddresses] = useState<string[]>([]);
  const [messages, setMessages] = useState<string[]>([]);
  const [path, setPath] = useState('/partner');
  return (
    <LayoutWrapper title="Partner pages" withSafeView>
      <Container>
        <Text preset="small" testID="addresses">
          {addresses.join(' ')}
        </Text>
        <Text preset="small" testID="messages" mb="s3">
          {messages.join(' ')}
        </Text>
        <CustomButton
          size="small"
          outline
          label="Open another"
          onPress={() => setPath('/partner?another')}
          mb="s3"
        />
      </Container>
      <Stack fill>
        <WebPage
          url={config.apiUrl + path}
          label="Partner"
          onMoved={(address) => setAddresses((known) => [...known, address])}
          onMessage={({ text, origin }) => setMessages((known) => [...known, `${origin} ${text}`])}
        />
      </Stack>
    </LayoutWrapper>
  );
}
