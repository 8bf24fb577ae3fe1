import { useState } from 'react';
import { twoDigits } from '../../utils/dates';
import { CustomButton } from '../button/CustomButton';
import { Cell } from './Cell';
import { ChoiceSheet } from './ChoiceSheet';
import type { FieldProps } from './Field';
import { FieldButton } from './FieldButton';
import { columnOf } from './layout';
import { Stack } from './Stack';
import { Text } from './Text';

const HOURS = [12, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
const MINUTES = Array.from({ length: 12 }, (_, index) => index * 5);
const halves = ['AM', 'PM'] as const;

/** A time is a text in 24-hour format, "HH:MM", so that times can be compared as text. Users see "3:05 PM". */
export function inUsWords(time: string): string {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return `${hour % 12 || 12}:${twoDigits(minute)} ${halves[hour < 12 ? 0 : 1]}`;
}

interface ClockProps {
  value: string;
  min: string;
  onChange: (time: string) => void;
}

function Clock({ value, min, onChange }: ClockProps) {
  const hour = Number(value.slice(0, 2));
  const minute = Number(value.slice(3));
  const half = hour < 12 ? 0 : 12;
  // The hour of `min` can be chosen, but not the minutes before it.
  const choose = (nextHour: number, nextMinute = minute) => {
    const next = `${twoDigits(nextHour)}:${twoDigits(nextMinute)}`;
    onChange(next < min ? min : next);
  };
  const isTooEarly = (until: string) => until < min;
  return (
    <Stack px="s3">
      <Stack row>
        {halves.map((name, index) => (
          <Cell
            key={name}
            text={name}
            width="50%"
            chosen={half === index * 12}
            disabled={isTooEarly(`${twoDigits(index * 12 + 11)}:59`)}
            onPress={() => choose((hour % 12) + index * 12)}
          />
        ))}
      </Stack>
      <Text preset="small" color="secondary" px="s2" mt="s2">
        Hour
      </Text>
      <Stack row wrap>
        {HOURS.map((option) => (
          <Cell
            key={option}
            text={String(option)}
            label={`${option} ${halves[half / 12]}`}
            width={columnOf(6)}
            chosen={option % 12 === hour % 12}
            disabled={isTooEarly(`${twoDigits((option % 12) + half)}:59`)}
            onPress={() => choose((option % 12) + half)}
          />
        ))}
      </Stack>
      <Text preset="small" color="secondary" px="s2" mt="s2">
        Minute
      </Text>
      <Stack row wrap>
        {MINUTES.map((option) => (
          <Cell
            key={option}
            text={twoDigits(option)}
            label={`${twoDigits(option)} minutes`}
            width={columnOf(6)}
            chosen={option === minute}
            disabled={isTooEarly(`${twoDigits(hour)}:${twoDigits(option)}`)}
            onPress={() => choose(hour, option)}
          />
        ))}
      </Stack>
    </Stack>
  );
}

interface TimeFieldProps extends FieldProps {
  /** A time of day, "HH:MM". */
  value?: string;
  onChange: (time: string) => unknown;
  /** The earliest time that can be chosen. */
  min?: string;
  placeholder?: string;
  disabled?: boolean;
}

/** A time of day in steps of five minutes. */
export function TimeField({
  value,
  onChange,
  min = '00:00',
  placeholder = 'HH:MM',
  disabled,
  ...frame
}: TimeFieldProps) {
  const [draft, setDraft] = useState<string>();
  const close = () => setDraft(undefined);
  return (
    <>
      <FieldButton
        {...frame}
        shown={value && inUsWords(value)}
        placeholder={placeholder}
        icon="clock"
        isOpen={!!draft}
        disabled={disabled}
        onPress={() => setDraft(value && value > min ? value : min > '00:00' ? min : '12:00')}
      />
      <ChoiceSheet title={frame.label ?? 'Time'} visible={!!draft} onClose={close}>
        {draft && (
          <>
            <Clock value={draft} min={min} onChange={setDraft} />
            <Stack px="s4" pt="s3">
              <CustomButton
                label={`Set ${inUsWords(draft)}`}
                onPress={() => {
                  close();
                  onChange(draft);
                }}
              />
            </Stack>
          </>
        )}
      </ChoiceSheet>
    </>
  );
}
