import { lookUp } from '../lookUp';
import { CENTRED, type Drawing, drawn, write } from './canvas';
import { coloursOf } from './logos';
import { sign } from './signs';

/** Icons by the last word of a shop's name. */
const signs: Record<string, string> = {
  coffee: 'coffee',
  groceries: 'basket',
  pizza: 'pizza',
  books: 'book-open',
  games: 'game-controller',
  pets: 'paw-print',
  pharmacy: 'pill',
  fuel: 'gas-pump',
  shoes: 'sneaker',
  toys: 'puzzle-piece',
  garden: 'plant',
  cinema: 'film-slate',
  bakery: 'bread',
  audio: 'headphones',
  outdoors: 'tent',
  sports: 'basketball',
  music: 'music-notes',
  flowers: 'flower-tulip',
  travel: 'airplane-tilt',
  hotels: 'bed',
  beauty: 'sparkle',
  furniture: 'armchair',
  noodles: 'bowl-steam',
  tools: 'wrench',
  burgers: 'hamburger',
};

const text = (words: string, y: number, size: number) =>
  write(words, 150, y, size, '#fff', 'display', CENTRED);

/** The front of a gift card: the shop's colours, icon and name. It is large enough for the width of a phone. */
export function giftCard(name: string): Drawing {
  const [from, to] = coloursOf(name);
  const words = name.split('-').map((word) => word.charAt(0).toUpperCase() + word.slice(1));
  const last = words.pop() ?? '';
  const mark = lookUp(signs, last.toLowerCase()) ?? 'storefront';
  return drawn(
    900,
    570,
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
<g transform="scale(3)"><rect width="300" height="190" fill="url(#g)"/><circle cx="262" cy="22" r="78" fill="#fff" fill-opacity=".08"/>
${sign(mark, 'fill', 122, 22, 56, '#fff')}${text(words.join(' '), 116, 32)}${text(last, 152, 32)}</g>`,
  );
}
