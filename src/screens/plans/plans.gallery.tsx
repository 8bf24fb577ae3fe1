import { Specimen } from '../../components/gallery/Specimen';
import { AllowPushNotificationAlert, BasicPlanAlert } from './SubscribeAlert';
import { ChoosePlanDimmer } from './SubscriptionPlanFeatures';

const nothing = () => undefined;

export default function PlansGallery() {
  return (
    <>
      <Specimen name="AllowPushNotificationAlert" wide height={560}>
        <AllowPushNotificationAlert allowNotification={nothing} continueWithoutSubscription={nothing} />
      </Specimen>
      <Specimen name="BasicPlanAlert" wide height={560}>
        <BasicPlanAlert onChoosePlusOrProPress={nothing} onNoIDontWantBrella={nothing} />
      </Specimen>
      <Specimen name="ChoosePlanDimmer" wide>
        <ChoosePlanDimmer />
      </Specimen>
    </>
  );
}
