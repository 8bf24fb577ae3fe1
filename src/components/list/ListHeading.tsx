/*
 * Shows a heading above a thin line, with an optional small button at the other end.
 */
import { CustomButton } from '../button/CustomButton';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface ListHeadingProps {
  title: string;
  /**
   * Decides alone whether there is a button: `buttonOnPress` without a label shows nothing.
   */
  buttonLabel?: string;
  buttonOnPress?: () => unknown;
}

/**
 * The title may shrink, so a long one leaves room for the button.
 */
export const ListHeading = ({ title, buttonLabel, buttonOnPress }: ListHeadingProps) => (
  <Stack
    row
    align="center"
    justify="between"
    gap="s2"
    py="s2"
    style={{ borderBottomWidth: 1, borderBottomColor: '#DCDCDC', minHeight: 52 }}
  >
    <Text preset="h4" role="heading" shrink>
      {title}
    </Text>
    {!!buttonLabel && (
      <CustomButton
        size="small"
        height={36}
        label={buttonLabel}
        backgroundColor="grey70"
        color="primary"
        onPress={buttonOnPress}
      />
    )}
  </Stack>
);
