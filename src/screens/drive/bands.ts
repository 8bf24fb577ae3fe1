import type { Color } from '../../constants/tokens';
import { lookUp } from '../../utils/records';

interface BandColors {
  bgcolor: Color;
  color: Color;
}

const chips: Record<string, BandColors> = {
  POOR: { bgcolor: 'red70', color: 'red10' },
  AVERAGE: { bgcolor: 'orange70', color: 'orange20' },
  GOOD: { bgcolor: 'blue70', color: 'blue20' },
  EXCELLENT: { bgcolor: 'green70', color: 'green30' },
};

/** The colours of a band's chip. Bands are written "GOOD" or "Good"; any other spelling has no colours. */
export function getScoreStatusBackgroundColor(band = ''): BandColors | undefined {
  const isBand = /^[A-Z]([A-Z]+|[a-z]+)$/.test(band);
  return isBand ? lookUp(chips, band.toUpperCase()) : undefined;
}

const texts: Record<string, Color> = {
  POOR: '#DC2626',
  AVERAGE: '#F97316',
  GOOD: '#3B82F6',
  EXCELLENT: '#16A34A',
};

export const getTextColor = (rating = ''): Color => lookUp(texts, rating.toUpperCase()) ?? '#000000';
