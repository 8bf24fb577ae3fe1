import { pictureAddress } from '../../image/pictureAddress';

export interface SlideFeature {
  id: string;
  icon: string;
  title: string;
  description: string;
}

export interface CarouselSlide {
  /** Unique within its carousel. */
  id: string;
  title: string;
  subTitle: string;
  image: string;
  /** Shown after the title, followed by `superText` as a superscript. */
  superTitleWord?: string;
  superText?: string;
  /** Shown instead of the subtitle. */
  featureList?: SlideFeature[];
}

/** `picture` is a path on the image CDN. */
export const slide = (id: string, title: string, picture: string, subTitle: string): CarouselSlide => ({
  id,
  title,
  subTitle,
  image: pictureAddress(picture),
});
