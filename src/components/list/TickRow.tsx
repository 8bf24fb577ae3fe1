import { colorValue } from '../../constants/tokens';
import { Press, type PressProps } from '../ui/Press';

const line = { borderBottomWidth: 1, borderBottomColor: colorValue('grey60') };

/** A row with a checkbox that a tap anywhere on the row ticks. Screen readers only see the checkbox. */
export const TickRow = ({ lastItem = false, ...press }: PressProps & { lastItem?: boolean }) => (
  <Press
    role="none"
    focusable={false}
    accessible={false}
    bounce={false}
    row
    align="center"
    gap="s4"
    style={!lastItem && line}
    {...press}
  />
);
