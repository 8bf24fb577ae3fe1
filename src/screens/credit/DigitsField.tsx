import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { latinDigits } from '../../utils/digits';

interface DigitsFieldProps {
  label: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  isInvalid?: boolean;
  /** Called when the user leaves the field and it isn't empty. */
  onLeave: () => void;
}

/** For whole dollars. Input with anything but digits is ignored. */
export const DigitsField = ({ value, onChange, isInvalid = false, onLeave, ...field }: DigitsFieldProps) => (
  <TextField
    {...field}
    value={value}
    onChangeText={(typed) => {
      const text = latinDigits(typed);
      if (/^\d*$/.test(text)) onChange(text);
    }}
    onBlur={() => value.trim() && onLeave()}
    keyboardType="number-pad"
    maxLength={30}
    left={<Text mr="s1">$</Text>}
    errorMessage={isInvalid ? 'Field is required' : undefined}
  />
);
