import { pictureAddress } from '../../image/pictureAddress';

export interface SlideFeature {
  id: string;
  icon: string;
  title: string;
  description: string;
}

export interface CarouselSlide {
  /** Unique within its list. */
  id: string;
  title: string;
  subTitle: string;
  image: string;
  /** A word after the title, with `superText` raised beside it. */
  superTitleWord?: string;
  superText?: string;
  /** Rows that speak in place of the subtitle. */
  featureList?: SlideFeature[];
}

/** A slide with its picture's path under the image CDN. */
export const slide = (id: string, title: string, picture: string, subTitle: string): CarouselSlide => ({
  id,
  title,
  subTitle,
  image: pictureAddress(picture),
});
