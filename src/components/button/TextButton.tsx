import { Press } from '../ui/Press';
import { Text } from '../ui/Text';

interface TextButtonProps {
  label: string;
  onPress?: () => unknown;
}

/** The alternative to a screen's main button, below it. */
export const TextButton = ({ label, onPress }: TextButtonProps) => (
  <Press onPress={onPress} py="s3" mt="s1">
    <Text preset="body semiBold" align="center">
      {label}
    </Text>
  </Press>
);
