import { screenHeight } from '../../platform/screen';
import { Circle, Path, Svg } from '../icons/shapes';
import { isLowScreen } from '../ui/screenSize';

/** Height of the sheet that shows this picture. */
export const noInternetSheetHeight = screenHeight * (isLowScreen ? 0.65 : 0.5);
/** Height of the sheet's title, text and button. */
const TEXTS_HEIGHT = 258;
const height = Math.min(171, noInternetSheetHeight - TEXTS_HEIGHT);

const arcs = [22, 39, 56, 73, 90];
const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A person with two loose cable ends in front of a large Wi-Fi sign. */
export const NoInternetLogoSVG = () => (
  <Svg width={187} height={height} viewBox="0 0 187 171" aria-hidden>
    {arcs.map((r) => (
      <Path
        key={r}
        d={`M${114 - r * 0.71} ${116 - r * 0.71}a${r} ${r} 0 0 1 ${r * 1.42} 0`}
        stroke="#EEE"
        strokeWidth={11}
        {...line}
      />
    ))}
    <Circle cx={114} cy={116} r={8} fill="#EEE" />
    <Path
      d="M41 70C22 72 36 108 22 124S8 142 0 150M125 68C144 72 128 110 142 126S170 144 187 150"
      stroke="#FFC043"
      strokeWidth={1.5}
      {...line}
    />
    <Path d="M68 99h30c1 10 6 19 6 29l-1 30H90l-2-28-6-17-1 17-3 28H65c0-20 0-40 3-59z" fill="#3AA76D" />
    <Path d="M64 157h15v8H57c-2-4 4-5 7-8zM89 157h15c3 3 9 4 7 8H89z" fill="#000" />
    <Path d="M60 80L53 90 43 72M107 79L114 90 123 71" stroke="#B45427" strokeWidth={6} {...line} />
    <Path d="M70 58c-8 3-13 15-17 25l9 6 10-14zM96 58c8 3 13 14 17 24l-9 7-10-14z" fill="#CE7EB3" />
    <Path
      d="M76 55c4 3 10 3 14 0 6 1 10 4 10 9l-3 17c0 8 2 15 3 22-11 4-24 4-34 0 1-7 3-14 3-22l-3-17c0-5 4-8 10-9z"
      fill="#BF569C"
    />
    <Path d="M77 44h12v12c-3 4-9 4-12 0z" fill="#A54925" />
    <Path
      d="M84 12c13-1 18 9 17 19 0 8 4 13 1 19-2 3-6 3-9 2H74c-4 1-8 0-9-4-2-6 2-10 2-17-1-11 5-18 17-19z"
      fill="#000"
    />
    <Path d="M72 33c8-1 14-4 17-9 1 5 4 7 7 9 0 10-4 17-12 17s-12-7-12-17z" fill="#B45427" />
    <Path d="M79 37v1.5M89 37v1.5M76.5 33.5l3.5-1M88 32.5l3.5 1" stroke="#000" strokeWidth={1.5} {...line} />
    <Path d="M81 45c2-1.5 4-1.5 6 0" stroke="#8E371C" strokeWidth={1.4} {...line} />
  </Svg>
);
