import type { Paint } from './paints';
import { sign } from './signs';

/** Draws an object in a box of 200 by 200. `on` is the icon that it carries. */
type Thing = (paint: Paint, on: string) => string;

/** The filled variant of these icons is a box with the icon cut out, so the bold one is used. */
const thin = ['percent', 'x'];
const white = (name: string, x: number, y: number, size: number) =>
  sign(name, thin.includes(name) ? 'bold' : 'fill', x, y, size, '#fff');
const sheen = (d: string) => `<path d="${d}" fill="#fff" opacity=".18"/>`;
const dusk = (d: string) => `<path d="${d}" fill="#0B1030" opacity=".14"/>`;
const rows = (x: number, y: number, widths: number[], step: number, colour: string, high = 8) =>
  widths
    .map(
      (width, i) =>
        `<rect x="${x}" y="${y + i * step}" width="${width}" height="${high}" rx="${high / 2}" fill="${colour}"/>`,
    )
    .join('');

const coinAt = (x: number, y: number, r: number) =>
  `<circle cx="${x + r * 0.07}" cy="${y + r * 0.09}" r="${r}" fill="#BF7A05"/><circle cx="${x}" cy="${y}" r="${r}" fill="url(#g)"/><circle cx="${x}" cy="${y}" r="${r * 0.76}" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="${r * 0.07}"/>${sign('currency-dollar', 'bold', x - r * 0.55, y - r * 0.55, r * 1.1, '#A66A04')}`;

const piles = [
  [20, 5],
  [86, 3],
].map(([x = 0, high = 0], pile) =>
  Array.from({ length: high }, (_, i) => {
    const y = 156 - i * 23;
    return `<rect x="${x + ((i * 5 + pile) % 7)}" y="${y}" width="88" height="24" rx="10" fill="url(#g)"/><path d="M${x + 16 + ((i * 5 + pile) % 7)} ${y + 13}h56" stroke="#B97407" stroke-width="5" stroke-dasharray="5 7"/>`;
  }).join(''),
);

const note = (turn: number) =>
  `<g transform="rotate(${turn} 100 170)"><rect x="10" y="54" width="180" height="96" rx="12" fill="url(#l0)"/><rect x="22" y="66" width="156" height="72" rx="7" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="4"/><circle cx="100" cy="102" r="25" fill="#fff" opacity=".9"/>${sign('currency-dollar', 'bold', 82, 84, 36, '#17804F')}</g>`;

/** The star of the product's logo. */
export const starAt = (x: number, y: number, r: number, fill: string) =>
  `<path transform="translate(${x - r} ${y - r}) scale(${(r / 50).toFixed(3)})" d="M50 0c3 32 18 47 50 50-32 3-47 18-50 50-3-32-18-47-50-50 32-3 47-18 50-50z" fill="${fill}"/>`;

const people = [
  [
    '#F0B48C',
    '#D98F66',
    '#2B2036',
    'M62 80c-6-34 14-50 38-50s46 16 38 50c-6-18-16-24-28-24-20 0-36 2-48 24z',
  ],
  [
    '#8E5A3C',
    '#74452B',
    '#1E1720',
    'M58 84c-14-8-10-26 0-32-2-18 18-28 30-22 10-10 32-6 36 6 16 0 24 16 16 28 6 8 4 18-2 22-2-16-10-26-20-28-14 4-30 4-42-2-10 4-16 12-18 28z',
  ],
  [
    '#F6C9A4',
    '#DDA27A',
    '#A8532A',
    'M56 128c-6-24-8-44-2-64 6-22 24-34 46-34s40 12 46 34c6 20 4 40-2 64h-14c6-16 8-34 6-48-16-2-30-10-38-22-8 14-20 20-34 22-2 16 0 32 6 48z',
  ],
  [
    '#C98A5E',
    '#AB6F45',
    '#3B2A20',
    'M58 126c-8-30-8-62 6-80 16-20 56-20 72 0 14 18 14 50 6 80h-12c4-16 6-34 2-50-24-2-44-8-52-20-4 8-8 14-12 20-4 16-2 34 2 50z',
  ],
] as const;

/** A portrait without a face. `who` picks the hair and the skin colour. */
export function avatar({ lit, soft }: Paint, who: number) {
  const [skin, shade, hair, cut] = people[who % people.length] ?? people[0];
  return `<circle cx="100" cy="100" r="96" fill="${soft}"/><path d="M28 164c10-32 36-48 72-48s62 16 72 48a96 96 0 0 1-144 0z" fill="${lit}"/><path d="M82 100h36v24a18 18 0 0 1-36 0z" fill="${shade}"/><circle cx="100" cy="78" r="35" fill="${skin}"/><path d="${cut}" fill="${hair}"/>`;
}

const things = {
  phone: ({ lit, paper, ink, fill, soft, strong }, on) =>
    `<rect x="46" y="2" width="108" height="196" rx="22" fill="${ink}"/><rect x="53" y="9" width="94" height="182" rx="16" fill="${paper}"/><rect x="84" y="15" width="32" height="7" rx="3.5" fill="${ink}"/><rect x="62" y="32" width="76" height="66" rx="13" fill="${lit}"/>${white(on, 78, 43, 44)}${rows(84, 110, [52, 40], 22, fill)}${[114, 136].map((y) => `<circle cx="70" cy="${y}" r="8" fill="${soft}"/>`).join('')}<rect x="62" y="158" width="76" height="22" rx="11" fill="${strong}"/>`,
  card: ({ lit, gold }) =>
    `<rect x="6" y="40" width="188" height="120" rx="17" fill="${lit}"/>${sheen('M6 112C60 60 130 92 194 62V57a17 17 0 0 0-17-17H23A17 17 0 0 0 6 57z')}<rect x="26" y="66" width="34" height="26" rx="6" fill="${gold}"/>${rows(26, 110, [28], 0, '#ffffffd0')}${rows(62, 110, [28], 0, '#ffffffd0')}${rows(26, 132, [64], 0, '#ffffff90')}<circle cx="150" cy="134" r="14" fill="#fff" opacity=".9"/><circle cx="167" cy="134" r="14" fill="#fff" opacity=".45"/>`,
  bank: ({ lit, paper, gold, ink, strong }) =>
    `<rect x="24" y="84" width="152" height="80" fill="${ink}"/>${[30, 68, 106, 144].map((x) => `<rect x="${x}" y="88" width="26" height="74" rx="3" fill="${paper}"/>`).join('')}<path d="M93 15a14 14 0 0 1 14 0l77 50c7 5 4 13-4 13H20c-8 0-11-8-4-13z" fill="${lit}"/><circle cx="100" cy="51" r="13" fill="${gold}"/><rect x="20" y="78" width="160" height="13" rx="4" fill="${strong}"/><rect x="16" y="156" width="168" height="14" rx="5" fill="${lit}"/><rect x="6" y="168" width="188" height="18" rx="6" fill="${strong}"/>`,
  wallet: ({ lit, gold, strong }) =>
    `<g transform="translate(28 -22) scale(.74)">${note(-4)}</g><rect x="12" y="62" width="176" height="122" rx="24" fill="${lit}"/>${sheen('M12 100V86a24 24 0 0 1 24-24h128a24 24 0 0 1 24 24v2C130 80 70 78 12 100z')}<rect x="24" y="74" width="152" height="98" rx="15" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="3" stroke-dasharray="7 7"/><path d="M186 98h-38a25 25 0 0 0 0 50h38a8 8 0 0 0 8-8v-34a8 8 0 0 0-8-8z" fill="${strong}"/><circle cx="150" cy="123" r="10" fill="${gold}"/>`,
  coins: () => `${piles.join('')}${coinAt(136, 64, 36)}`,
  cash: () => note(-14) + note(-3) + note(8),
  paper: ({ lit, paper, fill, soft, strong }, on) =>
    `<path d="M32 22A16 16 0 0 1 48 6h74l46 46v126a16 16 0 0 1-16 16H48a16 16 0 0 1-16-16z" fill="${paper}"/><path d="M122 6l46 46h-34a12 12 0 0 1-12-12z" fill="${fill}"/>${rows(50, 32, [46], 0, strong, 10)}${rows(50, 62, [98, 80, 98, 60], 20, soft, 9)}<circle cx="132" cy="150" r="32" fill="${lit}"/>${white(on, 112, 130, 40)}`,
  shield: ({ lit, paper }, on) =>
    `<path d="M92 5a22 22 0 0 1 16 0l66 25a12 12 0 0 1 8 11v50c0 52-32 84-76 103a15 15 0 0 1-12 0C50 175 18 143 18 91V41a12 12 0 0 1 8-11z" fill="${paper}"/><path d="M100 20l66 25v46c0 44-27 71-66 88-39-17-66-44-66-88V45z" fill="${lit}"/>${dusk('M100 20l66 25v46c0 44-27 71-66 88z')}${white(on, 60, 54, 80)}`,
  lock: ({ lit, ink }) =>
    `<path d="M60 96V62a40 40 0 0 1 80 0v34" fill="none" stroke="#AEB9CA" stroke-width="20"/><path d="M54 96V62a46 46 0 0 1 20-38" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="5"/><rect x="26" y="84" width="148" height="108" rx="27" fill="${lit}"/>${sheen('M26 126v-15a27 27 0 0 1 27-27h94a27 27 0 0 1 27 27C120 104 70 104 26 126z')}<circle cx="100" cy="129" r="15" fill="${ink}"/><rect x="93" y="134" width="14" height="34" rx="7" fill="${ink}"/>`,
  calendar: ({ lit, paper, ink, fill, strong }, on) =>
    `<rect x="16" y="24" width="168" height="166" rx="24" fill="${paper}"/><path d="M16 76V48a24 24 0 0 1 24-24h120a24 24 0 0 1 24 24v28z" fill="${lit}"/>${[58, 142].map((x) => `<rect x="${x - 7}" y="8" width="14" height="36" rx="7" fill="${ink}"/>`).join('')}${[0, 1, 2, 3, 4, 5, 6, 7].map((i) => `<rect x="${34 + (i % 4) * 35}" y="${92 + Math.floor(i / 4) * 31}" width="24" height="20" rx="6" fill="${fill}" opacity=".5"/>`).join('')}<circle cx="132" cy="146" r="34" fill="${strong}"/>${white(on, 110, 124, 44)}`,
  envelope: ({ lit, paper, fill, soft, strong }) =>
    `<rect x="10" y="64" width="180" height="122" rx="18" fill="${strong}"/><rect x="32" y="12" width="136" height="130" rx="12" fill="${paper}"/>${rows(50, 34, [64], 0, strong, 10)}${rows(50, 58, [100, 84], 20, soft, 9)}<path d="M10 82l82 56a14 14 0 0 0 16 0l82-56v86a18 18 0 0 1-18 18H28a18 18 0 0 1-18-18z" fill="${lit}"/><path d="M16 180l62-52M184 180l-62-52" stroke="${fill}" stroke-width="4" stroke-linecap="round"/>`,
  gift: ({ lit, gold, strong }) =>
    `<path d="M100 62C60 62 40 44 52 26S96 30 100 62c4-32 36-54 48-36s-8 36-48 36z" fill="none" stroke="#F0A312" stroke-width="13" stroke-linejoin="round"/><path d="M26 92h148v82a16 16 0 0 1-16 16H42a16 16 0 0 1-16-16z" fill="${lit}"/><rect x="14" y="60" width="172" height="42" rx="12" fill="${strong}"/>${sheen('M14 72a12 12 0 0 1 12-12h148a12 12 0 0 1 12 12v6H14z')}<rect x="86" y="60" width="28" height="130" fill="${gold}"/>`,
  bell: ({ lit, gold, strong }) =>
    `<circle cx="100" cy="166" r="21" fill="${strong}"/><circle cx="100" cy="22" r="13" fill="${strong}"/><path d="M100 22c40 0 62 28 62 66 0 34 6 44 20 58 8 8 4 18-7 18H25c-11 0-15-10-7-18 14-14 20-24 20-58 0-38 22-66 62-66z" fill="${gold}"/>${sheen('M84 34c-24 12-32 32-32 58 0 26-4 42-16 56 24-10 30-40 30-62 0-22 4-38 18-52z')}<path d="M18 146c6-6 11-12 14-18h136c3 6 8 12 14 18 8 8 4 18-7 18H25c-11 0-15-10-7-18z" fill="${lit}"/>`,
  umbrella: ({ lit, fill, ink }) =>
    `<path d="M100 84v84a17 17 0 0 0 34 0" fill="none" stroke="${ink}" stroke-width="9" stroke-linecap="round"/><path d="M100 6v14" stroke="${ink}" stroke-width="9" stroke-linecap="round"/><path d="M6 106a94 94 0 0 1 188 0c-10-13-37-13-47 0-10-13-37-13-47 0-10-13-37-13-47 0-10-13-37-13-47 0z" fill="${lit}"/><path d="M53 106c0-50 20-80 47-94 27 14 47 44 47 94-10-13-37-13-47 0-10-13-37-13-47 0z" fill="${fill}"/>${sheen('M12 92C20 50 52 20 88 14 60 30 36 56 28 97c-6 0-11 1-16 3z')}`,
  gauge: ({ paper, ink }) =>
    `<rect x="2" y="26" width="196" height="148" rx="30" fill="${paper}"/><g fill="none" stroke-width="24"><path d="M32 134a68 68 0 0 1 30-56" stroke="#F07565" stroke-linecap="round"/><path d="M68 74a68 68 0 0 1 64 0" stroke="#FFCB45"/><path d="M138 78a68 68 0 0 1 30 56" stroke="#35B777" stroke-linecap="round"/></g><path d="M91 127l48-38-32 52z" fill="${ink}"/><circle cx="100" cy="134" r="13" fill="${ink}"/>`,
  pie: ({ lit, paper, gold, strong }) =>
    `<circle cx="96" cy="106" r="90" fill="${paper}"/><path d="M96 106V30a76 76 0 1 0 66 114z" fill="${lit}"/><path d="M96 106l66 38a76 76 0 0 0 6-62z" fill="${strong}"/><path d="M110 92V14a78 78 0 0 1 74 54z" fill="${gold}"/><circle cx="96" cy="106" r="27" fill="${paper}"/>`,
  bulb: ({ gold, strong, fill }) =>
    `<g stroke="#FFC53D" stroke-width="9" stroke-linecap="round"><path d="M100 2v10M22 34l8 7M178 34l-8 7M6 100h10M184 100h10"/></g><path d="M100 28a62 62 0 0 0-36 112c6 5 8 10 8 16h56c0-6 2-11 8-16a62 62 0 0 0-36-112z" fill="${gold}"/>${sheen('M92 40a50 50 0 0 0-34 76c2-30 12-56 34-76z')}<path d="M82 104l12 12 12-12 12 12M100 116v38" fill="none" stroke="#B97407" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/><rect x="72" y="156" width="56" height="13" rx="6" fill="${strong}"/><rect x="78" y="172" width="44" height="12" rx="6" fill="${fill}"/>`,
  clock: ({ lit, paper, ink, strong }) =>
    `<path d="M52 168l-14 20M148 168l14 20" stroke="${ink}" stroke-width="14" stroke-linecap="round"/><circle cx="44" cy="36" r="24" fill="${strong}"/><circle cx="156" cy="36" r="24" fill="${strong}"/><circle cx="100" cy="104" r="86" fill="${lit}"/><circle cx="100" cy="104" r="66" fill="${paper}"/><path d="M100 62v42l28 18" fill="none" stroke="${ink}" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>`,
  hourglass: ({ lit, soft, gold, strong }) =>
    `<path d="M50 24h100c0 40-34 54-34 76s34 36 34 76H50c0-40 34-54 34-76S50 64 50 24z" fill="${soft}" stroke="#fff" stroke-width="6"/><path d="M62 56h76c-8 20-28 30-32 44h-12c-4-14-24-24-32-44zM58 176c4-28 22-40 42-40s38 12 42 40z" fill="${gold}"/><path d="M100 96v44" stroke="#F0A312" stroke-width="6"/><rect x="32" y="8" width="136" height="22" rx="11" fill="${lit}"/><rect x="32" y="170" width="136" height="22" rx="11" fill="${strong}"/>`,
  car: ({ lit, soft, ink, strong, gold }) =>
    `<path d="M12 104c4-14 22-18 38-20l22-30c6-8 12-10 22-10h36c10 0 16 4 22 12l20 28c12 4 22 10 22 26v24a12 12 0 0 1-12 12H18a12 12 0 0 1-12-12z" fill="${lit}"/><path d="M66 84l16-23c3-4 6-5 10-5h10v28zM112 56h18c5 0 8 2 11 6l15 22h-44z" fill="${soft}"/><path d="M6 118h188v16a12 12 0 0 1-12 12H18a12 12 0 0 1-12-12z" fill="${strong}"/><rect x="178" y="100" width="16" height="12" rx="5" fill="${gold}"/>${[50, 150].map((x) => `<circle cx="${x}" cy="146" r="24" fill="${ink}"/><circle cx="${x}" cy="146" r="10" fill="#fff"/>`).join('')}`,
  pin: ({ lit, paper, soft, fill }) =>
    `<path d="M10 118l58-20 64 20 58-20v74l-58 20-64-20-58 20z" fill="${paper}"/><path d="M68 98v74M132 118v74" stroke="${fill}" stroke-width="4"/><path d="M22 160c30-24 50 14 86-8s40-10 70-24" fill="none" stroke="${soft}" stroke-width="10"/><path d="M100 2a56 56 0 0 1 56 56c0 36-34 58-56 88-22-30-56-52-56-88A56 56 0 0 1 100 2z" fill="${lit}"/><circle cx="100" cy="58" r="23" fill="#fff"/>`,
  bag: ({ lit, ink }, on) =>
    `<path d="M66 82V50a34 34 0 0 1 68 0v32" fill="none" stroke="${ink}" stroke-width="11" stroke-linecap="round"/><path d="M34 62h132a10 10 0 0 1 10 9l10 104a15 15 0 0 1-15 17H29a15 15 0 0 1-15-17L24 71a10 10 0 0 1 10-9z" fill="${lit}"/>${sheen('M34 62h60c-8 50-26 94-68 130h3a15 15 0 0 1-15-17L24 71a10 10 0 0 1 10-9z')}${white(on, 64, 94, 72)}<path d="M66 82V62M134 82V62" stroke="${ink}" stroke-width="11" stroke-linecap="round"/>`,
  rocket: ({ lit, paper, gold, strong, ink }) =>
    `<g transform="rotate(38 100 100)"><path d="M78 156c0 24 12 32 22 44 10-12 22-20 22-44z" fill="${gold}"/><path d="M64 96l-34 34c-4 4-2 30 2 30l36-14zM136 96l34 34c4 4 2 30-2 30l-36-14z" fill="${strong}"/><path d="M100-4c32 24 44 62 38 106-2 22-6 38-14 54H76c-8-16-12-32-14-54C56 58 68 20 100-4z" fill="${paper}"/><path d="M100-4c16 12 27 28 33 46H67c6-18 17-34 33-46z" fill="${lit}"/><circle cx="100" cy="80" r="21" fill="${strong}"/><circle cx="100" cy="80" r="13" fill="${ink}"/></g>`,
  id: ({ lit, paper, strong, fill, soft }) =>
    `<rect x="4" y="30" width="192" height="140" rx="20" fill="${paper}"/><path d="M4 62V50a20 20 0 0 1 20-20h152a20 20 0 0 1 20 20v12z" fill="${lit}"/><rect x="22" y="80" width="66" height="72" rx="12" fill="${soft}"/><circle cx="55" cy="105" r="14" fill="${strong}"/><path d="M32 152c0-18 8-28 23-28s23 10 23 28z" fill="${strong}"/>${rows(104, 86, [72, 54, 72], 22, fill, 10)}`,
  person: (paint) => avatar(paint, 0),
  house: ({ lit, paper, strong, gold, fill }) =>
    `<path d="M34 88h132v92a12 12 0 0 1-12 12H46a12 12 0 0 1-12-12z" fill="${paper}"/><rect x="136" y="26" width="24" height="46" fill="${strong}"/><path d="M91 11a14 14 0 0 1 18 0l80 68c8 8 4 19-7 19H18c-11 0-15-11-7-19z" fill="${lit}"/><rect x="84" y="124" width="36" height="68" rx="8" fill="${strong}"/><circle cx="111" cy="160" r="4" fill="${gold}"/><rect x="48" y="116" width="24" height="26" rx="5" fill="${fill}"/><rect x="132" y="116" width="22" height="26" rx="5" fill="${fill}"/>`,
  lens: ({ lit, soft, ink, strong }, on) =>
    `<path d="M134 134l48 48" stroke="${ink}" stroke-width="26" stroke-linecap="round"/><circle cx="84" cy="84" r="80" fill="${lit}"/><circle cx="84" cy="84" r="61" fill="${soft}"/>${sign(on, 'fill', 48, 48, 72, strong)}<path d="M38 72a50 50 0 0 1 26-34" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round"/>`,
  robot: ({ lit, paper, ink, gold, strong }) =>
    `<path d="M100 8v30" stroke="${ink}" stroke-width="9"/><circle cx="100" cy="14" r="13" fill="${gold}"/><rect x="2" y="86" width="30" height="48" rx="13" fill="${strong}"/><rect x="168" y="86" width="30" height="48" rx="13" fill="${strong}"/><rect x="18" y="36" width="164" height="148" rx="46" fill="${lit}"/><rect x="36" y="64" width="128" height="86" rx="34" fill="${ink}"/><circle cx="74" cy="100" r="13" fill="${paper}"/><circle cx="126" cy="100" r="13" fill="${paper}"/><path d="M82 126c10 9 26 9 36 0" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round"/>`,
  store: ({ lit, paper, strong, fill, ink }) =>
    `<path d="M24 84h152v96a12 12 0 0 1-12 12H36a12 12 0 0 1-12-12z" fill="${paper}"/><rect x="40" y="116" width="66" height="46" rx="8" fill="${fill}"/><rect x="122" y="116" width="38" height="76" rx="8" fill="${ink}"/><path d="M34 14h132l26 66H8z" fill="${lit}"/>${[0, 1, 2, 3].map((i) => `<path d="M${8 + i * 46} 80h46a23 23 0 0 1-46 0z" fill="${i % 2 ? '#fff' : strong}"/>`).join('')}<path d="M79 14h21v66H54zM121 14h-21v66h46z" fill="#fff" opacity=".3"/>`,
  bars: ({ lit, paper, fill, gold, strong }) =>
    `<rect x="6" y="14" width="188" height="172" rx="26" fill="${paper}"/>${[44, 70, 58, 100].map((high, i) => `<rect x="${30 + i * 37}" y="${164 - high}" width="26" height="${high}" rx="9" fill="${i === 3 ? lit : i === 1 ? gold : fill}"/>`).join('')}<path d="M34 86l38-26 34 12 52-38" fill="none" stroke="${strong}" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>`,
  book: ({ lit, paper, gold, strong, soft }) =>
    `<rect x="38" y="14" width="142" height="176" rx="18" fill="${paper}"/><rect x="26" y="8" width="142" height="176" rx="18" fill="${lit}"/><path d="M26 26A18 18 0 0 1 44 8h8v176h-8a18 18 0 0 1-18-18z" fill="${strong}"/>${[44, 90, 136].map((y) => `<rect x="12" y="${y}" width="30" height="11" rx="5.5" fill="${gold}"/>`).join('')}<circle cx="110" cy="78" r="22" fill="${soft}"/><path d="M70 142c2-24 16-36 40-36s38 12 40 36z" fill="${soft}"/>`,
  trophy: ({ gold, strong, lit, ink }) =>
    `<path d="M44 34H18c0 40 14 58 44 60M156 34h26c0 40-14 58-44 60" fill="none" stroke="#E59A10" stroke-width="14" stroke-linejoin="round"/><path d="M84 118h32l6 40H78z" fill="#D98A08"/><path d="M40 10h120v40c0 50-26 80-60 80s-60-30-60-80z" fill="${gold}"/>${sheen('M52 18h26c-4 40 0 70 18 104-26-6-44-34-44-72z')}${starAt(100, 62, 32, '#fff')}<rect x="56" y="154" width="88" height="36" rx="9" fill="${lit}"/><rect x="44" y="178" width="112" height="16" rx="8" fill="${strong}"/><rect x="80" y="162" width="40" height="9" rx="4" fill="${ink}" opacity=".35"/>`,
  plane: ({ lit, fill, strong, paper }) =>
    `<path d="M4 176c30-6 40-30 62-38" fill="none" stroke="${fill}" stroke-width="8" stroke-linecap="round" stroke-dasharray="2 17"/><path d="M192 12L58 118l10 66 28-38z" fill="${strong}"/><path d="M192 12L6 78c-6 2-6 9 0 12l52 28z" fill="${paper}"/><path d="M192 12L82 130l58 44c5 3 10 1 11-5z" fill="${lit}"/><path d="M192 12L58 118l10 66 14-54z" fill="${fill}"/>`,
  bolt: ({ lit, gold }) =>
    `<circle cx="100" cy="100" r="96" fill="${lit}"/><circle cx="100" cy="100" r="78" fill="none" stroke="#fff" stroke-opacity=".4" stroke-width="5"/><path d="M116 26L48 108c-4 5-1 10 5 10h34l-12 54c-1 7 5 9 9 4l68-84c4-5 1-10-5-10h-34l12-52c1-7-5-9-9-4z" fill="${gold}"/>`,
  bin: ({ lit, strong, soft }) =>
    `<path d="M72 34V22A14 14 0 0 1 86 8h28a14 14 0 0 1 14 14v12" fill="none" stroke="${strong}" stroke-width="12"/><path d="M34 60h132l-10 118a16 16 0 0 1-16 14H60a16 16 0 0 1-16-14z" fill="${lit}"/><rect x="18" y="32" width="164" height="30" rx="13" fill="${strong}"/><path d="M72 88l5 76M100 88v76M128 88l-5 76" stroke="${soft}" stroke-width="11" stroke-linecap="round"/>`,
  crown: ({ gold, lit }) =>
    `<path d="M30 150L10 58c-2-9 7-14 13-8l37 32 31-57c4-7 14-7 18 0l31 57 37-32c6-6 15-1 13 8l-20 92z" fill="${gold}"/>${sheen('M30 150L10 58c-2-9 7-14 13-8l37 32 32-57 8-4v60c-30 10-50 30-58 69z')}<rect x="26" y="144" width="148" height="34" rx="12" fill="${lit}"/>${[60, 100, 140].map((x) => `<circle cx="${x}" cy="161" r="8" fill="#fff"/>`).join('')}`,
  piggy: ({ lit, strong, fill, ink, soft }) =>
    `${coinAt(98, 30, 26)}<path d="M52 150h28v34a8 8 0 0 1-8 8H60a8 8 0 0 1-8-8zM122 150h28v34a8 8 0 0 1-8 8h-12a8 8 0 0 1-8-8z" fill="${strong}"/><path d="M18 104c-10-2-14-12-8-20" fill="none" stroke="${strong}" stroke-width="8" stroke-linecap="round"/><path d="M14 116c0-40 38-66 84-66 14 0 27 2 38 7 8-9 18-13 30-13 3 0 5 3 4 6l-7 25c7 7 12 15 15 23h8a9 9 0 0 1 9 9v26a9 9 0 0 1-9 9h-11c-12 22-42 36-77 36-46 0-84-22-84-62z" fill="${lit}"/>${sheen('M24 108c4-30 36-50 74-50 12 0 23 2 33 5-40 0-84 12-107 45z')}<path d="M74 62c16-5 32-5 48 0" fill="none" stroke="${ink}" stroke-width="7" stroke-linecap="round"/><circle cx="152" cy="98" r="7" fill="${ink}"/><path d="M126 60c8-10 20-15 34-15l-6 23z" fill="${fill}"/><path d="M181 117v12" stroke="${soft}" stroke-width="7" stroke-linecap="round"/>`,
  bookmark: ({ lit, strong }) =>
    `<path d="M36 28A24 24 0 0 1 60 4h80a24 24 0 0 1 24 24v158c0 8-9 12-15 7l-49-39-49 39c-6 5-15 1-15-7z" fill="${lit}"/>${dusk('M100 4h40a24 24 0 0 1 24 24v158c0 8-9 12-15 7l-49-39z')}${starAt(100, 76, 38, '#fff')}<path d="M52 34v-4a12 12 0 0 1 12-12h22" fill="none" stroke="${strong}" stroke-opacity=".35" stroke-width="6" stroke-linecap="round"/>`,
  star: ({ gold }) =>
    `<path d="M90 12c4-8 16-8 20 0l21 44c2 3 5 5 8 6l48 7c9 1 13 12 6 19l-35 34c-2 3-4 6-3 10l8 48c2 9-8 16-16 12l-42-23c-3-2-7-2-10 0l-42 23c-8 4-18-3-16-12l8-48c1-4-1-7-3-10L7 88c-7-7-3-18 6-19l48-7c3-1 6-3 8-6z" fill="${gold}"/>${sheen('M90 12c4-8 10-7 10-6v162c-2 0-4 0-5 1l-42 23c-8 4-18-3-16-12l8-48c1-4-1-7-3-10L7 88c-7-7-3-18 6-19l48-7c3-1 6-3 8-6z')}`,
  /** A phone with a person on its screen. */
  videoCall: ({ ink, soft, strong }) =>
    `<rect x="46" y="2" width="108" height="196" rx="22" fill="${ink}"/><clipPath id="v"><rect x="53" y="9" width="94" height="182" rx="16"/></clipPath><g clip-path="url(#v)"><rect x="53" y="9" width="94" height="182" fill="${soft}"/><g transform="translate(6 30) scale(.94)">${avatar({ lit: strong, soft } as Paint, 1)}<path d="M28 164c10-32 36-48 72-48s62 16 72 48v60H28z" fill="${strong}"/></g></g>`,
  pumpkin: ({ ink }) =>
    `<path d="M92 46c0-22 8-34 24-40l10 16c-10 4-14 12-14 26z" fill="#3E8F58"/><ellipse cx="52" cy="116" rx="48" ry="66" fill="#E4671B"/><ellipse cx="148" cy="116" rx="48" ry="66" fill="#E4671B"/><ellipse cx="76" cy="116" rx="44" ry="72" fill="#F68A33"/><ellipse cx="124" cy="116" rx="44" ry="72" fill="#F68A33"/><ellipse cx="100" cy="116" rx="34" ry="75" fill="#FFA552"/><path d="M50 106l18-28 18 28zM114 106l18-28 18 28zM92 126l8-14 8 14zM42 134c16 12 26 8 34 14l8-10 10 14h12l10-14 8 10c8-6 18-2 34-14-6 32-28 46-58 46s-52-14-58-46z" fill="${ink}"/>`,
  ghost: ({ soft, ink, fill }) =>
    `<path d="M100 6c46 0 72 34 72 80v96c0 12-12 14-20 4l-12-14-20 18c-6 6-12 6-18 0l-2-2-2 2c-6 6-12 6-18 0l-20-18-12 14c-8 10-20 8-20-4V86C28 40 54 6 100 6z" fill="url(#p)"/><path d="M130 14c26 12 42 38 42 72v96c0 12-12 14-20 4l-12-14-8 7c14-56 18-120-2-165z" fill="${soft}"/><ellipse cx="76" cy="82" rx="11" ry="16" fill="${ink}"/><ellipse cx="124" cy="82" rx="11" ry="16" fill="${ink}"/><ellipse cx="100" cy="122" rx="13" ry="17" fill="${ink}"/><circle cx="56" cy="110" r="9" fill="${fill}"/><circle cx="144" cy="110" r="9" fill="${fill}"/>`,
  bat: ({ lit, strong }) =>
    `<path d="M100 74C84 40 44 30 2 44c14 12 18 28 16 48 16-8 30-4 36 14 14-8 26-4 32 8l14 26 14-26c6-12 18-16 32-8 6-18 20-22 36-14-2-20 2-36 16-48-42-14-82-4-98 30z" fill="${lit}"/><path d="M72 42l16 18h24l16-18 4 40c0 30-14 58-32 58s-32-28-32-58z" fill="${strong}"/><circle cx="87" cy="84" r="9" fill="#FFE48A"/><circle cx="113" cy="84" r="9" fill="#FFE48A"/><path d="M90 108h20l-5 11-5-8-5 8z" fill="#fff"/>`,
  witch: ({ lit, ink, gold, strong }) =>
    `<path d="M44 148C64 96 78 40 128 8c8-5 16 0 12 8-6 12-6 18 2 26-14 4-16 12-10 26l28 80z" fill="${lit}"/>${dusk('M106 150c4-50 4-96 24-142 8-5 14 0 10 8-6 12-6 18 2 26-14 4-16 12-10 26l28 80z')}<ellipse cx="100" cy="158" rx="98" ry="26" fill="${strong}"/><path d="M46 142c30 14 80 14 112-2l5 20c-38 16-92 16-124 0z" fill="${ink}"/><rect x="84" y="142" width="34" height="30" rx="6" fill="none" stroke="${gold}" stroke-width="8"/>`,
  castle: ({ lit, strong, ink, fill }) =>
    `<circle cx="142" cy="52" r="44" fill="#FFE48A"/>${[
      [14, 74, 48],
      [138, 74, 48],
    ]
      .map(
        ([x = 0, y = 0, w = 0]) =>
          `<rect x="${x}" y="${y}" width="${w}" height="116" fill="${strong}"/><path d="M${x - 6} ${y}l${w / 2 + 6}-52 ${w / 2 + 6} 52z" fill="${ink}"/><rect x="${x + 17}" y="${y + 26}" width="14" height="24" rx="7" fill="#FFD866"/>`,
      )
      .join(
        '',
      )}<rect x="54" y="62" width="92" height="128" fill="${lit}"/><path d="M48 62l52-60 52 60z" fill="${ink}"/><path d="M80 190v-38a20 20 0 0 1 40 0v38z" fill="${ink}"/><rect x="70" y="84" width="16" height="28" rx="8" fill="#FFD866"/><rect x="114" y="84" width="16" height="28" rx="8" fill="#FFD866"/><rect x="4" y="184" width="192" height="12" rx="6" fill="${fill}"/>`,
} satisfies Record<string, Thing>;

export type ThingName = keyof typeof things;

export const thing = (name: ThingName, paint: Paint, on = 'star-four'): string => things[name](paint, on);
