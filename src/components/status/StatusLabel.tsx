import type { ReactNode } from 'react';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { StatusType } from './StatusType';

const looks = {
  [StatusType.SUCCESS]: { fill: '#6AD8A7', text: '#22C55E', outline: '#66D19E' },
  [StatusType.ERROR]: { fill: '#FC614F', text: '#EF4444', outline: '#F1998E' },
  [StatusType.WARNING]: { fill: '#FFC043', text: '#F59E0B', outline: '#FFCF70' },
  [StatusType.DISABLED]: { fill: '#F3F3F3', text: '#AFAFAF', outline: '#AFAFAF' },
  [StatusType.DEFAULT]: { fill: '#F3F3F3', text: '#444444', outline: '#444444' },
} as const;

/** Filled chips have white text, except on pale backgrounds. */
export function chipLook(status: StatusType, outline = false) {
  const look = looks[status];
  if (outline) return { text: look.text, line: look.outline };
  const isPale = status === StatusType.DISABLED || status === StatusType.DEFAULT;
  return { text: isPale ? look.text : 'white', fill: look.fill, line: look.fill } as const;
}

interface StatusLabelProps {
  status: StatusType;
  label?: string;
  outline?: boolean;
  /** Shows coloured text instead of a chip. */
  text?: boolean;
  textFontSize?: number;
  rightElement?: ReactNode;
}

export function StatusLabel({ status, label, outline, text, textFontSize, rightElement }: StatusLabelProps) {
  if (text) {
    const size = textFontSize
      ? { fontSize: textFontSize, lineHeight: Math.round(textFontSize * 1.375) }
      : undefined;
    return (
      <Text preset="body medium" color={looks[status].text} style={size}>
        {label}
      </Text>
    );
  }
  const { fill, line, text: color } = chipLook(status, outline);
  return (
    <Stack
      row
      center
      gap="s1"
      px="s2"
      py={2}
      radius="br100"
      background={fill}
      style={{ minWidth: 20, minHeight: 20, borderWidth: 2, borderColor: line, alignSelf: 'flex-start' }}
    >
      <Text preset="small medium" color={color} numberOfLines={1} shrink>
        {label}
      </Text>
      {rightElement}
    </Stack>
  );
}
