import { type ComponentProps, useState } from 'react';
import { screenHeight } from '../../platform/screen';
import { Specimen } from '../gallery/Specimen';
import { Chip } from '../ui/Chip';
import { Stack } from '../ui/Stack';
import { CarouselKivo } from './CarouselKivo';
import { budgetCarouselList, pfmCarousel } from './slides/budget';
import { brellaCarousel, cheatSheetCarousel } from './slides/cashAdvance';
import { monitorCashCarousel, protectDataCarousel } from './slides/credit';
import { explainerCarousel, feedGetStarted } from './slides/feed';
import { linkBankCarousel } from './slides/linkBankCarousel';
import { onboardingCarousel } from './slides/onboardingCarousel';
import { cashBackCarousel, cashBoostCarousel } from './slides/rewards';
import { taxDataCarousel } from './slides/taxDataCarousel';
import { zenDriveCarousel } from './slides/zenDriveCarousel';

const noAction = () => undefined;
const height = Math.min(screenHeight, 932);

/** All carousels, with the options that their screens use. */
const intros: Record<string, Omit<ComponentProps<typeof CarouselKivo>, 'onReachLastHandler'>> = {
  Landing: { data: onboardingCarousel, authScreen: true, hideBackAndShowIcons: true },
  'Bank link': { data: linkBankCarousel, noBottomButton: true },
  Advance: { data: brellaCarousel, brellaScreen: true },
  'Cheat sheet': { data: cheatSheetCarousel },
  Budget: { data: budgetCarouselList, imageScaleFactor: 0.65 },
  'Money manager': { data: pfmCarousel, pfmScreen: true },
  Feed: { data: explainerCarousel, linkBankCarousel: true, hideBackAndShowIcons: true },
  'Feed start': { data: feedGetStarted },
  Credit: { data: monitorCashCarousel, creditMonitorScreen: true },
  Identity: { data: protectDataCarousel, idpScreen: true },
  Driving: { data: zenDriveCarousel },
  Boost: { data: cashBoostCarousel, cashBoostScreen: true },
  Cashback: { data: cashBackCarousel },
  Taxes: { data: taxDataCarousel },
};

export default function CarouselGallery() {
  const [shown, setShown] = useState(['Landing', 'Bank link', 'Advance']);
  const toggle = (name: string) =>
    setShown(shown.includes(name) ? shown.filter((each) => each !== name) : [name, ...shown]);
  return (
    <>
      <Stack row wrap gap="s2" px="s4" mb="s4">
        {Object.keys(intros).map((name) => (
          <Chip key={name} label={name} selected={shown.includes(name)} onPress={() => toggle(name)} />
        ))}
      </Stack>
      {shown.map((name) => (
        <Specimen key={name} name={`CarouselKivo, ${name}`} wide height={height}>
          <CarouselKivo {...intros[name]!} onReachLastHandler={noAction} />
        </Specimen>
      ))}
    </>
  );
}
