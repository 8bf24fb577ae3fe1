import * as svg from 'react-native-svg';

/**
 * Import SVG elements only from here. In browsers this file is replaced by plain SVG elements, which keeps
 * `react-native-svg` out of the first load.
 */
export const Svg = svg.Svg;
export const Path = svg.Path;
export const Circle = svg.Circle;
export const Mask = svg.Mask;
export const Group = svg.G;
