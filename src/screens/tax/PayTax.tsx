import { CustomButton } from '../../components/button/CustomButton';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';
import { openInAppBrowser } from '../../platform/browser';
import { clicked } from '../../telemetry/events';
import { useConfigValue } from './useConfigValue';

interface PayTaxProps {
  of: TaxJurisdiction;
  text: string;
  label: string;
}

const federalPage = `${config.taxOffice}/payments`;

function Federal({ text, label }: Omit<PayTaxProps, 'of'>) {
  function open() {
    clicked('(KA) Clicked pay federal tax');
    openInAppBrowser(federalPage);
  }
  return <PaymentLink text={text} label={label} onPress={open} />;
}

/**
 * Each state has its own payment page. Its address is loaded before the tap, because browsers block pages that open
 * long after one.
 */
function State({ of: { code }, text, label }: PayTaxProps) {
  const { value, isLoading, reload } =
    useConfigValue<Record<string, string | undefined>>('STATE_TAX_PAYMENT_LINKS');
  function open() {
    clicked(`(KA) Clicked pay State(${code}) tax`);
    openInAppBrowser(value?.[code] || federalPage);
  }
  if (!value && !isLoading)
    return <LoadFailed compact message="The payment page didn’t load." onRetry={reload} />;
  return <PaymentLink text={text} label={label} isLoading={isLoading} onPress={open} />;
}

interface PaymentLinkProps {
  text: string;
  label: string;
  isLoading?: boolean;
  onPress: () => void;
}

const PaymentLink = ({ text, label, isLoading, onPress }: PaymentLinkProps) => (
  <Stack gap="s3">
    <Text align="center">{text}</Text>
    <CustomButton size="small" height={48} label={label} loading={isLoading} onPress={onPress} />
  </Stack>
);

export const PayTax = (props: PayTaxProps) =>
  props.of.type === 'federal' ? <Federal {...props} /> : <State {...props} />;
