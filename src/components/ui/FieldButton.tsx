import { Keyboard } from 'react-native';
import { Icon, type IconName } from '../icons/Icon';
import { Field, type FieldProps, fieldBorder } from './Field';
import { Press } from './Press';
import { Text } from './Text';

interface FieldButtonProps extends FieldProps {
  /** The chosen value as text, if there is one. */
  shown?: string;
  placeholder: string;
  icon: IconName;
  isOpen: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A field whose value is chosen in a sheet instead of typed. */
export const FieldButton = ({
  shown,
  placeholder,
  icon,
  isOpen,
  disabled,
  onPress,
  ...frame
}: FieldButtonProps) => (
  <Field {...frame}>
    <Press
      label={[frame.label, shown ?? placeholder].filter(Boolean).join(', ')}
      aria-expanded={isOpen}
      disabled={disabled}
      bounce={false}
      onPress={() => {
        // The keyboard of another field would stay open and cover the sheet.
        Keyboard.dismiss();
        onPress();
      }}
      row
      align="center"
      justify="between"
      gap="s2"
      px="s4"
      height={48}
      radius="br30"
      border={fieldBorder(frame.errorMessage, isOpen)}
      background={disabled ? 'grey80' : 'white'}
    >
      <Text preset="text70" color={shown && !disabled ? 'primary' : 'grey30'} numberOfLines={1} shrink>
        {shown ?? placeholder}
      </Text>
      <Icon name={icon} size={20} color={disabled ? 'grey40' : 'primary'} />
    </Press>
  </Field>
);
