/*
 * Arranges the same parts as `FeatureListItem` in another way. `Leading` stays at the top of the
 * row, and the second subtitle stands below the words, the children and the action, with up to
 * three lines. `memo` compares properties shallowly, so children or handlers created anew by the
 * parent render the row again.
 */
import { memo } from 'react';
import { colorValue } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Action, Leading, Row, type RowProps, Words } from './rowParts';

/**
 * These options are left out of the type only, so that passing one of them directly is a type
 * error.
 */
type PaymentModeListItemProps = Omit<
  RowProps,
  'isSubtitleWithIcon' | 'subtitleIcon' | 'titleSubtitleWidth' | 'fromZendrive' | 'smallActionLabel'
>;

/** A row with room for wide content at its end, such as an amount to edit. */
export const PaymentModeListItem = memo(function PaymentModeListItem(props: PaymentModeListItemProps) {
  // `progress` is a fraction here, while `SecondLine` counts from 0 to 100: 0.25 is passed to
  // `Words` as 25. An undefined value has to stay undefined, because multiplying it gives NaN,
  // which `secondLineOf` would take for a given progress.
  const { children, isChildrenInNewRow, isChildrenCenter, subtitle2, onPress, lastItem, progress } = props;
  // Decides only how the words and the children are placed. The second subtitle is outside their
  // stack.
  const isBeside = !!children && !isChildrenInNewRow;
  return (
    <Stack mb={18}>
      <Row {...props}>
        <Stack mt="s3" style={{ alignSelf: 'flex-start' }}>
          <Leading {...props} />
        </Stack>
        <Stack
          fill
          py={props.paddingVertical}
          style={!lastItem && { borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
        >
          <Stack row align="center" justify="between">
            <Stack fill row={isBeside} align={isBeside ? 'center' : undefined}>
              <Words {...props} progress={progress === undefined ? undefined : progress * 100} />
              {!!children && (
                <Stack
                  shrink
                  ml={isBeside ? 's2' : undefined}
                  align={isChildrenCenter ? 'center' : undefined}
                >
                  {children}
                </Stack>
              )}
            </Stack>
            {!!onPress && <Action {...props} />}
            {props.suffixComponent}
          </Stack>
          {!!subtitle2 && (
            <Text
              preset={props.xSmallSubtitle ? 'xsmall' : 'body'}
              color={props.subtitle2Color ?? 'secondary'}
              numberOfLines={3}
              mt="s1"
            >
              {subtitle2}
            </Text>
          )}
        </Stack>
      </Row>
    </Stack>
  );
});
