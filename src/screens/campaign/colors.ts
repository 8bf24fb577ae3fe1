import type { Color } from '../../constants/tokens';

/** The contest's own colours. */
export const campaign = {
  purple: '#7D38C9',
  deep: '#6129AA',
  /** Within the circles of stickers. */
  lavender: '#F2E5FF',
  /** Of the pages that celebrate. */
  ground: '#F9EDFF',
  strip: '#F1DDFB',
} as const satisfies Record<string, Color>;
