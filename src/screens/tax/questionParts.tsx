import { CustomButton, type CustomButtonProps } from '../../components/button/CustomButton';
import { decimalPad } from '../../components/ui/decimalPad';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { isAmountText } from '../../utils/money';

export const inCard = { size: 'small', height: 48 } as const satisfies Partial<CustomButtonProps>;

export const Question = ({ text }: { text: string }) => (
  <>
    <Text preset="bold" mb="s2">
      Things to do:
    </Text>
    <Text mb="s3">{text}</Text>
  </>
);

export const Either = ({
  first,
  second,
}: Record<'first' | 'second', [label: string, onPress: () => void]>) => (
  <Stack row gap="s3">
    <Stack fill>
      <CustomButton {...inCard} px="s2" outline label={first[0]} onPress={first[1]} />
    </Stack>
    <Stack fill>
      <CustomButton {...inCard} px="s2" label={second[0]} onPress={second[1]} />
    </Stack>
  </Stack>
);

export const DollarsField = (props: {
  label: string;
  placeholder: string;
  value?: string;
  onChange: (text: string) => void;
}) => (
  <TextField
    aria-label={props.label}
    placeholder={props.placeholder}
    value={props.value ?? ''}
    {...decimalPad((text) => isAmountText(text) && props.onChange(text))}
    maxLength={10}
  />
);
