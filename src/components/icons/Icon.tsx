import type { Color } from '../../constants/tokens';
import { Glyph } from './Glyph';

const lines = {
  up: 'M12 19.5v-15M5.5 11 12 4.5l6.5 6.5',
  down: 'M12 4.5v15M5.5 13l6.5 6.5 6.5-6.5',
  left: 'M19.5 12h-15M11 5.5 4.5 12l6.5 6.5',
  right: 'M4.5 12h15M13 5.5l6.5 6.5-6.5 6.5',
  chevUp: 'm5.5 15.25 6.5-6.5 6.5 6.5',
  chevDown: 'm5.5 8.75 6.5 6.5 6.5-6.5',
  chevLeft: 'm15.25 5.5-6.5 6.5 6.5 6.5',
  chevRight: 'm8.75 5.5 6.5 6.5-6.5 6.5',
  checkmark: 'm4.75 12.75 4.75 4.75L19.25 7',
  close: 'm6 6 12 12M18 6 6 18',
  edit: 'M4.5 19.5h3.6L19 8.6a1.9 1.9 0 0 0 0-2.7l-.9-.9a1.9 1.9 0 0 0-2.7 0L4.5 15.9zM13.2 7.2l3.6 3.6',
  heart:
    'M12 19.75C7 16.3 3.75 13 3.75 9.3a4.3 4.3 0 0 1 8.25-1.7 4.3 4.3 0 0 1 8.25 1.7c0 3.7-3.25 7-8.25 10.45z',
  share: 'M12 14.5v-11M7.75 7.5 12 3.25l4.25 4.25M7.5 11H5.25v9.25h13.5V11H16.5',
  more: 'M5.5 12h.01M12 12h.01M18.5 12h.01',
  plus: 'M12 4.75v14.5M4.75 12h14.5',
  minus: 'M4.75 12h14.5',
  chat: 'M4.75 19.25V6.5a1.75 1.75 0 0 1 1.75-1.75h11a1.75 1.75 0 0 1 1.75 1.75v8a1.75 1.75 0 0 1-1.75 1.75H8.5zM8.5 9h7M8.5 12.25h4.5',
  filter: 'M4.5 7.25h15M7.25 12h9.5M10 16.75h4',
  again: 'M19.25 12a7.25 7.25 0 1 1-2.1-5.1l2.35 2.35M19.5 4.5v4.75h-4.75',
  search: 'M10.75 17.25a6.5 6.5 0 1 0 0-13 6.5 6.5 0 0 0 0 13zM15.5 15.5l4.25 4.25',
  bell: 'M12 3.75a5.5 5.5 0 0 0-5.5 5.5c0 5-2 6.75-2 6.75h15s-2-1.75-2-6.75a5.5 5.5 0 0 0-5.5-5.5zM10 19.25a2.3 2.3 0 0 0 4 0',
  settings:
    'M10.24 5.64L10.49 3.23L13.51 3.23L13.76 5.64L15.25 6.26L17.14 4.73L19.27 6.86L17.74 8.75L18.36 10.24L20.77 10.49L20.77 13.51L18.36 13.76L17.74 15.25L19.27 17.14L17.14 19.27L15.25 17.74L13.76 18.36L13.51 20.77L10.49 20.77L10.24 18.36L8.75 17.74L6.86 19.27L4.73 17.14L6.26 15.25L5.64 13.76L3.23 13.51L3.23 10.49L5.64 10.24L6.26 8.75L4.73 6.86L6.86 4.73L8.75 6.26zM12 14.75a2.75 2.75 0 1 0 0-5.5 2.75 2.75 0 0 0 0 5.5z',
  bookmark: 'M6.5 5.75a1.5 1.5 0 0 1 1.5-1.5h8a1.5 1.5 0 0 1 1.5 1.5v14L12 15.9l-5.5 3.85z',
  sun: 'M12 16a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM19 12L21 12M16.95 16.95L18.36 18.36M12 19L12 21M7.05 16.95L5.64 18.36M5 12L3 12M7.05 7.05L5.64 5.64M12 5L12 3M16.95 7.05L18.36 5.64',
  moon: 'M19.5 14.2A8 8 0 0 1 9.8 4.5a8 8 0 1 0 9.7 9.7z',
  eyeShow:
    'M2.75 12S6 5.75 12 5.75 21.25 12 21.25 12 18 18.25 12 18.25 2.75 12 2.75 12zM12 14.75a2.75 2.75 0 1 0 0-5.5 2.75 2.75 0 0 0 0 5.5z',
  eyeHide:
    'M2.75 12S6 5.75 12 5.75 21.25 12 21.25 12 18 18.25 12 18.25 2.75 12 2.75 12zM12 14.75a2.75 2.75 0 1 0 0-5.5 2.75 2.75 0 0 0 0 5.5zM4.5 19.5l15-15',
  calendar:
    'M4.5 7.25A1.75 1.75 0 0 1 6.25 5.5h11.5a1.75 1.75 0 0 1 1.75 1.75v10.5a1.75 1.75 0 0 1-1.75 1.75H6.25a1.75 1.75 0 0 1-1.75-1.75zM4.5 10h15M8.5 3.5v3.75M15.5 3.5v3.75',
} as const;

export type IconName = keyof typeof lines;

export interface IconProps {
  name: IconName;
  size?: number;
  color?: Color;
  /** Filled in, for what is switched on. */
  filled?: boolean;
}

/** The app's line icons: one grid, one stroke, at any size. */
export function Icon({ name, size = 24, color = 'primary', filled = false }: IconProps) {
  // Three dots are points of a thicker pen.
  return (
    <Glyph
      d={lines[name]}
      width={size}
      fill={filled ? color : undefined}
      stroke={color}
      strokeWidth={name === 'more' ? 3 : 1.75}
    />
  );
}

export const iconNames = Object.keys(lines) as IconName[];
