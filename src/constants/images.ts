/** A single light-grey pixel, shown if an icon has no URL. */
export const fallbackPlaceholderImage =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mN4+x8AAtwB7Qdj0AYAAAAASUVORK5CYII=';
