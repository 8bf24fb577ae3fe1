import type { ComponentType } from 'react';

type Family = () => Promise<{ default: ComponentType }>;

/** Each family of components has a file next to its code, with a `Specimen` for each state. */
export const families: Record<string, Family> = {
  text: () => import('../../components/ui/text.gallery'),
  colors: () => import('../../components/ui/colors.gallery'),
  icons: () => import('../../components/icons/icons.gallery'),
  fields: () => import('../../components/ui/fields.gallery'),
  secure: () => import('../../components/secure/secure.gallery'),
  controls: () => import('../../components/ui/controls.gallery'),
  tabs: () => import('../../components/tabs/tabs.gallery'),
  button: () => import('../../components/button/button.gallery'),
  layout: () => import('../../components/layout/layout.gallery'),
  screens: () => import('../../components/layout/screens.gallery'),
  skeleton: () => import('../../components/skeleton/skeleton.gallery'),
  status: () => import('../../components/status/status.gallery'),
  list: () => import('../../components/list/list.gallery'),
  longList: () => import('../../components/list/longList.gallery'),
  accordion: () => import('../../components/accordion/accordion.gallery'),
  carousel: () => import('../../components/carousel/carousel.gallery'),
  sheet: () => import('../../components/sheet/sheet.gallery'),
  places: () => import('../../components/places/places.gallery'),
  toast: () => import('../../components/toast/toast.gallery'),
  codes: () => import('../../components/otp/otp.gallery'),
  html: () => import('../../components/html/html.gallery'),
  timeline: () => import('../../components/timeline/timeline.gallery'),
  charts: () => import('../../components/charts/charts.gallery'),
  image: () => import('../../components/image/image.gallery'),
  result: () => import('../../components/result/result.gallery'),
  plans: () => import('../../screens/plans/plans.gallery'),
  intro: () => import('../../domains/user/intro.gallery'),
  paywall: () => import('../../domains/plans/paywall.gallery'),
  drive: () => import('../../domains/drive/drive.gallery'),
  dial: () => import('../../screens/drive/dial.gallery'),
};
