import { Icon } from '../../components/icons/Icon';
import { SettingsItem } from '../../components/list/SettingsItem';
import { Press } from '../../components/ui/Press';

interface LinkRowProps {
  icon: string;
  title: string;
  subtitle?: string;
  onPress: () => unknown;
}

export const LinkRow = ({ onPress, ...row }: LinkRowProps) => (
  <Press bounce={false} onPress={onPress}>
    <SettingsItem withBorder {...row}>
      <Icon name="chevRight" size={20} color="grey40" />
    </SettingsItem>
  </Press>
);
