import { memo, useEffect, useState } from 'react';
import { iconAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { HorizontalRow } from '../../components/tabs/HorizontalRow';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import type { UpcomingBill } from '../../operations/feedResponses';
import { pictureColor } from '../../platform/pictureColor';
import { getPfmBillsLogo } from '../../utils/logos';
import { currencyFormatted } from '../../utils/money';

const LOGO = 44;
/** For logos whose colour can't be determined. */
const PALE_GREEN = '#EBF8F4';
/** The opacity of a card's background, as the last two digits of its colour. The text on it has to stay readable. */
const HINT = '10';
const TINT = '33';

/** A card has the colour of its logo. */
function useCardColor(bill: UpcomingBill): string | undefined {
  const { merchantLogoId, primaryCategoryLogoId, secondaryCategoryLogoId } = bill;
  const logo = primaryCategoryLogoId || secondaryCategoryLogoId ? getPfmBillsLogo(bill) : undefined;
  const [color, setColor] = useState<string>();
  useEffect(() => {
    if (!logo) return setColor(undefined);
    let isCurrent = true;
    pictureColor(iconAddress(logo, LOGO))
      .then((found) => found + (merchantLogoId ? HINT : TINT))
      .catch(() => PALE_GREEN)
      .then((found) => isCurrent && setColor(found));
    return () => {
      isCurrent = false;
    };
  }, [logo, merchantLogoId]);
  return color;
}

const BackGroundColorCard = memo(function BackGroundColorCard({ bill }: { bill: UpcomingBill }) {
  const { merchantName, name, secondaryCategoryName, primaryCategoryName, amount } = bill;
  const fallback = bill.secondaryCategoryLogoId || bill.primaryCategoryLogoId;
  return (
    <Stack width={107} align="center" p="s3" gap="s1" radius={20} background={useCardColor(bill) as Color}>
      <RenderIcon
        url={getPfmBillsLogo(bill)}
        fallbackImageUrl={fallback && `icons/${fallback}`}
        size={LOGO}
      />
      <Text preset="small medium" numberOfLines={1} align="center" width="100%" mt="s1">
        {merchantName || name || secondaryCategoryName || primaryCategoryName}
      </Text>
      {!!amount && (
        <Text preset="small" align="center" numberOfLines={1}>
          {currencyFormatted(amount)}
        </Text>
      )}
    </Stack>
  );
});

export const DailyExpenseCarousel = ({ data = [] }: { data?: readonly UpcomingBill[] }) => (
  <HorizontalRow
    tabIndex={0}
    aria-label="Expected on this day"
    style={{ marginTop: 15 }}
    contentContainerStyle={{ gap: 12 }}
  >
    {data.map((bill, index) => (
      <BackGroundColorCard key={index} bill={bill} />
    ))}
  </HorizontalRow>
);
