import { ScrollView } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { ProgressBar } from '../../components/ui/ProgressBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { type Color, colors } from '../../constants/tokens';
import { useReported } from '../../hooks/useOpened';
import type { BudgetCategory } from '../../operations/budgetResponses';
import { screenWidth } from '../../platform/screen';
import { currencyFormatted, inWholeDollars } from '../../utils/money';

/** The minimum fits the longest names, which are a single word. */
const CARD_WIDTH = Math.max(136, screenWidth * 0.36);

const isSaving = (key = '') => key.includes('savings_and_investments');

interface CategoryCardProps {
  /** The id of the category's icon. */
  id?: string;
  title?: string;
  amount?: number;
  bgColor?: Color;
  dataSize: number;
  index: number;
  primaryCategoryKey?: string;
}

const CategoryCard = ({
  id,
  title,
  amount,
  bgColor = 'yellow70',
  dataSize,
  index,
  primaryCategoryKey,
}: CategoryCardProps) => (
  <Stack
    width={CARD_WIDTH}
    p="s4"
    gap="s2"
    ml="s4"
    mr={index === dataSize - 1 ? 's4' : undefined}
    radius="br40"
    background={bgColor}
  >
    <RenderIcon url={`internal/${id}`} fallbackImageUrl={`icons/${id}`} size={36} />
    <Text preset="small medium">{title}</Text>
    <Text preset="small">
      {currencyFormatted(amount ?? 0, false, false, true)} {isSaving(primaryCategoryKey) ? 'saved' : 'used'}
    </Text>
  </Stack>
);

/** `progress` is in percent. Over the limit, the black part is the limit and the red part is what exceeds it. */
export function barOf(amount: number, projected: number, color: string) {
  if (Math.abs(amount) > Math.abs(projected))
    return {
      progress: 100 - ((amount - projected) / amount) * 100,
      color: 'black',
      track: '#F13E43',
    } as const;
  const progress = projected ? Math.min(100, Math.abs((amount / projected) * 100)) : 0;
  return { progress, color: color as Color, track: `${color}20` as Color };
}

interface CategoryBudgetProps extends Partial<BudgetCategory> {
  amount?: number;
  isMoneyIn?: boolean;
}

export function CategoryBudget({
  amount = 0,
  projected = 0,
  secondaryCategories = [],
  primaryColor = colors.yellow40,
  primaryCategoryKey = '',
  isBudgetedOrProjected,
  isMoneyIn,
}: CategoryBudgetProps) {
  useReported('opened', '(KA) Opened Categories Budget Screen ');
  const heading = isMoneyIn || isSaving(primaryCategoryKey) ? "You've saved" : "You've spent";
  const limit = inWholeDollars(projected).replace('$', '');
  return (
    <Stack mb="s6">
      <Container>
        <Text color="secondary">{heading}</Text>
        <Text numberOfLines={1} adjustsFontSizeToFit my="s2">
          <Text preset="large">{currencyFormatted(amount)}</Text>
          {isBudgetedOrProjected && <Text color="secondary">/{limit}</Text>}
        </Text>
        <ProgressBar label={heading} height={6} {...barOf(amount, projected, primaryColor)} />
        <Text preset="small" color="secondary" mt="s2">
          Budget refreshes next month
        </Text>
      </Container>
      {secondaryCategories.length > 0 && (
        <ScrollView
          horizontal
          tabIndex={0}
          aria-label="Parts of this category"
          showsHorizontalScrollIndicator={false}
          style={{ marginTop: 24 }}
        >
          {secondaryCategories.map((category, index) => (
            <CategoryCard
              key={`category-${category.secondaryCategoryKey}`}
              id={category.secondaryCategoryLogoId}
              title={category.secondaryCategoryName}
              amount={category.amountDebited}
              bgColor={`${primaryColor}20` as Color}
              dataSize={secondaryCategories.length}
              index={index}
              primaryCategoryKey={primaryCategoryKey}
            />
          ))}
        </ScrollView>
      )}
    </Stack>
  );
}
