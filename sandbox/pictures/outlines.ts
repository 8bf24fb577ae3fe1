/**
 * A closed path in the Lottie format: its points (`v`) and the Bézier handles into (`i`) and out of (`o`) each point.
 */
export interface Outline {
  v: number[][];
  i: number[][];
  o: number[][];
  c: boolean;
}

type Curve = [number, number, number, number, number, number];

/** Splits an arc of a circle into Bézier curves of a quarter turn at most. */
function roundArc(
  x: number,
  y: number,
  r: number,
  large: boolean,
  sweep: boolean,
  toX: number,
  toY: number,
): Curve[] {
  const [dx, dy] = [(toX - x) / 2, (toY - y) / 2];
  const half = Math.hypot(dx, dy);
  if (!half) return [];
  const radius = Math.max(r, half);
  const away = (Math.sqrt(radius ** 2 - half ** 2) / half) * (large === sweep ? -1 : 1);
  const [cx, cy] = [x + dx - away * dy, y + dy + away * dx];
  const start = Math.atan2(y - cy, x - cx);
  const full = 2 * Math.PI;
  const turn = (Math.atan2(toY - cy, toX - cx) - start + 2 * full) % full;
  const angle = sweep ? turn : turn - full;
  const steps = Math.max(1, Math.ceil(Math.abs(angle) / (Math.PI / 2) - 1e-6));
  const step = angle / steps;
  const bend = (4 / 3) * Math.tan(step / 4) * radius;
  return Array.from({ length: steps }, (_, n) => {
    const [a, b] = [start + n * step, start + (n + 1) * step];
    const end = [cx + radius * Math.cos(b), cy + radius * Math.sin(b)] as const;
    return [
      cx + radius * Math.cos(a) - bend * Math.sin(a),
      cy + radius * Math.sin(a) + bend * Math.cos(a),
      end[0] + bend * Math.sin(b),
      end[1] - bend * Math.cos(b),
      ...end,
    ];
  });
}

const lengths: Record<string, number> = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, a: 7, z: 0 };

/** Converts an SVG path to Lottie paths. Arcs are treated as parts of circles, because the icons have no others. */
export function outlinesOf(path: string): Outline[] {
  const outlines: Outline[] = [];
  let [x, y] = [0, 0];
  let current: Outline | undefined;
  const begin = (toX: number, toY: number) => {
    current = { v: [[toX, toY]], i: [[0, 0]], o: [[0, 0]], c: true };
    outlines.push(current);
    [x, y] = [toX, toY];
  };
  const curve = ([ax, ay, bx, by, toX, toY]: Curve) => {
    if (!current) return;
    current.o[current.o.length - 1] = [ax - x, ay - y];
    current.v.push([toX, toY]);
    current.i.push([bx - toX, by - toY]);
    current.o.push([0, 0]);
    [x, y] = [toX, toY];
  };
  for (const [, letter = 'z', rest = ''] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const kind = letter.toLowerCase();
    const numbers = (rest.match(/-?(?:\d+\.?\d*|\.\d+)/g) ?? []).map(Number);
    const size = lengths[kind] ?? 0;
    for (let at = 0; at < Math.max(1, numbers.length); at += size || 1) {
      const [ox, oy] = letter === kind ? [x, y] : [0, 0];
      const n = numbers.slice(at, at + size);
      const end = [ox + (n[size - 2] ?? 0), oy + (n[size - 1] ?? 0)] as const;
      if (kind === 'm' && at === 0) begin(...end);
      else if (kind === 'm' || kind === 'l') curve([x, y, ...end, ...end]);
      else if (kind === 'h') curve([x, y, ox + n[0]!, y, ox + n[0]!, y]);
      else if (kind === 'v') curve([x, y, x, oy + n[0]!, x, oy + n[0]!]);
      else if (kind === 'c') curve([ox + n[0]!, oy + n[1]!, ox + n[2]!, oy + n[3]!, ...end]);
      else if (kind === 's') {
        const [px, py] = current?.i.at(-1) ?? [0, 0];
        curve([x - (px ?? 0), y - (py ?? 0), ox + n[0]!, oy + n[1]!, ...end]);
      } else if (kind === 'a') for (const one of roundArc(x, y, n[0]!, !!n[3], !!n[4], ...end)) curve(one);
      else if (kind === 'z' && current) [x, y] = current.v[0] as [number, number];
    }
  }
  return outlines;
}
