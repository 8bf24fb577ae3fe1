const SIDE = 16;

/** Returns the average colour of a picture as "#rrggbb". Transparent pixels don't count. */
export async function pictureColor(address: string): Promise<string> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = address;
  await picture.decode();
  const canvas = document.createElement('canvas');
  canvas.width = SIDE;
  canvas.height = SIDE;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The picture has no colour');
  context.drawImage(picture, 0, 0, SIDE, SIDE);
  const { data } = context.getImageData(0, 0, SIDE, SIDE);
  const sums = [0, 0, 0, 0];
  for (let offset = 0; offset < data.length; offset += 4) {
    const opacity = data[offset + 3]! / 255;
    for (let channel = 0; channel < 3; channel++) sums[channel]! += data[offset + channel]! * opacity;
    sums[3]! += opacity;
  }
  const totalOpacity = sums[3] || 1;
  return `#${sums
    .slice(0, 3)
    .map((sum) =>
      Math.round(sum / totalOpacity)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
