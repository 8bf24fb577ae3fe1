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

/** First the feature, then the question how it is liked. */
const OPENS_MS = 5000;

/**
 * For the home of a premium feature: what `useFreeTrial` tells, and the sheets that then open by themselves. The page
 * draws them:
 *
 *     const { payWall, noOfUserInstitutions } = usePayWall('PFM');
 *     …
 *     <PayWallBottomSheets {...payWall} />
 *
 * Where opening the page isn't using the feature yet, `isUsed` says when that begins.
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
