import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { Box } from './Box';
import {
  BankAccountItemDimmer,
  Dimmer,
  FeatureListItemDimmer,
  GiftCardDetailDimmer,
  GiftCardDimmer,
  SettingItemDimmer,
  SettingsDimmer,
} from './dimmers';

export default function SkeletonGallery() {
  return (
    <>
      <Specimen name="Box, in a row">
        <Stack row>
          <Box height={24} hasNext />
          <Box height={24} hasNext />
          <Box height={24} />
        </Stack>
      </Specimen>
      <Specimen name="SettingItemDimmer">
        <SettingItemDimmer />
      </Specimen>
      <Specimen name="FeatureListItemDimmer">
        <FeatureListItemDimmer />
      </Specimen>
      <Specimen name="BankAccountItemDimmer">
        <BankAccountItemDimmer />
      </Specimen>
      <Specimen name="SettingsDimmer" wide>
        <SettingsDimmer />
      </Specimen>
      <Specimen name="GiftCardDetailDimmer" wide>
        <GiftCardDetailDimmer />
      </Specimen>
      <Specimen name="GiftCardDimmer" wide>
        <GiftCardDimmer />
      </Specimen>
      <Specimen name="Dimmer" wide>
        <Dimmer />
      </Specimen>
    </>
  );
}
