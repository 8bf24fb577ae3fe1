import { screenHeight } from '../../platform/screen';
import { Circle, Ellipse, Path, Svg } from '../icons/shapes';
import { isLowScreen } from '../ui/screenSize';

/** Height of the sheet that shows this picture. */
export const noInternetSheetHeight = screenHeight * (isLowScreen ? 0.65 : 0.5);
/** Height of the sheet's title, text and button. */
const TEXTS_HEIGHT = 258;
const height = Math.min(171, noInternetSheetHeight - TEXTS_HEIGHT);

const arcs = [20, 36, 52, 68, 84];

/** The picture shows a person with two loose cable ends in front of a large Wi-Fi sign. */
export const NoInternetLogoSVG = () => (
  <Svg width={187} height={height} viewBox="0 0 187 171" aria-hidden>
    {arcs.map((r) => (
      <Path
        key={r}
        d={`M${122 - r * 0.72} ${112 - r * 0.7}A${r} ${r} 0 0 1 ${122 + r * 0.68} ${112 - r * 0.7}`}
        stroke="#EEE"
        strokeWidth={11}
        strokeLinecap="round"
        fill="none"
      />
    ))}
    <Circle cx={122} cy={112} r={8} fill="#EEE" />
    <Path
      d="M58 92C34 96 44 132 20 140S4 156 0 158"
      stroke="#FFC043"
      strokeWidth={1.5}
      strokeLinecap="round"
      fill="none"
    />
    <Path
      d="M104 92C128 98 116 134 142 142S176 152 187 156"
      stroke="#FFC043"
      strokeWidth={1.5}
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M70 104h24l4 54H87l-5-36-5 36H66z" fill="#3AA76D" />
    <Path d="M64 158h14v6H60c0-4 2-6 4-6zM86 158h14c2 0 4 2 4 6H86z" fill="#000" />
    <Path d="M66 62c4-6 28-6 32 0l-3 44H69z" fill="#BF569C" />
    <Path d="M67 62c-8 8-12 20-12 28l7 3 8-18zM97 62c8 8 12 20 12 28l-7 3-8-18z" fill="#CE7EB3" />
    <Circle cx={58} cy={94} r={4.5} fill="#B45427" />
    <Circle cx={106} cy={94} r={4.5} fill="#B45427" />
    <Path d="M77 48h10v13c-3 3-7 3-10 0z" fill="#A54925" />
    <Ellipse cx={82} cy={40} rx={11} ry={13} fill="#B45427" />
    <Path d="M69 42c-3-18 8-23 15-21 9 0 13 8 10 21-2-6-5-9-7-10-5 3-12 3-15 2-1 2-2 5-3 8z" fill="#000" />
    <Path d="M78 40h1M86 40h1" stroke="#000" strokeWidth={2} strokeLinecap="round" />
    <Path d="M79 48c2-2 5-2 7 0" stroke="#8E371C" strokeWidth={1.4} strokeLinecap="round" fill="none" />
  </Svg>
);
