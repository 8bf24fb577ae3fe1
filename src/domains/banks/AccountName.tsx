import type { StyleProp, TextStyle } from 'react-native';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { TextPreset } from '../../constants/tokens';

interface AccountNameProps {
  name: string;
  preset?: TextPreset;
  style?: StyleProp<TextStyle>;
}

/** Shortens a long name to fit on one line, but never the digits at its end, which tell accounts and cards apart. */
export function AccountName({ name, preset = 'h4', style }: AccountNameProps) {
  const [, words = name, digits = ''] = /^(.*\S)(\s+\d+)$/.exec(name) ?? [];
  return (
    <Stack row>
      <Text preset={preset} numberOfLines={1} shrink style={style}>
        {words}
      </Text>
      <Text preset={preset} style={[{ flexShrink: 0 }, style]}>
        {digits.replaceAll(' ', '\u00A0')}
      </Text>
    </Stack>
  );
}
