import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Icon } from '../../components/icons/Icon';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { config } from '../../config/config';
import { copyText } from '../../platform/clipboard';
import { screenWidth } from '../../platform/screen';
import { useStores } from '../../stores/useStores';
import { DragableView } from './DragableView';
import { networkLog, watchNetwork } from './networkLog';

const fields = [
  'userLoanStatus',
  'email',
  'phoneNumber',
  'emailVerified',
  'phoneVerified',
  'accessibleAmountTillDebitCardVerification',
  'plaidStatus',
  'plaidAccountsLinked',
  'tncAccepted',
  'isWebSignup',
  'varnHandle',
  'subscriptionPlan',
  'subscriptionFees',
  'recommendedSubscriptionPlans',
  'qualifiedLoanAmount',
  'latestAndroidVersion',
  'latestiOSVersion',
  'userIncomeReviewed',
  'userBillsReviewed',
] as const;

const labels: Partial<Record<(typeof fields)[number], string>> = { phoneNumber: 'phone' };

function Row({ title, value = '', onCopy }: { title: string; value?: string; onCopy?: () => unknown }) {
  return (
    <Stack row justify="between" gap="s4" py="s3" px="s4">
      <Text preset="small bold">{title}</Text>
      <Stack row gap="s3" shrink>
        <Text preset="small" color="secondary" align="right" shrink>
          {value}
        </Text>
        {onCopy && (
          <Press label={`Copy ${title}`} onPress={onCopy}>
            <RenderIcon url="extras/copy.png" size={24} />
          </Press>
        )}
      </Stack>
    </Stack>
  );
}

const textOf = (value: unknown) =>
  Array.isArray(value) ? value.join(',') || '[]' : value === null || value === undefined ? '' : String(value);

const SessionInfo = observer(function SessionInfo() {
  const { user, session } = useStores();
  const { detail } = user;
  if (!detail?.userId) return <Text m="s4">Session info available after login</Text>;
  const { userId } = detail;
  const token = session.idToken ?? '';
  return (
    <ScrollView>
      <Row title="userId:" value={userId} onCopy={() => copyText(userId)} />
      <Row title="name:" value={user.getFullName()} />
      {fields.map((field) => (
        <Row
          key={field}
          title={`${labels[field] ?? field}:`}
          value={textOf(field === 'recommendedSubscriptionPlans' ? (detail[field] ?? []) : detail[field])}
        />
      ))}
      {session.isDeveloper && (
        <Row title="accessToken:" value={`${token.slice(0, 4)}…`} onCopy={() => copyText(token)} />
      )}
    </ScrollView>
  );
});

interface PageProps {
  /** Stored outside of the tab, so that the text survives switching tabs and closing the panel. */
  password: string;
  setPassword(typed: string): void;
}

const NetworkLog = observer(function NetworkLog({ password, setPassword }: PageProps) {
  const { session } = useStores();
  if (!session.isDeveloper) {
    return (
      <Stack p="s4" gap="s4">
        <Text>Not authenticated. For engineering team use.</Text>
        <TextField
          label="Password"
          secureTextEntry
          value={password}
          onChangeText={(typed) => {
            setPassword(typed);
            // If no password is configured, none is accepted.
            if (config.developerPassword && typed === config.developerPassword) session.setIsDeveloper(true);
          }}
        />
      </Stack>
    );
  }
  watchNetwork();
  return (
    <ScrollView>
      {networkLog.length === 0 && <Text m="s4">No requests yet</Text>}
      {networkLog.map(({ id, method, url, status, ms }) => (
        <Row
          key={id}
          title={`${method} ${status ?? '…'}`}
          value={`${url}${ms === undefined ? '' : ` · ${ms} ms`}`}
        />
      ))}
    </ScrollView>
  );
});

const tabs = { 'Session Info': SessionInfo, 'Network Log': NetworkLog };
type Tab = keyof typeof tabs;

/** For developers: shows the signed-in user and the requests of the app. */
export default function DeveloperOverlay() {
  const [isOpen, setIsOpen] = useState(false);
  const [tab, setTab] = useState<Tab>('Session Info');
  const [password, setPassword] = useState('');
  if (!isOpen) {
    return (
      <DragableView initialX={screenWidth - 50} initialY={100}>
        <Press label="Developer" onPress={() => setIsOpen(true)}>
          {/* Without this, browsers would drag the picture instead of the button. */}
          <Stack style={{ pointerEvents: 'none' }}>
            <RenderIcon url="extras/debug-256" size={24} />
          </Stack>
        </Press>
      </DragableView>
    );
  }
  const Page = tabs[tab];
  return (
    <Stack pin="all" background="white" pt="s6" style={{ zIndex: 10 }}>
      <Stack row align="center" justify="between" px="s4">
        <Stack row role="tablist">
          {(Object.keys(tabs) as Tab[]).map((name) => (
            <Press key={name} role="tab" aria-selected={name === tab} onPress={() => setTab(name)} p="s3">
              <Text preset={name === tab ? 'small bold' : 'small'}>{name}</Text>
            </Press>
          ))}
        </Stack>
        <Press label="Close" onPress={() => setIsOpen(false)}>
          <Icon name="close" size={16} />
        </Press>
      </Stack>
      <Stack fill>
        <Page password={password} setPassword={setPassword} />
      </Stack>
    </Stack>
  );
}
