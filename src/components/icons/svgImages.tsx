import type { Color } from '../../constants/tokens';
import { Glyph } from './Glyph';

const outlines = {
  home: 'M4 10.4 12 4l8 6.4v8.1a1.75 1.75 0 0 1-1.75 1.75H5.75A1.75 1.75 0 0 1 4 18.5z',
  bar: 'M9.75 16.25h4.5',
  barCut: 'M9.75 15.4h4.5a.85.85 0 0 1 0 1.7h-4.5a.85.85 0 0 1 0-1.7z',
  feed: 'M3.25 15a1 1 0 0 1 1-1h1.25a1 1 0 0 1 1 1v4.25a1 1 0 0 1-1 1H4.25a1 1 0 0 1-1-1zM8 11.5a1 1 0 0 1 1-1h1.25a1 1 0 0 1 1 1v7.75a1 1 0 0 1-1 1H9a1 1 0 0 1-1-1zM12.75 8a1 1 0 0 1 1-1H15a1 1 0 0 1 1 1v11.25a1 1 0 0 1-1 1h-1.25a1 1 0 0 1-1-1zM17.5 4.5a1 1 0 0 1 1-1h1.25a1 1 0 0 1 1 1v14.75a1 1 0 0 1-1 1H18.5a1 1 0 0 1-1-1z',
  hub: 'M4 6a2 2 0 0 1 2-2h2.5a2 2 0 0 1 2 2v2.5a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2zM13.5 6a2 2 0 0 1 2-2H18a2 2 0 0 1 2 2v2.5a2 2 0 0 1-2 2h-2.5a2 2 0 0 1-2-2zM4 15.5a2 2 0 0 1 2-2h2.5a2 2 0 0 1 2 2V18a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2zM13.5 15.5a2 2 0 0 1 2-2H18a2 2 0 0 1 2 2V18a2 2 0 0 1-2 2h-2.5a2 2 0 0 1-2-2z',
  account:
    'M12 11.5a3.75 3.75 0 1 0 0-7.5 3.75 3.75 0 0 0 0 7.5zM4.5 20.25c.3-3.6 3.3-6 7.5-6s7.2 2.4 7.5 6z',
  back: 'M19.5 12h-15M11 5.5 4.5 12l6.5 6.5',
  help: 'M8.13 18.64a8.25 8.25 0 1 0-2.64-2.41l-1.24 3.52zM9.95 9.6a2.3 2.3 0 1 1 3.45 2c-.72.42-1.15.98-1.15 1.75M12.25 15.6h.01',
  info: 'M6 0a6 6 0 1 0 0 12A6 6 0 0 0 6 0zM6 2.5a.8.8 0 1 1 0 1.6.8.8 0 0 1 0-1.6zM6 5a.65.65 0 0 1 .65.65v3.2a.65.65 0 0 1-1.3 0v-3.2A.65.65 0 0 1 6 5z',
  logo: 'M50 0c3 32 18 47 50 50-32 3-47 18-50 50-3-32-18-47-50-50 32-3 47-18 50-50z',
  mark: 'M12 1.5c.9 6.6 3.9 9.6 10.5 10.5-6.6.9-9.6 3.9-10.5 10.5-.9-6.6-3.9-9.6-10.5-10.5C8.1 11.1 11.1 8.1 12 1.5z',
  tick: 'M11 0a11 11 0 1 0 0 22 11 11 0 0 0 0-22zM7.17 10.73l2.48 2.48 5.34-6.04a.95.95 0 0 1 1.42 1.26l-6.67 7.55-3.91-3.91a.95.95 0 0 1 1.34-1.34z',
} as const;

type Drawing = (color: Color, size: number) => React.JSX.Element;

const solid =
  (d: string): Drawing =>
  (color, size) => <Glyph d={d} width={size} fill={color} />;
const line =
  (d: string, strokeWidth = 1.6): Drawing =>
  (color, size) => <Glyph d={d} width={size} stroke={color} strokeWidth={strokeWidth} />;

export const HomeSolidSvgImage = solid(outlines.home + outlines.barCut);
export const HomeLineSvgImage = line(outlines.home + outlines.bar);
export const FeedSolidSvgImage = solid(outlines.feed);
export const FeedLineSvgImage = line(outlines.feed, 1.3);
export const HubSolidSvgImage = solid(outlines.hub);
export const HubLineSvgImage = line(outlines.hub);
export const AccountSolidSvgImage = solid(outlines.account);
export const AccountLineSvgImage = line(outlines.account);
export const BackSolidSvgImage = line(outlines.back, 1.5);
export const HelpSvgImage = line(outlines.help);

interface DrawingProps {
  color?: Color;
  size?: number;
}

export const InfoSvgImage = ({ color = 'primary', size = 12 }: DrawingProps) => (
  <Glyph d={outlines.info} box={[12, 12]} width={size} fill={color} />
);

export const KivoLogoSvgImage = ({ color = 'primary', size = 100 }: DrawingProps) => (
  <Glyph d={outlines.logo} box={[100, 100]} width={size} fill={color} />
);

export const KivoIconSvgImage = ({ color = 'primary', size = 24 }: DrawingProps) => (
  <Glyph d={outlines.mark} width={size} fill={color} stroke={color} strokeWidth={0.2} />
);

export const RoundedTick = ({ color = 'white', size = 16 }: DrawingProps) => (
  <Glyph d={outlines.tick} box={[22, 22]} width={size} fill={color} />
);

export const Plus = ({ color = 'black', size = 14 }: DrawingProps) => (
  <Glyph d="M7 1v12M1 7h12" box={[14, 14]} width={size} stroke={color} strokeWidth={2} />
);

export const Minus = ({ color = 'black', size = 14 }: DrawingProps) => (
  <Glyph d="M1 1h12" box={[14, 2]} width={size} height={size / 7} stroke={color} strokeWidth={2} />
);

/** Separates the months of a line chart. */
export const VerticalSeparatorSVG = () => (
  <Glyph d="M1 .5v18" box={[2, 19]} width={2} height={19} stroke="#93C5FD" strokeWidth={1} dash="4 4" />
);
