import type { Color } from '../../constants/tokens';

export const StateTypes = {
  CURRENT: 'current',
  NEXT: 'next',
  SUCCESS: 'success',
  ERROR: 'error',
  UNDER_REVIEW: 'underReview',
  FAILED: 'failed',
  DRIVE_SUCCESS: 'driveSuccess',
} as const;
export type StateType = (typeof StateTypes)[keyof typeof StateTypes];

/** Lines without a type are solid. */
export const LineTypes = { DASHED: 'dashed' } as const;
export type LineType = (typeof LineTypes)[keyof typeof LineTypes];

export const PointTypes = {
  CIRCLE: 'circle',
  OUTLINE: 'outline',
  HOLLOW: 'hollow',
  BULLET: 'bullet',
} as const;
export type PointType = (typeof PointTypes)[keyof typeof PointTypes];

const stateColors: Record<StateType, Color> = {
  current: 'primary',
  underReview: 'yellow10',
  next: 'grey50',
  error: 'kivoRedDark',
  success: 'kivoGreenDark',
  failed: 'kivoRedDark',
  driveSuccess: 'green40',
};

/** In transaction details, finished steps are black and future steps are pale. */
const transactionColors: Partial<Record<StateType, Color>> = { next: 'grey60', success: 'black' };

export const stateColor = (state: StateType = 'current', isTransactionDetail = false): Color =>
  (isTransactionDetail && transactionColors[state]) || stateColors[state];

/** A nearly white tint of the colour. */
export function tintOf(hex: string): string {
  const light = [1, 3, 5].map((at) =>
    Math.round(255 - (255 - Number.parseInt(hex.slice(at, at + 2), 16)) * 0.15),
  );
  return `#${light.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

export interface Frame {
  y: number;
  height: number;
}

interface Frames {
  content?: Frame;
  point?: Frame;
  /** The view within the content that the point is aligned with. */
  anchor?: Frame;
  hasEntry?: boolean;
}

const RAISED = 4;
export const ENTRY_HEIGHT = 2;

/** The height of the line above the point that aligns the point with the middle of its content. */
export function topLineHeight({ content, point, anchor, hasEntry = false }: Frames): number {
  if (!content || !point) return 0;
  const target = anchor ?? content;
  const centre = target.y + target.height / 2;
  return Math.max(0, content.y - RAISED + centre - point.height / 2 - (hasEntry ? ENTRY_HEIGHT : 0));
}
