import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { HTMLRender } from '../../components/html/HTMLRender';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { useBackKey } from '../../hooks/useBackKey';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { askForCurrentLock } from '../../security/askForCurrentLock';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

declare module '../../constants/routes' {
  interface ScreenParams {
    /** This screen passes its parameters on to both of these. */
    BiometricRegister: ScreenParams['EnhanceSecurity'] & ScreenParams['EnterPIN'];
  }
}

const options = [
  {
    id: 'biometric',
    title: 'Set a screen lock',
    description: 'Create a PIN, pattern, FaceID or fingerprint lock for your phone',
  },
  {
    id: 'kivoPin',
    title: 'Setup a 4-digit Kivo PIN',
    description: 'Create a PIN for Kivo for enhanced security and quick app access',
  },
] as const;

type LockId = (typeof options)[number]['id'];

function LockOption({
  option,
  isChosen,
  onPress,
}: {
  option: (typeof options)[number];
  isChosen: boolean;
  onPress: () => void;
}) {
  return (
    <Press
      role="radio"
      aria-checked={isChosen}
      bounce={false}
      row
      align="center"
      gap="s4"
      p="s4"
      radius="br40"
      border={isChosen ? 'primary' : 'grey60'}
      onPress={onPress}
    >
      <Stack fill>
        <Text preset="h4">{option.title}</Text>
        <Text preset="small" color="secondary" mt="s1">
          {option.description}
        </Text>
      </Stack>
      <Stack center size={22} radius="br100" border={isChosen ? 'primary' : 'grey40'}>
        {isChosen && <Stack size={12} radius="br100" background="primary" />}
      </Stack>
    </Press>
  );
}

export default function BiometricRegister() {
  useOpened('(KA) Opened Allow Enhance Security');
  const { nav } = useServices();
  const params = useParams<'BiometricRegister'>();
  const [chosen, setChosen] = useState<LockId>();
  // A user who followed a link can go back. Without a link or `allowBack`, they have to choose a lock.
  const allowBack = params.allowBack || params.path !== undefined;
  useBackKey(() => !allowBack);

  async function openChosen() {
    if (!(await askForCurrentLock())) return;
    if (chosen === 'biometric') nav.push('EnhanceSecurity', params);
    else nav.push('EnterPIN', { ...params, allowBack, PINScreenType: 'set' });
  }

  const learnMore = `Get enhanced security on Kivo when you login, send, withdraw or access instant cash. <a href="${config.securityPage}">Learn more</a>`;
  return (
    <LayoutWrapper title="Enhanced Security" withSafeView hideBack={!allowBack}>
      <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
        <Container>
          <CustomImage
            source={pictureAddress('kivo-app/images/enhanced_security_banner')}
            style={{ width: 75, height: 75, marginBottom: 16 }}
          />
          <Text preset="h1" role="heading" mb="s3">
            Allow Enhanced Security
          </Text>
          <HTMLRender html={learnMore} />
          <Stack role="radiogroup" gap="s3" mt="s6">
            {options.map((option) => (
              <LockOption
                key={option.id}
                option={option}
                isChosen={chosen === option.id}
                onPress={() => {
                  clicked(`(KA) Selected ${option.title} on Allow Enhanced Security screen`);
                  setChosen(option.id);
                }}
              />
            ))}
          </Stack>
        </Container>
      </ScrollView>
      <StickyFooter noBorder>
        <CustomButton label="Continue" onPress={openChosen} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
