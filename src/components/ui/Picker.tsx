import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Icon } from '../icons/Icon';
import { ChoiceSheet } from './ChoiceSheet';
import type { FieldProps } from './Field';
import { FieldButton } from './FieldButton';
import { Press } from './Press';
import { Text } from './Text';

interface Option<V> {
  value: V;
  label: string;
}

interface PickerProps<V> extends FieldProps {
  options: readonly Option<V>[];
  value?: V;
  /** Text of the closed field. The default is the label of the chosen option. */
  shown?: string;
  onChange: (value: V) => unknown;
  onOpen?: () => unknown;
  placeholder?: string;
  disabled?: boolean;
}

export function Picker<V extends string | number>({
  options,
  value,
  shown = options.find((option) => option.value === value)?.label,
  onChange,
  onOpen,
  placeholder = 'Choose from options',
  disabled,
  ...frame
}: PickerProps<V>) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FieldButton
        {...frame}
        shown={shown}
        placeholder={placeholder}
        icon="chevDown"
        isOpen={isOpen}
        disabled={disabled}
        onPress={() => {
          onOpen?.();
          setIsOpen(true);
        }}
      />
      <ChoiceSheet title={frame.label ?? placeholder} visible={isOpen} onClose={() => setIsOpen(false)}>
        <ScrollView role="radiogroup" aria-label={frame.label ?? placeholder}>
          {options.map((option) => (
            <Press
              key={option.value}
              role="radio"
              label={option.label}
              aria-checked={option.value === value}
              bounce={false}
              onPress={() => {
                setIsOpen(false);
                if (option.value !== value) onChange(option.value);
              }}
              row
              align="center"
              justify="between"
              px="s4"
              py="s3"
              style={{ minHeight: 48 }}
            >
              <Text preset={option.value === value ? 'body medium' : 'body'} shrink>
                {option.label}
              </Text>
              {option.value === value && <Icon name="checkmark" size={20} />}
            </Press>
          ))}
        </ScrollView>
      </ChoiceSheet>
    </>
  );
}
