const SIDE = 16;

/** Browsers let one read a picture once it is drawn. What is transparent has no say. */
export async function pictureColor(address: string): Promise<string> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = address;
  await picture.decode();
  const canvas = document.createElement('canvas');
  canvas.width = SIDE;
  canvas.height = SIDE;
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('The picture has no colour');
  pen.drawImage(picture, 0, 0, SIDE, SIDE);
  const { data } = pen.getImageData(0, 0, SIDE, SIDE);
  const sums = [0, 0, 0, 0];
  for (let at = 0; at < data.length; at += 4) {
    const opacity = data[at + 3]! / 255;
    for (let channel = 0; channel < 3; channel++) sums[channel]! += data[at + channel]! * opacity;
    sums[3]! += opacity;
  }
  const all = sums[3] || 1;
  return `#${sums
    .slice(0, 3)
    .map((sum) =>
      Math.round(sum / all)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
