import type { Color } from '../../constants/tokens';

export const campaign = {
  purple: '#7D38C9',
  deep: '#6129AA',
  /** Background of the stickers. */
  lavender: '#F2E5FF',
  /** Background of the screens that show a new sticker or a prize. */
  background: '#F9EDFF',
  strip: '#F1DDFB',
} as const satisfies Record<string, Color>;
