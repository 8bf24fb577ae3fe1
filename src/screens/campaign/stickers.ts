import type { CampaignStats } from '../../operations/rewardResponses';

/** In the order in which they are shown. */
const KINDS = ['PUMPKIN', 'GHOST', 'BAT', 'WITCH', 'CASTLE'] as const;

export interface Picture {
  url: string;
  width: number;
  height: number;
}

const locked = (name: string): Picture => ({ url: `icons/${name}-locked.png`, width: 400, height: 400 });

const stickerUrls: Record<string, Picture> = {
  PUMPKIN: { url: 'icons/pumpkin.png', width: 168, height: 152 },
  PUMPKIN_LOCKED: locked('pumpkin'),
  GHOST: { url: 'icons/ghost.png', width: 151, height: 152 },
  GHOST_LOCKED: locked('ghost'),
  BAT: { url: 'icons/bat.png', width: 189, height: 128 },
  BAT_LOCKED: locked('bat'),
  WITCH: { url: 'icons/witch.png', width: 143, height: 164 },
  WITCH_LOCKED: locked('witch'),
  CASTLE: { url: 'icons/castle.png', width: 156, height: 172 },
  CASTLE_LOCKED: locked('castle'),
};

export interface Sticker {
  name: string;
  url: string;
  /** True until the receiver of the payment has claimed the money. */
  lock?: boolean;
  count?: number;
  receiverName?: string;
}

/** The stickers before the first response. */
export const mockStickerData: readonly Sticker[] = KINDS.map((name) => ({
  name,
  url: stickerUrls[name]!.url,
  lock: true,
  count: 0,
}));

/** Merges a response into the stickers. Values that it leaves out stay, except `lock`: without it, nothing is locked. */
export const formatHalloweenData = (stickers: readonly Sticker[], stats: CampaignStats): Sticker[] =>
  stickers.map((sticker) => {
    const received = stats[sticker.name];
    return received ? { ...sticker, ...received, lock: !!received.lock } : sticker;
  });

export type StickerState = 'missing' | 'locked' | 'unlocked';

export const stateOf = ({ count, lock }: Pick<Sticker, 'count' | 'lock'>): StickerState =>
  count ? (lock ? 'locked' : 'unlocked') : 'missing';

export const getHalloweenStickerCount = (stickers: readonly Sticker[]): number =>
  stickers.filter((sticker) => stateOf(sticker) === 'unlocked').length;

/**
 * The receiver who still has to claim money to unlock a sticker. Other stickers can contain the receiver of an earlier
 * response, who must not be reminded.
 */
export const receiverToRemind = (stickers: readonly Sticker[], kind: string): string | undefined =>
  stickers.find((sticker) => sticker.name === kind && stateOf(sticker) === 'locked')?.receiverName;

export function progressText(count: number, end = ''): string {
  const left = KINDS.length - count;
  return left ? `Just ${left} sticker${left === 1 ? '' : 's'} to go${end}` : 'All Stickers unlocked!';
}

/** Replaces unknown kinds by "BAT". */
export const kindFor = (name?: string): string => KINDS.find((kind) => kind === name) ?? 'BAT';

/** Formats a kind as a name: "BAT" becomes "Bat". */
export const nameOf = (kind: string): string => kind.charAt(0).toUpperCase() + kind.slice(1).toLowerCase();

/** The large picture of a sticker, scaled down to fit into a square. `undefined` for unknown kinds. */
export function bigPicture(kind: string, isLocked: boolean, box: number): Picture | undefined {
  const picture = stickerUrls[isLocked ? `${kind}_LOCKED` : kind];
  if (!picture) return undefined;
  const scale = Math.min(1, box / picture.width, box / picture.height);
  return { ...picture, width: picture.width * scale, height: picture.height * scale };
}

/** The reward of the scratch card, or `undefined` if it hasn't been scratched. */
export const wonWith = ({ SCRATCH_CARD: card }: CampaignStats): number | undefined =>
  card?.lock ? undefined : card?.rewardAmount || undefined;
