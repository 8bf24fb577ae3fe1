const channels = (digits: string) =>
  [0, 2, 4].map((start) => Number.parseInt(digits.slice(start, start + 2), 16));

export function hexToRgba(hex: string, alpha: number): string {
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(hex)?.[1];
  if (!digits) return hex;
  const long = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  return `rgba(${[...channels(long), alpha].join(',')})`;
}

/** A random grey, darker for a higher `shade`. */
export function greyShade(shade: number): string {
  const level = Math.max(0, 240 - 16 * shade + Math.floor(Math.random() * 16 * shade));
  return `#${level.toString(16).repeat(3)}`;
}

export function shadeColor(hex: string, percent: number): string {
  const shaded = channels(hex.slice(1)).map((channel) =>
    Math.min(255, Math.trunc((channel * (100 + percent)) / 100)),
  );
  return `#${shaded.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}
