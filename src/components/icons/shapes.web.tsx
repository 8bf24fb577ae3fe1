import type { SVGProps } from 'react';

/** Screen readers skip it, so its parent needs a label. */
export const Svg = ({ style, ...props }: SVGProps<SVGSVGElement>) => (
  <svg aria-hidden {...props} style={{ display: 'block', flexShrink: 0, ...style }} />
);
export const Path = (props: SVGProps<SVGPathElement>) => <path {...props} />;
export const Circle = (props: SVGProps<SVGCircleElement>) => <circle {...props} />;
export const Mask = (props: SVGProps<SVGMaskElement>) => <mask {...props} />;
export const Group = (props: SVGProps<SVGGElement>) => <g {...props} />;
