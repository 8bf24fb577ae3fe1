import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Months } from '../../constants/calendar';
import { Icon } from '../icons/Icon';
import { Cell } from './Cell';
import { daysOfMonth, today } from './calendarDays';
import { columnOf } from './layout';
import { Press } from './Press';
import { Stack } from './Stack';
import { Text } from './Text';

interface CalendarProps {
  value?: string;
  min: string;
  max: string;
  onChange: (day: string) => unknown;
}

const weekday = columnOf(7);

const yearOf = (day: string) => Number(day.slice(0, 4));
const within = (day: string, { min, max }: { min: string; max: string }) =>
  day < min ? min : day > max ? max : day;

/**
 * Without a `value` and with many years to choose from, as for a date of birth, the choice starts with the year.
 * Otherwise the days of a month are shown first.
 */
export function Calendar({ value, min, max, onChange }: CalendarProps) {
  const start = within(value || today(), { min, max });
  const [year, setYear] = useState(yearOf(start));
  const [month, setMonth] = useState(Number(start.slice(5, 7)));
  const [step, setStep] = useState<'year' | 'month' | 'day'>(
    !value && yearOf(max) - yearOf(min) > 10 ? 'year' : 'day',
  );
  const limits = { min: min.slice(0, 7), max: max.slice(0, 7) };
  const monthText = (ofYear: number, monthNumber: number) =>
    `${ofYear}-${String(monthNumber).padStart(2, '0')}`;

  function changeMonth(by: 1 | -1) {
    const next = month + by;
    setMonth(next === 0 ? 12 : next === 13 ? 1 : next);
    if (next === 0 || next === 13) setYear(year + by);
  }

  if (step === 'year') {
    const years = Array.from({ length: yearOf(max) - yearOf(min) + 1 }, (_, index) => yearOf(max) - index);
    return (
      <ScrollView contentContainerStyle={{ flexDirection: 'row', flexWrap: 'wrap', padding: 12 }}>
        {years.map((option) => (
          <Cell
            key={option}
            text={String(option)}
            width="25%"
            chosen={option === year && !!value}
            onPress={() => {
              setYear(option);
              setStep('month');
            }}
          />
        ))}
      </ScrollView>
    );
  }

  const canChangeMonth = (by: 1 | -1) => {
    const target =
      by < 0
        ? monthText(month === 1 ? year - 1 : year, month === 1 ? 12 : month - 1)
        : monthText(month === 12 ? year + 1 : year, month === 12 ? 1 : month + 1);
    return target >= limits.min && target <= limits.max;
  };

  return (
    <Stack px="s3">
      <Stack row align="center" justify="between" py="s2">
        <Press
          label={`${Months[month - 1]} ${year}, choose another year`}
          row
          align="center"
          gap="s1"
          px="s2"
          height={44}
          onPress={() => setStep('year')}
        >
          <Text preset="h4">{step === 'day' ? `${Months[month - 1]} ${year}` : year}</Text>
          <Icon name="chevDown" size={16} />
        </Press>
        {step === 'day' && (
          <Stack row>
            <Press
              label="Month before"
              size={44}
              center
              disabled={!canChangeMonth(-1)}
              onPress={() => changeMonth(-1)}
            >
              <Icon name="chevLeft" size={20} color={canChangeMonth(-1) ? 'primary' : 'grey50'} />
            </Press>
            <Press
              label="Month after"
              size={44}
              center
              disabled={!canChangeMonth(1)}
              onPress={() => changeMonth(1)}
            >
              <Icon name="chevRight" size={20} color={canChangeMonth(1) ? 'primary' : 'grey50'} />
            </Press>
          </Stack>
        )}
      </Stack>
      {step === 'month' ? (
        <Stack row wrap>
          {Months.map((name, index) => {
            const text = monthText(year, index + 1);
            return (
              <Cell
                key={name}
                text={name}
                width="25%"
                chosen={!!value && value.startsWith(text)}
                disabled={text < limits.min || text > limits.max}
                onPress={() => {
                  setMonth(index + 1);
                  setStep('day');
                }}
              />
            );
          })}
        </Stack>
      ) : (
        <Stack row wrap>
          {['S', 'M', 'T', 'W', 'T', 'F', 'S'].map((letter, index) => (
            <Stack key={index} width={weekday} center py="s1" aria-hidden>
              <Text preset="xsmall medium" color="secondary">
                {letter}
              </Text>
            </Stack>
          ))}
          {daysOfMonth(year, month).map((day, index) =>
            day ? (
              <Cell
                key={day}
                text={String(Number(day.slice(8)))}
                label={`${Months[month - 1]} ${Number(day.slice(8))}, ${year}`}
                width={weekday}
                chosen={day === value}
                disabled={day < min || day > max}
                onPress={() => onChange(day)}
              />
            ) : (
              <Stack key={index} width={weekday} />
            ),
          )}
        </Stack>
      )}
    </Stack>
  );
}
