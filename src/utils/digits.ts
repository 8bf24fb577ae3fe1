/** The zeros of Arabic, Persian, the scripts of India, Thai, Lao, Tibetan, Burmese, Khmer and full-width text. */
const ZEROS = [
  0x0660, 0x06f0, 0x0966, 0x09e6, 0x0a66, 0x0ae6, 0x0b66, 0x0be6, 0x0c66, 0x0ce6, 0x0d66, 0x0e50, 0x0ed0,
  0x0f20, 0x1040, 0x17e0, 0xff10,
];

/** Replaces digits of other scripts, which the number keyboard has if the phone is set to Persian, for example. */
export const latinDigits = (text: string): string =>
  text.replace(/[\u0660-\uffff]/g, (character) => {
    const code = character.charCodeAt(0);
    const zero = ZEROS.find((first) => code >= first && code < first + 10);
    return zero === undefined ? character : String(code - zero);
  });
