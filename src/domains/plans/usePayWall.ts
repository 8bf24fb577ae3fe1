import { useEffect, useRef } from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { useLater } from '../../hooks/useLater';
import type { PayWallBottomSheetsProps, PaywallBottomSheetType } from './PayWallBottomSheets';
import { isTrialOver, type TrialFeature } from './payWallRule';
import { useFreeTrial } from './useFreeTrial';

const features: Record<PaywallBottomSheetType, TrialFeature> = {
  PFM: 'pfm',
  CreditMonitoring: 'creditMonitoring',
  Feed: 'feed',
  IDP: 'idp',
};

/** Lets the user see the feature before the sheet covers it. */
const OPENS_MS = 5000;

/**
 * The free trial of a premium feature, and its sheets, which open by themselves. The feature's first screen renders
 * them:
 *
 *     const { payWall, noOfUserInstitutions } = usePayWall('PFM');
 *     …
 *     <PayWallBottomSheets {...payWall} />
 *
 * If opening the screen doesn't count as using the feature yet, `isUsed` is false until the user starts.
 */
export function usePayWall(type: PaywallBottomSheetType, isUsed = true) {
  const trial = useFreeTrial(features[type]);
  const question = useRef<SheetHandle>(null);
  const upgrade = useRef<SheetHandle>(null);
  const { later } = useLater();
  const { freeTrialNonFormattedEndDate: end, freeTrialEndDate } = trial;

  useEffect(() => {
    if (end && isUsed) later(() => (isTrialOver(end) ? upgrade : question).current?.present(), OPENS_MS);
  }, [end, isUsed]);

  const payWall: PayWallBottomSheetsProps = {
    paywallBottomSheetsRef: question,
    paywallUpgradeBottomSheetsRef: upgrade,
    type,
    freeTrialEndDate,
  };
  return { ...trial, payWall };
}
