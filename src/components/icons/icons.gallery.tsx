import type { ReactNode } from 'react';
import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Icon, iconNames } from './Icon';
import * as drawings from './svgImages';

const Cell = ({ name, children }: { name: string; children: ReactNode }) => (
  <Stack width={76} align="center" gap="s2">
    <Stack height={32} center>
      {children}
    </Stack>
    <Text preset="xsmall" color="secondary" align="center">
      {name}
    </Text>
  </Stack>
);

const { InfoSvgImage, KivoLogoSvgImage, KivoIconSvgImage, RoundedTick, Plus, Minus, VerticalSeparatorSVG } =
  drawings;
const tabs = {
  HomeSolid: drawings.HomeSolidSvgImage,
  FeedSolid: drawings.FeedSolidSvgImage,
  HubSolid: drawings.HubSolidSvgImage,
  AccountSolid: drawings.AccountSolidSvgImage,
  HomeLine: drawings.HomeLineSvgImage,
  FeedLine: drawings.FeedLineSvgImage,
  HubLine: drawings.HubLineSvgImage,
  AccountLine: drawings.AccountLineSvgImage,
};

export default function IconsGallery() {
  return (
    <>
      <Specimen name="icon group">
        <Stack row wrap gap="s3">
          {iconNames.map((name) => (
            <Cell key={name} name={name}>
              <Icon name={name} />
            </Cell>
          ))}
        </Stack>
      </Specimen>
      <Specimen name="tab bar, in front and not">
        <Stack row wrap gap="s3">
          {Object.entries(tabs).map(([name, draw]) => (
            <Cell key={name} name={name}>
              {draw('primary', 28)}
            </Cell>
          ))}
        </Stack>
      </Specimen>
      <Specimen name="drawings">
        <Stack row wrap gap="s3">
          <Cell name="Back">{drawings.BackSolidSvgImage('primary', 24)}</Cell>
          <Cell name="Help">{drawings.HelpSvgImage('primary', 28)}</Cell>
          <Cell name="Info">
            <InfoSvgImage color="secondary" size={20} />
          </Cell>
          <Cell name="KivoLogo">
            <KivoLogoSvgImage size={32} />
          </Cell>
          <Cell name="KivoIcon">
            <KivoIconSvgImage />
          </Cell>
          <Cell name="RoundedTick">
            <RoundedTick color="#22C55E" size={24} />
          </Cell>
          <Cell name="Plus">
            <Plus />
          </Cell>
          <Cell name="Minus">
            <Minus />
          </Cell>
          <Cell name="Separator">
            <VerticalSeparatorSVG />
          </Cell>
        </Stack>
      </Specimen>
    </>
  );
}
