// Addresses for the app's address search.

interface Part {
  types: string[];
  name: string;
  shortName: string;
}

/** Street, neighbourhood, city, state and ZIP code. "/" marks a borough of a larger city. */
const addresses = `
1420 Barton Springs Rd|Zilker|Austin|TX|78704
2106 E Cesar Chavez St|Holly|Austin|TX|78702
907 W Mary St|Bouldin Creek|Austin|TX|78704
3317 Oak Lawn Ave|Oak Lawn|Dallas|TX|75219
415 Heights Blvd|Houston Heights|Houston|TX|77007
1284 Valencia St|Mission District|San Francisco|CA|94110
2550 Telegraph Ave|Southside|Berkeley|CA|94704
6120 Hollywood Blvd|Hollywood|Los Angeles|CA|90028
318 Ocean Park Blvd|Ocean Park|Santa Monica|CA|90405
4410 N Clark St|Uptown|Chicago|IL|60640
1750 W Division St|Wicker Park|Chicago|IL|60622
233 Bedford Ave|Williamsburg|/Brooklyn|NY|11211
88 Greenwich Ave|West Village|/Manhattan|NY|10011
37-14 30th Ave|Astoria|/Queens|NY|11103
512 Peachtree St NE|Midtown|Atlanta|GA|30308
1903 Pike Pl|Pike Place Market|Seattle|WA|98101
5221 Ballard Ave NW|Ballard|Seattle|WA|98107
2735 SE Division St|Richmond|Portland|OR|97202
1620 Platte St|Lower Highland|Denver|CO|80202
704 N 3rd St|Northern Liberties|Philadelphia|PA|19123
61 Charles St|Beacon Hill|Boston|MA|02114
2901 Magazine St|Garden District|New Orleans|LA|70115
145 NW 26th St|Wynwood|Miami|FL|33127
1108 Main St||Kansas City|MO|64105
220 Main St||Bozeman|MT|59715
31 Old Mill Rd||Stowe|VT|`;

const places = addresses
  .trim()
  .split('\n')
  .map((line, index) => {
    const [street = '', area, city = '', state = '', zipCode] = line.split('|');
    return { id: `place-${index + 1}`, street, area, city, state, zipCode };
  });

const component = (type: string, name?: string): Part[] =>
  name ? [{ types: [type, 'political'], name, shortName: name }] : [];

/** Finds addresses in which each typed word is the start of a word. */
export function suggest(input: string, country: string) {
  const typed = input
    .toLowerCase()
    .split(/[\s,]+/)
    .filter(Boolean);
  if (!typed.length || country !== 'US') return [];
  return places
    .map(({ id, street, city, state, zipCode }) => ({
      id,
      title: street,
      subtitle: `${city.replace('/', '')}, ${state} ${zipCode}`.trim(),
    }))
    .filter(({ title, subtitle }) => {
      const words = `${title} ${subtitle}`.toLowerCase().split(/[\s,]+/);
      return typed.every((start) => words.some((word) => word.startsWith(start)));
    })
    .slice(0, 5);
}

export function find(id: string) {
  const place = places.find((one) => one.id === id);
  if (!place) return undefined;
  const { street, area, city, state, zipCode } = place;
  return {
    name: street,
    addressComponents: [
      ...component('neighborhood', area),
      ...component(city.startsWith('/') ? 'sublocality_level_1' : 'locality', city.replace('/', '')),
      ...component('administrative_area_level_1', state),
      ...component('country', 'US'),
      ...component('postal_code', zipCode),
    ],
  };
}
