import { memo, useState } from 'react';
import { iconAddress, isLogo } from './pictureAddress';
import type { RowIconProps } from './RowIcon';

const ring = {
  border: '1px solid #B7B7B7',
  borderRadius: '50%',
  padding: 1,
  boxSizing: 'border-box',
} as const;
const round = { borderRadius: '50%' } as const;

/** A plain `img`: anything more makes long lists scroll less smoothly. */
export const RowIcon = memo(function RowIcon({ url, fallbackImageUrl, size, isRound, onLoad }: RowIconProps) {
  const [missing, setMissing] = useState<string>();
  const shown = url && url !== missing ? url : fallbackImageUrl;
  if (!shown) return null;
  return (
    <img
      // A new element for each picture. Otherwise the last icon would stay beside the next name while its own loads.
      key={shown}
      src={iconAddress(shown, size)}
      alt=""
      width={size}
      height={size}
      decoding="async"
      onLoad={onLoad}
      onError={() => setMissing(url)}
      style={{ objectFit: 'contain', ...(isLogo(shown) ? ring : isRound && round) }}
    />
  );
});
