import { Box } from '../../components/skeleton/Box';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { currencyFormatted } from '../../utils/money';

interface DisplayMoneyProps {
  /** In dollars. */
  value?: number | null;
  loading?: boolean;
  fontSize?: number;
  lineHeight?: number;
}

export function DisplayMoney({ value, loading, fontSize = 32, lineHeight = 48 }: DisplayMoneyProps) {
  if (loading || value === undefined || value === null) {
    return (
      <Stack height={80} width={100} justify="center" role="progressbar" aria-label="Loading">
        <Box height={60} width={100} />
      </Stack>
    );
  }
  return (
    <Text preset="semiBold" numberOfLines={1} adjustsFontSizeToFit style={{ fontSize, lineHeight }}>
      {currencyFormatted(value)}
    </Text>
  );
}
