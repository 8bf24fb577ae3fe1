import { useRef } from 'react';
import type { View } from 'react-native';
import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Timeline } from './Timeline';

const { states, lineTypes, pointTypes } = Timeline;

const Step = ({ title, text }: { title: string; text?: string }) => (
  <Stack py="s2" pl="s1">
    <Text preset="h4 medium">{title}</Text>
    {!!text && (
      <Text preset="small" color="secondary" mt="s1">
        {text}
      </Text>
    )}
  </Stack>
);

function Anchored() {
  const title = useRef<View>(null);
  return (
    <Timeline point={{ state: states.CURRENT, anchorRef: title }} bottomLine={{ state: states.NEXT }}>
      <Stack ref={title}>
        <Text preset="h4 medium">Look for two deposits</Text>
      </Stack>
      <Text preset="small" color="secondary" mt="s1">
        Each is less than a dollar. They reach your card within two days, and you tell us their amounts. The
        point stands beside the title, however long this text is.
      </Text>
    </Timeline>
  );
}

export default function TimelineGallery() {
  return (
    <>
      <Specimen name="Timeline, numbered steps">
        <Timeline point={{ label: 1, size: 32 }} bottomLine={{ type: lineTypes.DASHED }}>
          <Step title="Send money" text="Send more than $5 to somebody you know." />
        </Timeline>
        <Timeline
          point={{ label: 2, size: 32 }}
          topLine={{ type: lineTypes.DASHED }}
          bottomLine={{ type: lineTypes.DASHED }}
        >
          <Step title="Get a sticker" text="It comes with your payment and shows what you have won." />
        </Timeline>
        <Timeline point={{ label: 3, size: 32 }} topLine={{ type: lineTypes.DASHED }}>
          <Step title="Collect it" />
        </Timeline>
      </Specimen>
      <Specimen name="Timeline, states">
        <Timeline point={{ state: states.SUCCESS }} bottomLine={{ state: states.SUCCESS }}>
          <Step title="Card added" text="Mar 4, 9:12 AM" />
        </Timeline>
        <Timeline
          point={{ state: states.UNDER_REVIEW }}
          topLine={{ state: states.SUCCESS }}
          bottomLine={{ state: states.NEXT }}
        >
          <Step title="Under review" text="We look at it within a day." />
        </Timeline>
        <Timeline
          point={{ state: states.FAILED, type: pointTypes.BULLET }}
          topLine={{ state: states.NEXT }}
          bottomLine={{ state: states.NEXT }}
        >
          <Step title="Deposit refused" />
        </Timeline>
        <Timeline point={{ state: states.NEXT }} topLine={{ state: states.NEXT, entry: true }}>
          <Step title="Card verified" />
        </Timeline>
      </Specimen>
      <Specimen name="Timeline, points">
        <Timeline
          point={{ icon: 'icons/checkmark-green', iconSize: 24 }}
          topLine={{ state: states.DRIVE_SUCCESS, entry: true }}
          bottomLine={{ state: states.DRIVE_SUCCESS }}
        >
          <Step title="An icon alone" />
        </Timeline>
        <Timeline
          point={{ state: states.DRIVE_SUCCESS, type: pointTypes.OUTLINE }}
          topLine={{ state: states.DRIVE_SUCCESS }}
          bottomLine={{ state: states.CURRENT, type: lineTypes.DASHED }}
        >
          <Step title="A pale ring" />
        </Timeline>
        <Timeline
          point={{ state: states.CURRENT, type: pointTypes.HOLLOW }}
          topLine={{ state: states.CURRENT, type: lineTypes.DASHED }}
          bottomLine={{ state: states.ERROR }}
        >
          <Step title="A hollow one" />
        </Timeline>
        <Timeline
          point={{ color: 'accountsBlue', label: 12, size: 32 }}
          topLine={{ state: states.ERROR }}
          bottomLine={{ state: states.ERROR, entry: true }}
        >
          <Step title="A number in a colour of its own" />
        </Timeline>
        <Timeline
          point={{ state: states.ERROR, glyph: 'close', size: 20, iconSize: 16 }}
          topLine={{ state: states.ERROR }}
        >
          <Step title="A sign" />
        </Timeline>
      </Specimen>
      <Specimen name="Timeline, a transaction">
        <Timeline
          isTransactionDetail
          point={{ state: states.SUCCESS, type: pointTypes.OUTLINE }}
          bottomLine={{ state: states.SUCCESS }}
        >
          <Step title="Sent" text="Mar 4, 9:12 AM" />
        </Timeline>
        <Timeline
          isTransactionDetail
          point={{ state: states.NEXT, bg: 'grey70' }}
          topLine={{ state: states.NEXT }}
        >
          <Step title="Arrives" text="By Mar 6" />
        </Timeline>
      </Specimen>
      <Specimen name="Timeline, beside a title">
        <Anchored />
        <Timeline point={{ state: states.NEXT }} topLine={{ state: states.NEXT }}>
          <Step title="Enter the amounts" />
        </Timeline>
      </Specimen>
    </>
  );
}
