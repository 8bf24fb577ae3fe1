/**
 * Four tones of each colour: `soft` for backgrounds, `fill` for light areas, `strong` for strong areas, `ink` for
 * outlines and text.
 */
export const tones = {
  green: { soft: '#DDF5E6', fill: '#7FDCA9', strong: '#1C9A60', ink: '#0F4431' },
  blue: { soft: '#DFECFF', fill: '#8CBEFF', strong: '#2F6FDD', ink: '#16325F' },
  violet: { soft: '#EAE5FF', fill: '#BBA6FA', strong: '#6A4BD1', ink: '#2C1F5E' },
  orange: { soft: '#FFE9D4', fill: '#FFB877', strong: '#E7742A', ink: '#5A2A0B' },
  coral: { soft: '#FFE4E0', fill: '#FFA599', strong: '#DE4C3D', ink: '#5C1913' },
  teal: { soft: '#D6F3F2', fill: '#7CD8D6', strong: '#14888D', ink: '#0B3D41' },
  yellow: { soft: '#FFF1C9', fill: '#FFD866', strong: '#E09B0B', ink: '#4B3502' },
  pink: { soft: '#FBE3F3', fill: '#F0A9D9', strong: '#C04D9E', ink: '#541A45' },
  grey: { soft: '#EDF0F4', fill: '#C4CCD8', strong: '#5C6778', ink: '#262D3A' },
} as const;

export type Hue = keyof typeof tones;

/** The tones of a colour, and gradients of them that look like light from the upper left. */
export interface Paint {
  soft: string;
  fill: string;
  strong: string;
  ink: string;
  lit: string;
  paper: string;
  gold: string;
}

const light = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x2=".7" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

const idOf = (hue: Hue) => `l${Object.keys(tones).indexOf(hue)}`;

export const paintOf = (hue: Hue): Paint => ({
  ...tones[hue],
  lit: `url(#${idOf(hue)})`,
  paper: 'url(#p)',
  gold: 'url(#g)',
});

export const lights = (hues: Hue[]) =>
  `<defs>${[...new Set(hues)].map((hue) => light(idOf(hue), tones[hue].fill, tones[hue].strong)).join('')}${light('p', '#fff', '#E4E9F3')}${light('g', '#FFE48A', '#F0A312')}</defs>`;
