import { useEffect, useRef } from 'react';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateRatingReviewsCountMutation } from '../../operations/advance';
import { requestStoreReview } from '../../platform/storeReview';
import { RenderIcon } from '../image/RenderIcon';
import { CustomBottomSheet, type SheetHandle } from '../sheet/CustomBottomSheet';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

const OPEN_DELAY_MS = 1000;

/** Opens by itself, a moment after its screen. "Good" asks for a review in the app store. */
export function GatherFeedbackBottomSheet() {
  const sheet = useRef<SheetHandle>(null);
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  useEffect(() => {
    later(() => sheet.current?.present(), OPEN_DELAY_MS);
  }, [later]);

  const close = () => sheet.current?.dismiss();
  async function like() {
    try {
      await requestStoreReview();
    } catch {
      // The review couldn't be requested. The sheet stays open, so that the user can still choose.
      return;
    }
    void fetch(updateRatingReviewsCountMutation);
    close();
  }
  const thumbs = [
    { label: 'Not good', icon: 'icons/Dislike_ueug3b.png', onPress: close },
    { label: 'Good', icon: 'icons/Like_h26taw.png', onPress: like },
  ];

  return (
    <CustomBottomSheet bottomSheetModalRef={sheet} snapPoints={['45%']} label="Rate your experience">
      <Stack fill center gap="s2">
        <Text preset="headingLarge" role="heading">
          Congratulations
        </Text>
        <Text>{'Your funds are on the way. '}</Text>
        <Text color="secondary">Please rate your experience</Text>
        <Stack row gap="s8" mt="s6">
          {thumbs.map(({ label, icon, onPress }) => (
            <Press
              key={label}
              label={label}
              onPress={onPress}
              size={64}
              center
              radius="br100"
              background="grey70"
            >
              <RenderIcon url={icon} size={30} />
            </Press>
          ))}
        </Stack>
      </Stack>
    </CustomBottomSheet>
  );
}
