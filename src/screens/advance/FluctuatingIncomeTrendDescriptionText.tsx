import { monthLabel } from '../../components/charts/chartRules';
import { HTMLRender } from '../../components/html/HTMLRender';
import { CustomImage } from '../../components/image/CustomImage';
import { iconAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { colorValue, faces } from '../../constants/tokens';
import { inWholeDollars } from '../../utils/money';
import { isLarge, type TurningPoint } from './lineChart';

interface VerdictProps {
  peakPoints: readonly TurningPoint[];
  allowedVariation: number;
}

/** Describes a single large change. */
export function sentenceOf({ perChange, monthYear, variation }: TurningPoint): string {
  const { from, to } = variation;
  const amounts = [from, to].filter((amount) => amount !== undefined).map(inWholeDollars);
  const percent = `<b>${`${perChange}`.replace('-', '')}%</b>`;
  const connector = from === undefined ? 'to' : 'from';
  const verb = perChange < 0 ? 'dropped' : 'increased';
  return `Your ${monthLabel(monthYear)} Income ${verb} ${percent} ${connector} <strong>${amounts.join(' to ')}.</strong>`;
}

export function verdictOf({ peakPoints, allowedVariation }: VerdictProps) {
  const [only, ...others] = peakPoints.filter(({ perChange }) => isLarge(perChange, allowedVariation));
  if (!only) return { isSteady: true, html: 'No large variation was found in your recurring inflow' };
  const html = others.length ? 'Your inflow dropped multiple times in last 6 months' : sentenceOf(only);
  return { isSteady: false, html };
}

const small = { fontSize: 12, lineHeight: 16 };
const styles = {
  b: { ...small, color: '#EF4444', fontFamily: faces.displaySemibold },
  strong: { ...small, fontFamily: faces.displaySemibold },
} as const;

export function FluctuatingIncomeTrendDescriptionText(props: VerdictProps) {
  const { isSteady, html } = verdictOf(props);
  return (
    <Stack row align="center" gap="s3" p="s3" radius="br30" background={isSteady ? '#F0FDF4' : '#FEF2F2'}>
      <CustomImage
        source={iconAddress(`icons/${isSteady ? 'up' : 'down'}_trend_indicator`, 22)}
        contentFit="contain"
        style={{ width: 22, height: 12 }}
      />
      <Stack shrink>
        <HTMLRender html={html} styles={styles} bStyles={{ ...small, color: colorValue('secondary') }} />
      </Stack>
    </Stack>
  );
}
