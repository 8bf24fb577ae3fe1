/*
 * Draws sample rows for the short list components, grouped in one `Specimen` per component or per
 * variant of `FeatureListItem`. Sample data is written straight into the props and flows only
 * downwards, and the rows that need a tap handler share one that does nothing. The two exceptions
 * are `Settings` and `Ticks`, which hold the state of a switch and a checkbox so that these react
 * to taps. Nothing is loaded or saved, so both return to their starting value when the gallery is
 * mounted again.
 */
import { useState } from 'react';
import { Specimen } from '../gallery/Specimen';
import { Icon } from '../icons/Icon';
import { StatusLabel } from '../status/StatusLabel';
import { StatusType } from '../status/StatusType';
import { Stack } from '../ui/Stack';
import { Switch } from '../ui/Switch';
import { Text } from '../ui/Text';
import { Checkbox } from '../ui/Tick';
import { CreditAlertInfoItem } from './CreditAlertInfoItem';
import { ExploreItem } from './ExploreItem';
import { FeatureListItem } from './FeatureListItem';
import { ListHeading } from './ListHeading';
import { PaymentModeListItem } from './PaymentModeListItem';
import { SelectRowHeader } from './SelectRowHeader';
import { SettingsItem } from './SettingsItem';
import { TickRow } from './TickRow';

/**
 * Does nothing, but has to be passed: `Row` in `rowParts.tsx` renders a `Press` only when it gets
 * an `onPress`, and a plain `Stack` otherwise. Without it a sample meant to be tappable would no
 * longer show its tappable form.
 */
const press = () => undefined;
/**
 * 67 characters, used where text has to run out of room. `Words` in `rowParts.tsx` gives a title
 * one line, or two with `allowTitleWrap`, and both cases appear below with this text. Joined to
 * itself with a full stop and a space it makes 136 characters, which serve as a subtitle and, with
 * a last full stop, as the moving text. A much shorter sentence would leave these limits untested.
 */
const long = 'Transfers between your accounts, your cards and the people you know';

/**
 * Shows the two usual ends of a settings row, a chevron and a switch, both passed as `children`.
 * The state lives here and not in `ListGallery`, so flipping the switch renders these two rows
 * again and not the whole gallery. Only the first row has `withBorder`, because the line is drawn
 * below a row and here separates the two.
 */
function Settings() {
  // The switch is controlled: it gets `isOn` as its value and hands the next value to `setIsOn`.
  // Starting with `true` shows the switched-on look first.
  const [isOn, setIsOn] = useState(true);
  return (
    <>
      <SettingsItem icon="icons/profile" title="Personal details" subtitle="Name, address, phone" withBorder>
        <Icon name="chevRight" size={20} color="grey40" />
      </SettingsItem>
      <SettingsItem icon="icons/faceid" title="Unlock with your face">
        <Switch label="Unlock with your face" value={isOn} onChange={setIsOn} />
      </SettingsItem>
    </>
  );
}

/**
 * The row and its checkbox change the same state by different ways: a tap on the row inverts the
 * current value, while the checkbox passes its own new value to `setIsTicked`. Both must stay
 * connected, since `TickRow` is hidden from screen readers and the checkbox is what they can
 * operate. That is also why the checkbox keeps the label "Rent" although `hideLabel` is set and
 * the visible word is a separate `Text`.
 */
function Ticks() {
  // Starts ticked, so the first tap on the row computes `!true` and unticks it.
  const [isTicked, setIsTicked] = useState(true);
  // `lastItem` turns the style of `TickRow` into `false`, so this single row has no line below it.
  // `py` isn't handled by `TickRow` itself, but passed on to `Press` with the other props.
  return (
    <TickRow py="s2" lastItem onPress={() => setIsTicked(!isTicked)}>
      <Checkbox hideLabel label="Rent" checked={isTicked} onChange={setIsTicked} />
      <Text>Rent</Text>
    </TickRow>
  );
}

/**
 * Holds no state, so its rows change only through the props written here. Within a specimen, the
 * last `FeatureListItem` of the group carries `lastItem`; when a row is added at the end, move the
 * prop to it. Several rows combine props on purpose: "Shown, but not to be opened" has both
 * `onPress` and `noOnPress`, for which `Action` in `rowParts.tsx` keeps the amount and draws an
 * empty box of 20 instead of the chevron.
 */
export default function ListGallery() {
  // Each row under "second lines" gives one kind of second line, because `secondLineOf` picks a
  // single kind when several are given. The progress samples are 64 and 100, a partly filled and a
  // full one.
  return (
    <>
      <Specimen name="FeatureListItem, opening something">
        <FeatureListItem
          title="Link a bank account"
          subtitle="It takes about a minute"
          customIcon={<Icon name="plus" size={22} />}
          backgroundColor="kivoGreenLight"
          onPress={press}
        />
        <FeatureListItem
          title={long}
          subtitle={`${long}. ${long}`}
          backgroundColor="grey70"
          onPress={press}
        />
        <FeatureListItem title="Only a title" hideIcon onPress={press} />
        <FeatureListItem
          title="Not available yet"
          subtitle="Verify your identity first"
          backgroundColor="grey70"
          onPress={press}
          disabled
          lastItem
        />
      </Specimen>
      <Specimen name="PaymentModeListItem">
        <PaymentModeListItem
          title="Kivo balance"
          subtitle="$148.20 available"
          subtitle2="What you add by card can be sent, but not withdrawn to an account or another card."
          iconUri="icons/card"
          backgroundColor="grey70"
          suffixComponent={<Text preset="h3">$20</Text>}
        />
        <PaymentModeListItem
          title="Total amount to be sent :"
          iconUri="icons/refundAmountIcon.png"
          iconSize={40}
          lastItem
          suffixComponent={<Text preset="h1">$148.20</Text>}
        />
      </Specimen>
      <Specimen name="SelectRowHeader">
        <SelectRowHeader title="Income" />
        <SelectRowHeader title="Mar 5 2026" compact />
      </Specimen>
      <Specimen name="FeatureListItem, with an amount or a word">
        <FeatureListItem
          title="Paycheck"
          subtitle="Mar 4"
          backgroundColor="kivoGreenLight"
          actionLabel="$1,250.00"
          onPress={press}
        />
        <FeatureListItem
          title="Rent"
          subtitle="Due in 3 days"
          backgroundColor="yellow70"
          actionLabel="$980.00"
          smallActionLabel
          actionSuffixComponent={
            <Text preset="xsmall" color="secondary">
              monthly
            </Text>
          }
          onPress={press}
        />
        <FeatureListItem title="Checking" subtitle="•••• 4021" backgroundColor="blue70">
          <StatusLabel status={StatusType.SUCCESS} label="Verified" outline />
        </FeatureListItem>
        <FeatureListItem
          title="Loading"
          subtitle="The balance is on its way"
          isLoading
          actionLabel="$0.00"
          onPress={press}
          lastItem
        />
      </Specimen>
      <Specimen name="FeatureListItem, with a button">
        <FeatureListItem
          title="Savings"
          subtitle="Not linked"
          backgroundColor="violet70"
          actionLabel="Link"
          actionLabelAsButton
          onPress={press}
        />
        <FeatureListItem
          title="Card ending in 9930"
          subtitle="Expires soon"
          backgroundColor="orange70"
          actionLabel="Replace"
          actionLabelAsButton
          onPress={press}
          disabled
          lastItem
        />
      </Specimen>
      <Specimen name="FeatureListItem, second lines">
        <FeatureListItem
          title="Groceries"
          progress={64}
          tintColor="kivoGreenDark"
          backgroundColor="green70"
        />
        <FeatureListItem
          title="Eating out"
          progress={100}
          tintColor="kivoRedDark"
          showWarningInProgress
          backgroundColor="red70"
        />
        <FeatureListItem
          title="Cash advance"
          htmlSubTitle="Up to <b>$250</b>, no interest"
          backgroundColor="grey70"
        />
        <FeatureListItem title="News" marqueText={`${long}. ${long}.`} backgroundColor="grey70" />
        <FeatureListItem
          title="Everything below"
          subtitle="The rest stands in a row of its own"
          backgroundColor="grey70"
          isChildrenInNewRow
          lastItem
        >
          <Stack mt="s2">
            <StatusLabel status={StatusType.WARNING} label="Pending" outline />
          </Stack>
        </FeatureListItem>
      </Specimen>
      <Specimen name="FeatureListItem, logos and small things">
        <FeatureListItem
          title="Corner Market"
          titleSuffixComponent={
            <Text preset="small" color="secondary" ml="s2">
              2 ×
            </Text>
          }
          subtitle="Groceries"
          subtitle2="Mar 4, 9:12 AM"
          xSmallSubtitle
          iconUri="icons/merchants/none"
          fallbackIconUri="icons/merchants/default"
          iconSize={48}
          suffixComponent={<Text preset="h4 medium">-$12.40</Text>}
        />
        <FeatureListItem
          title={long}
          allowTitleWrap
          subtitle="Safe and encrypted"
          isSubtitleWithIcon
          subtitleIcon="icons/data_protected"
          iconUri="icons/profile"
          noLeftPadding
          onPress={press}
          actionIcon={<Icon name="edit" size={20} />}
        />
        <FeatureListItem
          title="Speed"
          titleSuffixComponent={<Text preset="h4 medium">82</Text>}
          subtitle="Well within the limits"
          fromZendrive
          maxContentWidth="100%"
          backgroundColor="green70"
        />
        <FeatureListItem
          title="Shown, but not to be opened"
          hideIcon
          actionLabel="$4.00"
          onPress={press}
          noOnPress
          lastItem
        />
      </Specimen>
      <Specimen name="CreditAlertInfoItem">
        <CreditAlertInfoItem title="Account type" value="Credit card" />
        <CreditAlertInfoItem
          title="Reported by"
          value="First Community Bank of the Western Plains"
          lastItem
        />
      </Specimen>
      <Specimen name="ListHeading">
        <ListHeading title="Gift Cards" buttonLabel="View all" buttonOnPress={press} />
        <ListHeading title="Recent Transactions" />
      </Specimen>
      <Specimen name="TickRow">
        <Ticks />
      </Specimen>
      <Specimen name="SettingsItem">
        <Settings />
      </Specimen>
      <Specimen name="ExploreItem">
        <Stack width="50%">
          <ExploreItem
            title="Documents"
            description="What to keep handy"
            imageUri="icons/taxDocuments"
            bgColor="#FFF0E9"
            onPress={press}
          />
        </Stack>
      </Specimen>
    </>
  );
}
