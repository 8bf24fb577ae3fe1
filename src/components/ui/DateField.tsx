import { useState } from 'react';
import { Calendar } from './Calendar';
import { ChoiceSheet } from './ChoiceSheet';
import { inUsOrder } from './calendarDays';
import type { FieldProps } from './Field';
import { FieldButton } from './FieldButton';

interface DateFieldProps extends FieldProps {
  /** A calendar day, "YYYY-MM-DD". */
  value?: string;
  onChange: (day: string) => unknown;
  /** The first and the last day that can be chosen. */
  min?: string;
  max?: string;
  placeholder?: string;
  disabled?: boolean;
}

export function DateField({
  value,
  onChange,
  min = '1900-01-01',
  max = '2099-12-31',
  placeholder = 'MM/DD/YYYY',
  disabled,
  ...frame
}: DateFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FieldButton
        {...frame}
        shown={value ? inUsOrder(value) : undefined}
        placeholder={placeholder}
        icon="calendar"
        isOpen={isOpen}
        disabled={disabled}
        onPress={() => setIsOpen(true)}
      />
      <ChoiceSheet title={frame.label ?? 'Date'} visible={isOpen} onClose={() => setIsOpen(false)}>
        <Calendar
          value={value}
          min={min}
          max={max}
          onChange={(day) => {
            setIsOpen(false);
            onChange(day);
          }}
        />
      </ChoiceSheet>
    </>
  );
}
