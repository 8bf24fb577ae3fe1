import { PaymentModeListItem } from '../../components/list/PaymentModeListItem';
import { Text } from '../../components/ui/Text';
import { inDollars } from '../../utils/money';
import { AmountEditor } from './AmountEditor';
import { type advanceRule, type Funds, type Parts, type Split, withAdvance } from './split';

const MOST_BY_CARD = 99_900;

interface PaymentModesProps {
  split: Split;
  parts: Parts;
  funds: Funds;
  rule: ReturnType<typeof advanceRule>;
  onChange: (split: Split) => void;
}

/** The sources of a payment's money, with an amount for each. */
export function PaymentModes({ split, parts, funds, rule, onChange }: PaymentModesProps) {
  const wallet = inDollars(funds.wallet / 100);
  return (
    <>
      {funds.wallet > 0 && (
        <PaymentModeListItem
          title="Kivo balance"
          subtitle={`Available : ${wallet}`}
          xSmallSubtitle
          paddingVertical="s2"
          maxContentWidth="100%"
          allowTitleWrap
          iconUri="icons/payment_mode_kivo"
          iconSize={50}
          suffixComponent={
            <AmountEditor
              label="Kivo balance"
              eventName="Kivo Balance"
              amount={split.kivo}
              upperLimit={funds.wallet}
              decrementAmountDisabled={rule.isShown && parts.brella > 0}
              onChangeValue={(kivo) => onChange({ ...split, kivo })}
            />
          }
        />
      )}
      {rule.isShown && (
        <PaymentModeListItem
          title="Brella™"
          subtitle={`Available : ${inDollars(funds.advance / 100)}`}
          subtitle2={
            rule.isOver
              ? `You can not use more than ${inDollars(rule.cap / 100)} from Brella as you already have ${wallet} in Kivo Balance`
              : undefined
          }
          subtitle2Color="#E11900"
          xSmallSubtitle
          paddingVertical="s2"
          maxContentWidth="100%"
          iconUri="icons/payment_mode_brella"
          iconSize={50}
          suffixComponent={
            <AmountEditor
              label="Brella"
              eventName="Brella"
              amount={split.brella}
              upperLimit={rule.cap}
              onChangeValue={(brella) => onChange(withAdvance(split, brella))}
            />
          }
        />
      )}
      <PaymentModeListItem
        title="Other"
        subtitle="Credit/debit cards, Apple pay, Google pay etc."
        subtitle2="You'll not be charged any fees"
        subtitle2Color="#05944F"
        xSmallSubtitle
        maxSubTitleLines={6}
        maxContentWidth="100%"
        lastItem
        iconUri="icons/payment_mode_other"
        iconSize={50}
        suffixComponent={
          <AmountEditor
            label="Other"
            eventName="Other Modes"
            amount={split.other}
            upperLimit={MOST_BY_CARD}
            onChangeValue={(other) => onChange({ ...split, other })}
          />
        }
      />
    </>
  );
}

export const PaymentTotal = ({ total }: Pick<Parts, 'total'>) => (
  <PaymentModeListItem
    title={`Total amount to be sent\u00A0:`}
    allowTitleWrap
    maxContentWidth="100%"
    lastItem
    iconUri="icons/payment_mode_send_arrow"
    iconSize={50}
    suffixComponent={
      <Text preset="h1" ml="s3">
        {inDollars(total / 100)}
      </Text>
    }
  />
);
