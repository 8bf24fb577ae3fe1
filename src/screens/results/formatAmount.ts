/** An amount without its sign: whole dollars plain, anything else to the cent. What is no number isn't given. */
export function formatAmount(value?: number | string | null): string {
  const number = Number(String(value ?? '').replaceAll(',', ''));
  if (!Number.isFinite(number)) return '0';
  return Number.isInteger(number)
    ? String(number)
    : (Math.round((number + Number.EPSILON) * 100) / 100).toFixed(2);
}
