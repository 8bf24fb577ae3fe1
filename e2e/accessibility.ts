import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';

/** Colours that the design prescribes although their contrast is too low. */
const PRESCRIBED_PAIRS: [text: string, background: string][] = [
  // Status chips, filled and outlined
  ['#FFFFFF', '#6AD8A7'],
  ['#FFFFFF', '#FC614F'],
  ['#FFFFFF', '#FFC043'],
  ['#AFAFAF', '#F3F3F3'],
  ['#22C55E', '#FFFFFF'],
  ['#EF4444', '#FFFFFF'],
  ['#F59E0B', '#FFFFFF'],
  ['#05944F', '#FFFFFF'],
  ['#AFAFAF', '#FFFFFF'],
  // Driving scores, and the card that opens them
  ['#F97316', '#FFFFFF'],
  ['#3B82F6', '#FFFFFF'],
  ['#16A34A', '#FFFFFF'],
  ['#D97706', '#FFEBC5'],
  ['#FFFFFF', '#D97706'],
  // Selected items
  ['#FFFFFF', '#67A421'],
  // Months under the bars of a chart, and the changes between them
  ['#9CA3AF', '#FFFFFF'],
  ['#9CA3AF', '#F7FEE7'],
  ['#EA0A8E', '#FFFFFF'],
  // The status of a tax return, and its refund or the amount owed
  ...['#D97706', '#276EF1', '#05944F', '#E11900', '#D44333', '#A3A3A3', '#F45C60'].flatMap(
    (text): [string, string][] => [
      [text, '#F4F4F4'],
      [text, '#FFFFFF'],
    ],
  ),
];

/** Step colours of the credit meters. The figure on a step has the step's colour, on a light tint of it. */
const STEPS = ['#F97371', '#FA826B', '#FBAC5C', '#FBA75D', '#FDD94B', '#A7E063', '#4EDF80'];

const tintOf = (color: string) =>
  color.replace(/[\dA-F]{2}/g, (channel) => {
    const tinted = Math.round(0.15 * Number.parseInt(channel, 16) + 0.85 * 255);
    return tinted.toString(16).toUpperCase();
  });

const pairs = [...PRESCRIBED_PAIRS, ...STEPS.map((color) => [color, tintOf(color)] as const)];

const isPrescribed = ({ fgColor = '', bgColor = '' }: { fgColor?: string; bgColor?: string }) =>
  pairs.some(([text, background]) => text === fgColor.toUpperCase() && background === bgColor.toUpperCase());

/** Finds text outside of a `Text` component. Browsers show it, but React Native doesn't. */
const looseTexts = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const texts = document.createTreeWalker(document.getElementById('root')!, NodeFilter.SHOW_TEXT);
    const loose: string[] = [];
    while (texts.nextNode()) {
      const { parentElement: parent, textContent } = texts.currentNode;
      if (textContent && !parent?.closest('[dir=auto], svg, style, option, textarea')) {
        loose.push(`text outside of a Text: "${textContent}" in ${parent?.outerHTML.slice(0, 200)}`);
      }
    }
    return loose;
  });

async function scan(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    .analyze();
  const faults = violations.flatMap(({ id, nodes }) =>
    nodes
      .filter((node) => id !== 'color-contrast' || !node.any.some((check) => isPrescribed(check.data)))
      .map((node) => `${id}: ${node.html.slice(0, 200)} ${node.any[0]?.message ?? ''}`),
  );
  return [...faults, ...(await looseTexts(page))];
}

const SCANS = 4;

/**
 * What would keep people with disabilities from using the current screen. Elements that still fade in fail the contrast
 * check, so a scan with faults is repeated after a pause.
 */
export async function accessibilityFaults(page: Page): Promise<string[]> {
  let faults = await scan(page);
  for (let left = SCANS - 1; faults.length && left > 0; left--) {
    await page.waitForTimeout(500);
    faults = await scan(page);
  }
  return faults;
}
