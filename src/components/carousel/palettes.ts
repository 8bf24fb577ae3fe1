import { type Color, colorValue } from '../../constants/tokens';

const palettes = {
  authScreen: ['blue80', 'yellow70', 'purple70', 'violet70', 'grey70'],
  brellaScreen: ['yellow70', '#DD8EC6', 'violet70', 'yellow70', '#73C496'],
  cashBoostScreen: ['#957FCE', '#73C496', '#FFCF70'],
  creditMonitorScreen: ['#FFCF70', '#73C496', '#CE7EB3'],
  pfmScreen: ['#CE7EB3', 'blue60', '#9C8ADD'],
  idpScreen: ['#806ACE', '#D887C1', '#FFCF70'],
  linkBankCarousel: ['#FFCF70', '#CE7EB3', '#F19164'],
} as const satisfies Record<string, readonly Color[]>;

/** The first flag that is set chooses the colours. */
export type PaletteFlags = { [flag in keyof typeof palettes]?: boolean };

export function paletteOf(flags: PaletteFlags): string[] {
  const chosen = (Object.keys(palettes) as (keyof typeof palettes)[]).find((flag) => flags[flag]);
  return palettes[chosen ?? 'authScreen'].map(colorValue);
}
