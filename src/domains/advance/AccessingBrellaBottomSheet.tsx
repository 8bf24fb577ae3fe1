import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { inDollars } from '../../utils/money';

interface AccessingBrellaBottomSheetProps {
  type?: 'withdraw' | 'send' | (string & {});
  /** What the user will owe, as text. `debtOf` and `debtAfterSpending` calculate it. */
  amount: string;
  onButtonPress?: () => unknown;
  isButtonLoading?: boolean;
}

type Item = readonly [picture: string, title: string, text: string];

const withdrawing = (unlocked: number, amount: string): readonly Item[] => [
  [
    'Group_39924_withdrawal_3.png',
    'What is Brella™?',
    `Brella is your financial safety net, allowing you to proactively save for a rainy day. You've set aside funds of ${inDollars(unlocked)} as  your safety cushion within Kivo. Brella feature lets you access these funds in advance on a rainy day.`,
  ],
  [
    'Group_39569_withdrawal_1.png',
    'How does it work?',
    `During emergencies, Brella allows withdrawals up to ${inDollars(unlocked)}. As funds replenish your linked account, the withdrawn amount of ${inDollars(amount)} is automatically used to refill Brella™ balance for a future rainy day.`,
  ],
  [
    'Group_39570_withdrawal_2.png',
    'Important Details',
    'This is not a loan. No interest is charged. No due dates & No credit checks.',
  ],
];

const using = (amount: string): readonly Item[] => [
  [
    'Group_39564.png',
    'How to use Brella™?',
    'Putting money aside for unexpected expenses is important. If you encounter an unexpected expense before you have enough money saved up, you can use Brella™ to cover the emergency.',
  ],
  [
    'Group_39569.png',
    'No due dates',
    `As and when money flows into your linked bank account, funds equivalent to ${inDollars(amount)} will be automatically pulled to replenish your Brella™ balance`,
  ],
  [
    'Group_39570.png',
    'No interest, no credit checks',
    'Once your Brella balance is replenished, you can withdraw funds again for any financial emergencies. No interest, No credit checks.',
  ],
];

const readUnlocked = () => stores.user.detail?.unlockedLoanAmount ?? 0;

/** Explains the cash advance before the user takes it. Used on a screen and in a sheet. */
export function AccessingBrellaBottomSheet({
  type,
  amount,
  onButtonPress,
  isButtonLoading,
}: AccessingBrellaBottomSheetProps) {
  const unlocked = useObserved(readUnlocked);
  const items = type === 'withdraw' ? withdrawing(unlocked, amount) : using(amount);
  return (
    <Stack fill>
      <ScrollView tabIndex={0} showsVerticalScrollIndicator={false}>
        <Container>
          <Text preset="headingLarge" role="heading" mt="s4" mb="s6">
            {type === 'send'
              ? 'Important information while sending money'
              : 'Important information about accessing Brella™'}
          </Text>
          {items.map(([picture, title, text]) => (
            <Stack key={title} row mb="s6">
              <Stack width="22%">
                <CustomImage
                  source={pictureAddress(`kivo-app/images/${picture}`)}
                  style={{ width: 50, height: 50 }}
                />
              </Stack>
              <Stack fill>
                <Text preset="h4">{title}</Text>
                <Text preset="small" color="secondary" mt="s1">
                  {text}
                </Text>
              </Stack>
            </Stack>
          ))}
        </Container>
      </ScrollView>
      <StickyFooter noBorder>
        <CustomButton
          label="Agree  &  Continue"
          outlineColor="grey40"
          loading={isButtonLoading}
          onPress={onButtonPress}
        />
      </StickyFooter>
    </Stack>
  );
}
