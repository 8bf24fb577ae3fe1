import { RenderIcon } from '../../components/image/RenderIcon';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { decimalPad } from '../../components/ui/decimalPad';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { currencyFormatted, inDollars } from '../../utils/money';
import type { Limit } from './limits';
import type { Limits } from './useLimits';

/** The zero-width space lets a line break after the slash, and not within an amount. */
const SLASH = '/\u200B';

interface LimitListProps {
  limits: Limits;
  title: string;
  /** Follows the amounts: "$120 / $300 spent". */
  verb: 'received' | 'spent';
  /** Replaces the amounts of a category without a limit or without transactions. */
  emptyText?: string;
  onToggleAll?: () => void;
  onEdit?: (limit: Limit) => void;
  onFocus?: (limit: Limit) => void;
  onType?: (limit: Limit) => void;
}

/** The categories with their limits. Each row opens a field to change its limit. */
export function LimitList({ limits, title, verb, emptyText, onToggleAll, ...handlers }: LimitListProps) {
  const { isEditingAll, soFar, total, openKeys } = limits;

  function rowOf(limit: Limit, isLast: boolean) {
    const { key, name, logoId, amount, text, cents } = limit;
    const isOpenedAlone = openKeys.includes(key);
    const isOpen = isOpenedAlone || isEditingAll;
    const isEmpty = !!emptyText && (!cents || amount === '0');
    const closed = isEmpty ? emptyText : `${inDollars(amount)} / ${inDollars(text || 0)} ${verb}`;
    return (
      <Stack key={key}>
        <FeatureListItem
          iconUri={`icons/${logoId}.png`}
          iconSize={48}
          title={name}
          subtitle={isOpen ? inDollars(amount) : closed}
          lastItem={isLast || isOpen}
          actionLabelAsButton={isOpenedAlone}
          actionLabel="Done"
          onPress={isOpenedAlone ? () => limits.toggle(key) : undefined}
          suffixComponent={
            !isOpen && (
              <Press
                label={`Edit ${name}`}
                onPress={() => {
                  handlers.onEdit?.(limit);
                  limits.toggle(key);
                }}
                center
                size={44}
              >
                <RenderIcon url="icons/edit_grey_overlay_yhiprs.png" size={32} />
              </Press>
            )
          }
        />
        {isOpen && (
          <TextField
            label="Enter limit"
            aria-label={`Limit of ${name}`}
            left={<Text>$</Text>}
            value={text}
            onFocus={() => handlers.onFocus?.(limit)}
            {...decimalPad((next) => {
              handlers.onType?.(limit);
              limits.type(key, next);
            })}
            maxLength={30}
          />
        )}
      </Stack>
    );
  }

  return (
    <>
      <FeatureListItem
        iconUri="icons/moneyGreen.png"
        iconSize={48}
        title={title}
        allowTitleWrap
        subtitle={`${currencyFormatted(soFar)}${SLASH}${currencyFormatted(total / 100)} ${verb}`}
        actionLabelAsButton
        actionLabel={isEditingAll ? 'Save' : 'Manage'}
        onPress={() => {
          onToggleAll?.();
          limits.toggleAll();
        }}
      />
      {limits.limits.map((limit, index) => rowOf(limit, index === limits.limits.length - 1))}
    </>
  );
}
