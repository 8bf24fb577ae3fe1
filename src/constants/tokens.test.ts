import { type ColorName, colors, textStyle } from './tokens';

function luminance(name: ColorName): number {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const channel = Number.parseInt(colors[name].slice(at, at + 2), 16) / 255;
    return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}

function contrast(one: ColorName, other: ColorName): number {
  const [dark, light] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light! + 0.05) / (dark! + 0.05);
}

const hues = ['grey', 'red', 'orange', 'yellow', 'green', 'blue', 'purple', 'violet'] as const;

test.each(hues)('the steps of %s get lighter, and its dark steps are readable on its light ones', (hue) => {
  const steps = [10, 20, 30, 40, 50, 60, 70, 80].map((step) => `${hue}${step}` as ColorName);
  const lights = steps.map(luminance);
  expect([...lights].sort((a, b) => a - b)).toEqual(lights);
  for (const text of steps.slice(0, 3)) {
    for (const background of [steps[6]!, steps[7]!, 'white'] as const) {
      expect(contrast(text, background)).toBeGreaterThanOrEqual(4.5);
    }
  }
});

test('a second text preset overrides only its own properties', () => {
  expect(textStyle('small bold')).toEqual({
    fontSize: 14,
    lineHeight: 18,
    fontFamily: 'ClashDisplay-Medium',
  });
  expect(textStyle('text40 semiBold')).toEqual({
    fontSize: 28,
    lineHeight: 36,
    fontFamily: 'ClashDisplay-Semibold',
  });
});
