/*
 * Maps the name of each component family to a function that loads its gallery page. A page's
 * module is requested when its function is called, not when this map is imported.
 */
import type { ComponentType } from 'react';

/**
 * The promise has the shape that React's `lazy` expects, so each gallery file must have its
 * component as the default export.
 */
type Family = () => Promise<{ default: ComponentType }>;

/** Each family of shared components shows itself in a file beside its code, one `Specimen` a state. */
export const families: Record<string, Family> = {
  // Paths are written out because a bundler has to find them at build time; one put together from
  // the key couldn't be resolved reliably.
  text: () => import('../ui/text.gallery'),
  colors: () => import('../ui/colors.gallery'),
  icons: () => import('../icons/icons.gallery'),
  fields: () => import('../ui/fields.gallery'),
  secure: () => import('../secure/secure.gallery'),
  controls: () => import('../ui/controls.gallery'),
  button: () => import('../button/button.gallery'),
  layout: () => import('../layout/layout.gallery'),
  screens: () => import('../layout/screens.gallery'),
  skeleton: () => import('../skeleton/skeleton.gallery'),
  status: () => import('../status/status.gallery'),
  list: () => import('../list/list.gallery'),
  longList: () => import('../list/longList.gallery'),
  accordion: () => import('../accordion/accordion.gallery'),
  carousel: () => import('../carousel/carousel.gallery'),
  sheet: () => import('../sheet/sheet.gallery'),
  places: () => import('../places/places.gallery'),
  toast: () => import('../toast/toast.gallery'),
  // A key needn't match its folder: this one loads from `otp`.
  codes: () => import('../otp/otp.gallery'),
  html: () => import('../html/html.gallery'),
  timeline: () => import('../timeline/timeline.gallery'),
  charts: () => import('../charts/charts.gallery'),
  image: () => import('../image/image.gallery'),
  result: () => import('../result/result.gallery'),
};
