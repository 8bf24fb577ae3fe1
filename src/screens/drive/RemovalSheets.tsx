/*
 * Builds the two confirmation sheets a user sees before removing a trip. `sheetFor` takes the
 * fixed texts and picture and returns a component, which receives its ref and handlers from the
 * owner. Cancelling is logged and closed here, whereas deleting is left wholly to the owner's
 * `onButtonPress`.
 */
import type { Ref } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { screenWidth } from '../../platform/screen';
import { clicked } from '../../telemetry/events';
import type { Removal } from './TripCard';

interface RemovalSheetProps {
  sheet: Ref<SheetHandle>;
  close: () => void;
  /**
   * Runs on "Delete". The sheet neither logs that press nor closes itself, so both are up to this
   * handler.
   */
  onButtonPress: () => void;
}

interface Question {
  removal: Removal;
  picture: string;
  /** The picture's width as a share of the screen's width. */
  widthShare: number;
  title: string;
  description: string;
}

/**
 * Must be called at module level, as below. Called during a render, it would create a new
 * component type each time, and React would unmount and rebuild the sheet.
 */
const sheetFor = ({ removal, picture, widthShare, title, description }: Question) =>
  function RemovalSheet({ sheet, close, onButtonPress }: RemovalSheetProps) {
    // The picture is square: a share of 0.45 gives 180 on a screen 400 wide, and 0.35 gives 140.
    const side = screenWidth * widthShare;
    return (
      <MessageSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(430, '50%')]}
        imageUrl={pictureAddress(`kivo-app/${picture}`)}
        imageSize={{ width: side, height: side }}
        title={title}
        description={description}
        isHorizontalActions
        linkLabel="Cancel"
        onLinkPress={() => {
          // `removal` is the same value that `TripCard` puts into its events, so the names of the
          // opening and cancelling events match.
          clicked(`(KA) Clicked 'Cancel' on ${removal} Screen`);
          close();
        }}
        buttonLabel="Delete"
        buttonHighlighted
        onButtonPress={onButtonPress}
      />
    );
  };

export const NotDriverBottomSheet = sheetFor({
  removal: 'Not The Driver',
  picture: 'images/not-driver.png',
  widthShare: 0.45,
  title: 'Not the driver?',
  description:
    'If you delete this trip, then the deleted trip will not be included in calculating your driving score',
});

export const DeleteTripBottomSheet = sheetFor({
  removal: 'Delete Trip',
  picture: 'images/not-location.png',
  widthShare: 0.35,
  title: 'Delete trip?',
  description:
    'You may delete the trip, if you were not traveling by the car. But then it will not be included in your driving score calculation',
});
