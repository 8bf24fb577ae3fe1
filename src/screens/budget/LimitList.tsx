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

/** A line may end there, not within an amount. */
const SLASH = '/\u200B';

interface LimitListProps {
  limits: Limits;
  title: string;
  /** What became of the money so far. */
  verb: 'received' | 'spent';
  /** A category of which nothing is said. */
  emptyText?: string;
  onToggleAll?: () => void;
  onEdit?: (limit: Limit) => void;
  onFocus?: (limit: Limit) => void;
  onType?: (limit: Limit) => void;
}

/** What a category may take or bring, in a field of its own while it is open. */
export function LimitList({ limits, title, verb, emptyText, onToggleAll, ...hears }: LimitListProps) {
  const { isEditingAll, soFar, total, open } = limits;

  function rowOf(limit: Limit, isLast: boolean) {
    const { key, name, logoId, amount, text, cents } = limit;
    const isOwn = open.includes(key);
    const isOpen = isOwn || isEditingAll;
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
          actionLabelAsButton={isOwn}
          actionLabel="Done"
          onPress={isOwn ? () => limits.toggle(key) : undefined}
          suffixComponent={
            !isOpen && (
              <Press
                label={`Edit ${name}`}
                onPress={() => {
                  hears.onEdit?.(limit);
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
            onFocus={() => hears.onFocus?.(limit)}
            {...decimalPad((next) => {
              hears.onType?.(limit);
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
      {limits.limits.map((limit, place) => rowOf(limit, place === limits.limits.length - 1))}
    </>
  );
}
