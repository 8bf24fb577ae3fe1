import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Switch } from '../../components/ui/Switch';
import { textStyle } from '../../constants/tokens';
import { lookUp } from '../../utils/records';
import { notificationAlertIcons } from './notificationAlertIcons';
import { type AlertParams, useAlertSwitches } from './useAlertSwitches';

interface AlertSwitchesProps extends Partial<AlertParams> {
  channel?: string;
  isPlain?: boolean;
}

export function AlertSwitches({ channel, alertData, isPlain = false }: AlertSwitchesProps) {
  const { alerts, onSwitchAction, isLoading, hasFailed, reload } = useAlertSwitches({
    key: channel,
    alertData,
  });
  if (!alerts.length && hasFailed)
    return <LoadFailed message="Your settings didn’t load." onRetry={reload} />;
  if (!alerts.length && isLoading) return <FeatureListItemDimmer />;
  return alerts.map(({ key, name, isEnabled }) => (
    <FeatureListItem
      key={key}
      iconUri={lookUp(notificationAlertIcons, key)}
      iconSize={22}
      title={name}
      titleStyle={isPlain ? undefined : textStyle('body')}
      lastItem
      isReadByChildren
    >
      <Switch label={name} value={isEnabled} onChange={() => onSwitchAction(key)} />
    </FeatureListItem>
  ));
}
