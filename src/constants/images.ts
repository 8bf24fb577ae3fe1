/** One light-grey pixel, in the place of an icon that has no address. */
export const fallbackPlaceholderImage =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mN4+x8AAtwB7Qdj0AYAAAAASUVORK5CYII=';
