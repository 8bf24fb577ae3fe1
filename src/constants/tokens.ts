/** The brand colours. */
export const palette = {
  primary: '#000000',
  secondary: '#6B6B6B',
  kivoLimeDark: '#67A421',
  kivoLimeLight: '#F2F7ED',
  kivoGreenDark: '#05944F',
  kivoGreenLight: '#E6F2ED',
  kivoBlueDark: '#0891B2',
  kivoBlueLight: '#F4FAFB',
  kivoPink: '#EA0A8E',
  accountsBlue: '#276EF1',
  kivoRedDark: '#E11900',
} as const;

/**
 * From 10 (darkest) to 80 (lightest). A step has the same lightness in all hues, so text in steps 10 to 30 is readable
 * on white and on steps 70 and 80 of any hue.
 */
const hues = {
  grey10: '#303030',
  grey20: '#4D4D4D',
  grey30: '#696969',
  grey40: '#8F8F8F',
  grey50: '#B7B7B7',
  grey60: '#DCDCDC',
  grey70: '#EDEDED',
  grey80: '#F7F7F7',
  red10: '#5A1110',
  red20: '#8E1918',
  red30: '#C02021',
  red40: '#EE5149',
  red50: '#FF968A',
  red60: '#FFCFC9',
  red70: '#FFE6E3',
  red80: '#FFF4F2',
  orange10: '#502100',
  orange20: '#7B3600',
  orange30: '#A64C00',
  orange40: '#DE6800',
  orange50: '#FA9D68',
  orange60: '#FCD3BD',
  orange70: '#FEE8DB',
  orange80: '#FFF4EF',
  yellow10: '#3F2D00',
  yellow20: '#624800',
  yellow30: '#866300',
  yellow40: '#B48701',
  yellow50: '#DDB049',
  yellow60: '#EDDAB4',
  yellow70: '#F6ECD7',
  yellow80: '#FBF6EC',
  green10: '#003B1E',
  green20: '#005D33',
  green30: '#007A44',
  green40: '#11AA63',
  green50: '#7ACC98',
  green60: '#C5E6CF',
  green70: '#E0F2E5',
  green80: '#F1F9F3',
  blue10: '#092E62',
  blue20: '#0B499A',
  blue30: '#0D64D1',
  blue40: '#3E8CFD',
  blue50: '#8AB9FF',
  blue60: '#C8DEFF',
  blue70: '#E2EEFF',
  blue80: '#F2F7FE',
  purple10: '#471B4E',
  purple20: '#702A7B',
  purple30: '#9839A7',
  purple40: '#C262D1',
  purple50: '#DE9BE9',
  purple60: '#EED1F2',
  purple70: '#F7E7F9',
  purple80: '#FBF4FD',
  violet10: '#31245E',
  violet20: '#4F3895',
  violet30: '#6C4DCA',
  violet40: '#9075F6',
  violet50: '#B6AAFF',
  violet60: '#DBD7FF',
  violet70: '#ECEAFF',
  violet80: '#F6F6FF',
} as const;

export const colors = {
  ...palette,
  ...hues,
  white: '#FFFFFF',
  black: '#000000',
  dark: '#1C1C1E',
  transparent: 'transparent',
} as const;

export type ColorName = keyof typeof colors;
/** A name, or a CSS value for a colour that is used only once. */
export type Color = ColorName | `#${string}` | `rgb${string}` | `hsl${string}`;

export const colorValue = (color: Color): string => (colors as Record<string, string>)[color] ?? color;

const darkText = '#1C1C1E';
const lightBg = '#FFFFFF';
const gray = '#8E8E93';

/** The only colours that differ in dark mode: the navigation theme, the header and the base colour of HTML texts. */
export const schemes = {
  light: { textColor: darkText, bgColor: lightBg, bg2Color: palette.primary, inactiveTab: gray },
  dark: { textColor: lightBg, bgColor: darkText, bg2Color: palette.secondary, inactiveTab: gray },
} as const;

export const spacing = {
  s0: 0,
  s1: 4,
  s2: 8,
  s3: 12,
  s4: 16,
  s5: 20,
  s6: 24,
  s7: 28,
  s8: 32,
  s9: 36,
  s10: 40,
} as const;

/** A step of the scale, or a number of points for a layout that needs its own. */
export type Space = keyof typeof spacing | number;
export const spaceValue = (space: Space): number => (typeof space === 'number' ? space : spacing[space]);

export const radii = { br10: 4, br20: 8, br30: 12, br40: 16, br50: 20, br60: 28, br100: 999 } as const;

export type Radius = keyof typeof radii | number;

export const shadows = {
  sh10: '0 1px 2px rgba(0, 0, 0, 0.06), 0 3px 10px rgba(0, 0, 0, 0.08)',
  sh20: '0 2px 4px rgba(0, 0, 0, 0.06), 0 8px 24px rgba(0, 0, 0, 0.12)',
} as const;

/**
 * Each font family contains a single weight. With an additional `fontWeight`, browsers would make the letters bolder
 * than they are.
 */
export const faces = {
  displaySemibold: 'ClashDisplay-Semibold',
  displayMedium: 'ClashDisplay-Medium',
  textMedium: 'ClashGrotesk-Medium',
  textRegular: 'ClashGrotesk-Regular',
} as const;

type TextStyle = {
  readonly fontSize?: number;
  readonly lineHeight?: number;
  readonly fontFamily?: (typeof faces)[keyof typeof faces];
};

const { displaySemibold, displayMedium, textMedium, textRegular } = faces;

/** Presets can be combined, so some only set a part of the style. */
export const typography = {
  h1: { fontSize: 32, lineHeight: 42, fontFamily: displayMedium },
  h1Bold: { fontSize: 32, lineHeight: 42, fontFamily: displayMedium },
  h2: { fontSize: 22, fontFamily: displaySemibold },
  h3: { fontSize: 20, fontFamily: displaySemibold },
  heading: { fontSize: 18, fontFamily: displaySemibold },
  headingLarge: { fontSize: 24, fontFamily: displaySemibold },
  h4: { fontSize: 16, fontFamily: displaySemibold },
  semiBold: { fontFamily: displaySemibold },
  bold: { fontFamily: displayMedium },
  carousel: { fontSize: 40, lineHeight: 52, fontFamily: displayMedium },
  medium: { fontFamily: textMedium },
  regular: { fontFamily: textRegular },
  body: { fontSize: 16, lineHeight: 22, fontFamily: textRegular },
  small: { fontSize: 14, lineHeight: 18, fontFamily: textRegular },
  xsmall: { fontSize: 12, lineHeight: 16, fontFamily: textRegular },
  xxsmall: { fontSize: 10, lineHeight: 16, fontFamily: textRegular },
  large: { fontSize: 32, lineHeight: 48, fontFamily: displaySemibold },
  semiLarge: { fontSize: 44, lineHeight: 60, fontFamily: displaySemibold },
  xlarge: { fontSize: 54, lineHeight: 72, fontFamily: displaySemibold },
  xxlarge: { fontSize: 64, lineHeight: 80, fontFamily: displaySemibold },
  // Sizes without a font family, to combine with other presets.
  text20: { fontSize: 40, lineHeight: 48 },
  text40: { fontSize: 28, lineHeight: 36 },
  text50: { fontSize: 24, lineHeight: 30 },
  text70: { fontSize: 16, lineHeight: 24 },
  text80: { fontSize: 14, lineHeight: 20 },
} as const satisfies Record<string, TextStyle>;

export type Preset = keyof typeof typography;
/** One preset, or two, of which the second overrides the first: "small bold". */
export type TextPreset = Preset | `${Preset} ${Preset}`;

const composed = new Map<string, TextStyle>();

export function textStyle(preset: TextPreset): TextStyle {
  let style = composed.get(preset);
  if (!style) {
    style = Object.assign({}, ...preset.split(' ').map((name) => typography[name as Preset])) as TextStyle;
    composed.set(preset, style);
  }
  return style;
}
