/** The system's share sheet with a picture in it. */
export async function sharePicture(address: string, title?: string): Promise<void> {
  const { shareAsync } = await import('expo-sharing');
  await shareAsync(address, { mimeType: 'image/jpeg', UTI: 'public.jpeg', dialogTitle: title });
}
