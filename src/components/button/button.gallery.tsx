import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { CustomActivityIndicator } from './CustomActivityIndicator';
import { CustomButton } from './CustomButton';
import { CustomLinkButton } from './CustomLinkButton';
import { RoundedButton } from './RoundedButton';
import { TextButton } from './TextButton';

const arrow = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="M5 19 19 5M8 5h11v11" fill="none" stroke="#000" stroke-width="2"/></svg>',
)}`;

export default function ButtonGallery() {
  return (
    <>
      <Specimen name="CustomButton">
        <CustomButton label="Continue" />
      </Specimen>
      <Specimen name="CustomButton, loading">
        <CustomButton label="Continue" loading />
      </Specimen>
      <Specimen name="CustomButton, disabled">
        <CustomButton label="Continue" disabled />
      </Specimen>
      <Specimen name="CustomButton, white" background="kivoGreenLight">
        <Stack gap="s3">
          <CustomButton label="Not now" backgroundColor="white" />
          <CustomButton label="Not now" backgroundColor="white" loading />
        </Stack>
      </Specimen>
      <Specimen name="CustomButton, outlined">
        <Stack gap="s3">
          <CustomButton label="Learn more" outline outlineColor="grey40" />
          <CustomButton label="Learn more" outline disabled />
        </Stack>
      </Specimen>
      <Specimen name="CustomButton, small, with icons">
        <Stack row gap="s3">
          <CustomButton
            label="Filter"
            size="small"
            height={40}
            outline
            outlineColor="grey50"
            iconSource="filter"
          />
          <CustomButton label="Next" size="small" height={40} iconSource="right" iconOnRight />
        </Stack>
      </Specimen>
      <Specimen name="CustomButton, a label that is too long">
        <CustomButton label="Link a checking account at another bank or credit union" />
      </Specimen>
      <Specimen name="TextButton">
        <TextButton label="Not now" />
      </Specimen>
      <Specimen name="CustomLinkButton">
        <Stack row gap="s3">
          <CustomLinkButton linkLabel="Replace" borderColor="grey50" isNewTextStyle />
          <CustomLinkButton linkLabel="Remove" linkLabelColor="red30" borderColor="red60" isNewTextStyle />
          <CustomLinkButton linkLabel="Verify" borderColor="grey50" />
          <CustomLinkButton linkLabel="Verify" borderColor="grey50" loading />
        </Stack>
      </Specimen>
      <Specimen name="RoundedButton, usual, without action, loading">
        <Stack row gap="s6">
          <RoundedButton icon={arrow} label="Send" backgroundColor="kivoGreenLight" />
          <RoundedButton icon={arrow} label="Set up" backgroundColor="violet70" disabled />
          <RoundedButton label="Add" loading />
        </Stack>
      </Specimen>
      <Specimen name="CustomActivityIndicator">
        <Stack row align="center">
          <CustomActivityIndicator />
          <Stack background="primary" radius="br30">
            <CustomActivityIndicator inverseColor />
          </Stack>
          <CustomActivityIndicator size={100} />
        </Stack>
      </Specimen>
    </>
  );
}
