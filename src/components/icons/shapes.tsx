import * as svg from 'react-native-svg';

/**
 * Vector shapes. Whoever draws takes them from here: browsers draw by themselves, so that there the library stays
 * out of the first load.
 */
export const Svg = svg.Svg;
export const Path = svg.Path;
export const Circle = svg.Circle;
export const Ellipse = svg.Ellipse;
/** What is drawn in it white stays of a shape whose `mask` names it, and what is black goes. */
export const Mask = svg.Mask;
export const Group = svg.G;
