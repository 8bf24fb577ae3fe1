import { type Place, places } from '../../platform/places';
import { showLayer } from '../sheet/SheetHost';
import { PlacePicker } from './PlacePicker';

interface PickedAddress {
  success: true;
  address1: string;
  address2: string;
  city: string;
  state: string;
  zipCode: string;
}

/** A field that gets its focus back when the picker closes must not open it again. */
const REST_MS = 500;

let isBusy = false;

function pickPlace(country: string): Promise<Place> {
  if (!places.isIncluded) throw new Error('The address search is not included in this build');
  if (isBusy) throw new Error('The address search is open already');
  isBusy = true;
  return new Promise<Place>((resolve, reject) => {
    const leave = () => reject(new Error('No address was chosen'));
    const close = showLayer(
      <PlacePicker
        country={country}
        onPick={(place) => {
          close();
          resolve(place);
        }}
        onCancel={() => {
          close();
          leave();
        }}
      />,
      leave,
    );
  }).finally(() => {
    setTimeout(() => {
      isBusy = false;
    }, REST_MS);
  });
}

/** A place's parts in the five fields of an address. Only the first type of a part counts. */
export function addressOf({ name, addressComponents }: Place): PickedAddress {
  const address = { success: true as const, address1: name, address2: '', city: '', state: '', zipCode: '' };
  for (const { types, name: part, shortName } of addressComponents) {
    if (types[0] === 'neighborhood') address.address2 += part;
    if (types[0] === 'sublocality_level_1' || types[0] === 'locality') address.city = part;
    if (types[0] === 'administrative_area_level_1') address.state += shortName;
    if (types[0] === 'postal_code') address.zipCode = part;
  }
  return address;
}

/** Lets the person look up a US address. Never fails: a closed picker is an answer too. */
export async function initGooglePlaces(): Promise<PickedAddress | { success: false; errorMessage: string }> {
  try {
    return addressOf(await pickPlace('US'));
  } catch (error) {
    return { success: false, errorMessage: error instanceof Error ? error.message : String(error) };
  }
}
