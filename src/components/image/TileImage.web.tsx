const filled = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' } as const;

/** Just the browser's own picture: anything more would cost a row its time. One that fails leaves its place empty. */
export const TileImage = ({ source }: { source: string }) => (
  // Another element for another picture: the last one never stands in the place of the next.
  <img key={source} src={source} alt="" decoding="async" style={filled} />
);
