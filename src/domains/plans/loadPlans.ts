import { requestMetaInfo } from '../../services/requestMetaInfo';
import { stores } from '../../stores/stores';

/** Loads the plans with their current prices. Without a response the stored plans stay. */
export async function loadPlans(): Promise<boolean> {
  const info = (await requestMetaInfo())?.data;
  if (info?.fetchedAt) stores.meta.set(info);
  return !!info?.subscriptionPlans?.length;
}
