import { Icon } from '../../components/icons/Icon';
import { SettingsItem } from '../../components/list/SettingsItem';
import { Press } from '../../components/ui/Press';

interface LeadingRowProps {
  icon: string;
  title: string;
  subtitle?: string;
  onPress: () => unknown;
}

/** A row that leads on, as a whole. */
export const LeadingRow = ({ onPress, ...row }: LeadingRowProps) => (
  <Press bounce={false} onPress={onPress}>
    <SettingsItem withBorder {...row}>
      <Icon name="chevRight" size={20} color="grey40" />
    </SettingsItem>
  </Press>
);
