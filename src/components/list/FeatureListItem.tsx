/*
 * Puts the shared parts from `rowParts` together into one row: `Leading` first, then the words
 * with the children, then the action and the suffix. Each part gets all the properties and picks
 * its own. The line below the row belongs to the inner stack, so it doesn't run under `Leading`.
 */
import { memo } from 'react';
import { colorValue } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Action, Leading, Row, type RowProps, Words } from './rowParts';

/** The standard row of lists: an icon, a title with a subtitle, content at the end and an action. */
export const FeatureListItem = memo(function FeatureListItem(props: RowProps) {
  const { children, isChildrenInNewRow, isChildrenCenter, isChildrenWhole, subtitle2, onPress, lastItem } =
    props;
  // Children that are falsy, such as an empty string, count as none. The second subtitle is in the
  // same stack as the words and the children, so it follows this direction too.
  const isBeside = !!children && !isChildrenInNewRow;
  // With `onPress` the words get 95% at most, whatever `maxContentWidth` says.
  return (
    <Row {...props}>
      <Leading {...props} />
      <Stack
        row
        fill
        align="center"
        justify="between"
        py={props.paddingVertical ?? 's4'}
        style={!lastItem && { borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
      >
        <Stack
          fill
          row={isBeside}
          align={isBeside ? 'center' : undefined}
          justify={isBeside ? 'between' : undefined}
        >
          <Words {...props} maxContentWidth={onPress ? '95%' : props.maxContentWidth} />
          {!!children && (
            <Stack
              shrink={!isChildrenWhole}
              ml={isBeside ? 's2' : undefined}
              align={isChildrenCenter ? 'center' : undefined}
              style={props.childrenStyle}
            >
              {children}
            </Stack>
          )}
          {!!subtitle2 && (
            <Text
              preset={props.xSmallSubtitle ? 'xsmall' : 'small'}
              color={props.subtitle2Color ?? 'secondary'}
              numberOfLines={1}
              mt={2}
            >
              {subtitle2}
            </Text>
          )}
        </Stack>
        {!!onPress && <Action {...props} />}
        {props.suffixComponent}
      </Stack>
    </Row>
  );
});
