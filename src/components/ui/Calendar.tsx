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
 * Leads to a day by year, month and day. Where many years are open, as for a date of birth, it begins with them;
 * else with the month.
 */
export function Calendar({ value, min, max, onChange }: CalendarProps) {
  const start = within(value || today(), { min, max });
  const [year, setYear] = useState(yearOf(start));
  const [month, setMonth] = useState(Number(start.slice(5, 7)));
  const [step, setStep] = useState<'year' | 'month' | 'day'>(
    !value && yearOf(max) - yearOf(min) > 10 ? 'year' : 'day',
  );
  const limits = { min: min.slice(0, 7), max: max.slice(0, 7) };
  const monthText = (of: number, at: number) => `${of}-${String(at).padStart(2, '0')}`;

  function turn(by: 1 | -1) {
    const next = month + by;
    setMonth(next === 0 ? 12 : next === 13 ? 1 : next);
    if (next === 0 || next === 13) setYear(year + by);
  }

  if (step === 'year') {
    const years = Array.from({ length: yearOf(max) - yearOf(min) + 1 }, (_, at) => yearOf(max) - at);
    return (
      <ScrollView contentContainerStyle={{ flexDirection: 'row', flexWrap: 'wrap', padding: 12 }}>
        {years.map((of) => (
          <Cell
            key={of}
            text={String(of)}
            width="25%"
            chosen={of === year && !!value}
            onPress={() => {
              setYear(of);
              setStep('month');
            }}
          />
        ))}
      </ScrollView>
    );
  }

  const canTurn = (by: 1 | -1) => {
    const there =
      by < 0
        ? monthText(month === 1 ? year - 1 : year, month === 1 ? 12 : month - 1)
        : monthText(month === 12 ? year + 1 : year, month === 12 ? 1 : month + 1);
    return there >= limits.min && there <= limits.max;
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
            <Press label="Month before" size={44} center disabled={!canTurn(-1)} onPress={() => turn(-1)}>
              <Icon name="chevLeft" size={20} color={canTurn(-1) ? 'primary' : 'grey50'} />
            </Press>
            <Press label="Month after" size={44} center disabled={!canTurn(1)} onPress={() => turn(1)}>
              <Icon name="chevRight" size={20} color={canTurn(1) ? 'primary' : 'grey50'} />
            </Press>
          </Stack>
        )}
      </Stack>
      {step === 'month' ? (
        <Stack row wrap>
          {Months.map((name, at) => {
            const text = monthText(year, at + 1);
            return (
              <Cell
                key={name}
                text={name}
                width="25%"
                chosen={!!value && value.startsWith(text)}
                disabled={text < limits.min || text > limits.max}
                onPress={() => {
                  setMonth(at + 1);
                  setStep('day');
                }}
              />
            );
          })}
        </Stack>
      ) : (
        <Stack row wrap>
          {['S', 'M', 'T', 'W', 'T', 'F', 'S'].map((letter, at) => (
            <Stack key={at} width={weekday} center py="s1" aria-hidden>
              <Text preset="xsmall medium" color="secondary">
                {letter}
              </Text>
            </Stack>
          ))}
          {daysOfMonth(year, month).map((day, at) =>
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
              <Stack key={at} width={weekday} />
            ),
          )}
        </Stack>
      )}
    </Stack>
  );
}
