import type { ComponentProps } from 'react';
import { screenHeight } from '../../platform/screen';
import { Specimen } from '../gallery/Specimen';
import { CarouselKivo } from './CarouselKivo';
import { brellaCarousel, cheatSheetCarousel } from './slides/cashAdvance';
import { linkBankCarousel } from './slides/linkBankCarousel';
import { onboardingCarousel } from './slides/onboardingCarousel';

const stay = () => undefined;
const height = Math.min(screenHeight, 932);

const shown: [name: string, props: Omit<ComponentProps<typeof CarouselKivo>, 'onReachLastHandler'>][] = [
  ['landing page', { data: onboardingCarousel, authScreen: true, hideBackAndShowIcons: true }],
  ['cash advance', { data: brellaCarousel, brellaScreen: true }],
  ['smaller pictures', { data: cheatSheetCarousel, imageScaleFactor: 0.65 }],
  ['one slide with features', { data: linkBankCarousel, noBottomButton: true }],
];

export default function CarouselGallery() {
  return shown.map(([name, props]) => (
    <Specimen key={name} name={`CarouselKivo, ${name}`} wide height={height}>
      <CarouselKivo {...props} onReachLastHandler={stay} />
    </Specimen>
  ));
}
