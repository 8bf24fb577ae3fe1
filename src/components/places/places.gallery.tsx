import { useState } from 'react';
import { CustomButton } from '../button/CustomButton';
import { Specimen } from '../gallery/Specimen';
import { Text } from '../ui/Text';
import { initGooglePlaces } from './initGooglePlaces';

export default function PlacesGallery() {
  const [picked, setPicked] = useState('');
  return (
    <Specimen name="initGooglePlaces">
      <CustomButton
        label="Find an address"
        onPress={async () => {
          const answer = await initGooglePlaces();
          setPicked(
            answer.success
              ? `${answer.address1}, ${answer.city}, ${answer.state} ${answer.zipCode}`
              : answer.errorMessage,
          );
        }}
      />
      {!!picked && <Text mt="s4">{picked}</Text>}
    </Specimen>
  );
}
