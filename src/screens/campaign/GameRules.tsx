import { Accordion } from '../../components/accordion/Accordion';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { clicked } from '../../telemetry/events';

const gameRules = [
  'Send money to different people within a day, and each of them can earn you a sticker.',
  'A payment to a Kivo member earns its sticker at once.',
  'Stickers are picked at random among the five.',
  'You get only one sticker a day for payments to the same Kivo member.',
  'A payment to somebody who isn’t a Kivo member yet earns its sticker when they claim the money.',
  'The offer runs from October 30, 12:00 AM PT, to November 6, 11:59 PM PT.',
  'A payment has to be at least $5.',
  'Collect all five stickers by the end date to earn up to $30, paid as a scratch card.',
  'Rewards are added to your Kivo wallet.',
  'Only payments to other people count.',
  'You can earn stickers with at most 5 payments a day, and at most 5 stickers a day.',
  'The reward is paid only once, however many stickers you collect.',
  'The reward is between $5 and $30. An algorithm sets it in real time.',
  'The terms and conditions of the campaign apply.',
  'You need the latest version of the Kivo app.',
  'A scratch card that isn’t scratched expires after 30 days.',
  'Kivo may verify who is eligible, and may disqualify users and withdraw rewards in case of misuse or fraud.',
  'The offer is limited in time and may change without notice.',
  'Questions? Reach us through the help section of the app.',
];

export const GameRules = () => (
  <Accordion
    title="Game Rules"
    initialExpanded={false}
    noMarginTop
    onPress={() => clicked('(KA) Expanded game rules on All stickers screen')}
  >
    <Stack gap="s2" pt="s3">
      {gameRules.map((rule) => (
        <Stack key={rule} row>
          <Text preset="small" color="secondary" aria-hidden style={{ fontSize: 6, flexShrink: 0 }}>
            {'⬤  '}
          </Text>
          <Text preset="small" color="secondary" shrink>
            {rule}
          </Text>
        </Stack>
      ))}
    </Stack>
  </Accordion>
);
