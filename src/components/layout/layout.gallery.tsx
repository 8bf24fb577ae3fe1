import { CustomButton } from '../button/CustomButton';
import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { BackButton } from './BackButton';
import { Divider } from './Divider';
import { PageHeading } from './PageHeading';
import { StickyFooter } from './StickyFooter';

const title = 'Where should your money go?';
const subTitle = 'Transfers to a bank account take one to three business days.';

export default function LayoutGallery() {
  return (
    <>
      <Specimen name="PageHeading" wide background="kivoGreenLight">
        <PageHeading title={title} subTitle={subTitle} />
      </Specimen>
      <Specimen name="PageHeading, bold end" wide>
        <PageHeading title="Enter the code" subTitle="We sent it to " subTitleBoldText="ana@example.com" />
      </Specimen>
      <Specimen name="PageHeading, compact and small" wide>
        <PageHeading title={title} subTitle={subTitle} compact subtitleSmall />
      </Specimen>
      <Specimen name="PageHeading, reversed" wide>
        <PageHeading title="You can withdraw up to" subTitle="$250.00" reverseTitleOrder />
      </Specimen>
      <Specimen name="Divider, thin and thick">
        <Text>Above</Text>
        <Divider />
        <Text>Between</Text>
        <Divider height={8} />
        <Text>Below</Text>
      </Specimen>
      <Specimen name="BackButton">
        <Stack row height={48} align="center">
          <BackButton />
          <BackButton icon="close" />
          <BackButton isKivoCarousel />
        </Stack>
      </Specimen>
      <Specimen name="StickyFooter" wide height={200}>
        <Text mx="s4">Content ends above the footer.</Text>
        <StickyFooter>
          <CustomButton label="Continue" />
        </StickyFooter>
      </Specimen>
    </>
  );
}
