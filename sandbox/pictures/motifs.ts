/** What a picture is about, told from its file name: its colours, its main sign and two small ones. */
export interface Motif {
  hue: Hue;
  main: string;
  beside: [string, string];
}

export type Hue = 'green' | 'blue' | 'violet' | 'orange' | 'coral' | 'teal' | 'yellow' | 'grey';

const motif = (hue: Hue, main: string, first = 'sparkle', second = 'check'): Motif => ({
  hue,
  main,
  beside: [first, second],
});

/** The first pattern that a name holds decides, so the narrow ones stand first. */
const motifs: [RegExp, Motif][] = [
  [/thumbs_?down|dislike/, motif('coral', 'thumbs-down')],
  [/thumbs_?up|^like/, motif('green', 'thumbs-up')],
  [/halloween|halloween|hallowean/, motif('orange', 'ghost', 'moon-stars', 'gift')],
  [/instagram/, motif('violet', 'instagram-logo', 'heart', 'camera')],
  [/skull|darkweb/, motif('violet', 'skull', 'eye', 'warning')],
  [/push-?notif|notif|bell/, motif('orange', 'bell-ringing', 'chat-circle', 'lightning')],
  [
    /fingerprint|touchid|biometric|device_lock|allow_device/,
    motif('violet', 'fingerprint', 'lock-key', 'shield-check'),
  ],
  [/unlock/, motif('violet', 'lock-key-open', 'key', 'check')],
  [/blocked|blocker/, motif('coral', 'lock-key', 'warning', 'hand-palm')],
  [/delete|remove|removeimage/, motif('coral', 'trash', 'warning', 'question')],
  [/goodbye|see-you|leave/, motif('blue', 'hand-waving', 'heart', 'arrow-right')],
  [/restore/, motif('green', 'arrow-counter-clockwise', 'user', 'heart')],
  [
    /kycpending|kyc_verification|timer|waiting|hour|settingitup/,
    motif('yellow', 'hourglass-medium', 'identification-card', 'bell'),
  ],
  [/kyc_fees|bankfees|bank_fees|no-interest/, motif('green', 'percent', 'coin', 'x')],
  [
    /missing|oops|problem|error|not-?avail|unavailable|misMatch|mismatch|insuff|duplicated|duplicate/,
    motif('coral', 'plugs', 'warning', 'wrench'),
  ],
  [/failed|declined|cancel/, motif('coral', 'credit-card', 'x', 'warning')],
  [/withdrawallimit|out-of-capacity|limit/, motif('yellow', 'gauge', 'warning', 'coin')],
  [/waitlist|first-step|starting|reached/, motif('blue', 'flag-banner', 'clock', 'star')],
  [/tax|state_tax|federal/, motif('orange', 'receipt', 'percent', 'money')],
  [/cashback|cash_?back|cashboost|boost/, motif('green', 'shopping-bag', 'percent', 'coin')],
  [/giftcard|gift/, motif('violet', 'gift', 'star', 'sparkle')],
  [/cash-in|money|paid|refund|payment|dues|income|inflow|outflow/, motif('green', 'money', 'coin', 'check')],
  [/zendrive|drive|driver|car_|carousel_z|steer|geico/, motif('teal', 'car-profile', 'map-pin', 'gauge')],
  [/accelerat|speeding|gauge|speed/, motif('teal', 'speedometer', 'car', 'warning')],
  [/hardturn|turn/, motif('teal', 'steering-wheel', 'arrow-u-up-right', 'car')],
  [/phoneuse/, motif('teal', 'device-mobile-slash', 'car', 'warning')],
  [/cm-|credit|experian|meter/, motif('violet', 'gauge', 'trend-up', 'star')],
  [
    /idp|identity|secure|shield|protection|monitor|security/,
    motif('blue', 'shield-check', 'user-focus', 'lock-simple'),
  ],
  [/pfm|budget|plan|spend|pie|bud/, motif('yellow', 'chart-pie-slice', 'coins', 'target')],
  [/_ai|lightbulb|ai\b/, motif('violet', 'robot', 'sparkle', 'chat-circle')],
  [/link-?bank|plaid|bank|checking-account|statement|building/, motif('blue', 'bank', 'link', 'check')],
  [/no-due-date|calendar|day|date/, motif('blue', 'calendar-check', 'coin', 'smiley')],
  [/night|moon/, motif('violet', 'moon-stars')],
  [/request|sent|email/, motif('blue', 'paper-plane-tilt', 'envelope', 'check')],
  [/rate-us|review|star/, motif('yellow', 'star', 'heart', 'smiley')],
  [/success|allset|congrat|confet|bookmarked/, motif('green', 'confetti', 'check', 'star')],
  [/are-you-sure|question/, motif('yellow', 'question', 'chat-circle', 'hand-palm')],
  [/coming-soon|rocket|app-store/, motif('violet', 'rocket-launch', 'star', 'sparkle')],
  [/cs\d|ban\d|support|help/, motif('blue', 'hand-heart', 'chat-circle', 'coins')],
  [/feed|news/, motif('blue', 'newspaper', 'sparkle', 'heart')],
  [/contact|phonebook|librayr|bookallow/, motif('blue', 'address-book', 'user', 'plus')],
  [/mediaallow|camera/, motif('blue', 'camera', 'image', 'plus')],
  [/ssn|license|passport|medical/, motif('blue', 'identification-card', 'lock-simple', 'check')],
  [/card/, motif('blue', 'credit-card', 'check', 'lock-simple')],
  [/profile|user|otherpeople/, motif('green', 'user')],
  [/onboarding|welcome|intro|landing|kivo|brella|varn/, motif('green', 'wallet', 'coin', 'lightning')],
  [/copy/, motif('grey', 'copy')],
  [/debug/, motif('grey', 'bug')],
  [/info|note/, motif('blue', 'info')],
  [/no-data/, motif('blue', 'database', 'x', 'eye-slash')],
  [/settings/, motif('grey', 'gear')],
  [/warning|attention|alert/, motif('yellow', 'warning')],
];

/** Small signs that stand in a line of text or on a button: one stroke, one colour. */
const strokes: [RegExp, string][] = [
  [/eye-hide/, 'eye-slash'],
  [/eye-show/, 'eye'],
  [/chevron-right|chevright/, 'caret-right'],
  [/chevdown/, 'caret-down'],
  [/chevup/, 'caret-up'],
  [/right-?arrow/, 'arrow-right'],
  [/arrow_thick_up/, 'arrow-up'],
  [/copy/, 'copy'],
  [/debug/, 'bug'],
  [/edit/, 'pencil-simple'],
  [/bookmark/, 'bookmark-simple'],
  [/greenmarked|filledfilled/, 'check-circle'],
];

const first = <T>(rules: [RegExp, T][], name: string) => rules.find(([pattern]) => pattern.test(name))?.[1];

export const motifOf = (name: string): Motif =>
  first(motifs, name) ?? motif('green', 'wallet', 'coin', 'star');
export const strokeOf = (name: string): string | undefined => first(strokes, name);
