import type { ReactNode } from 'react';
import { RenderIcon } from '../../components/image/RenderIcon';
import { BankAccountItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';
import { isNarrowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';
import { capitalizeFirstLetter } from '../../utils/texts';
import { AccountName } from './AccountName';
import { bankIcon, cardIcon } from './pictures';

interface BankAccountItemProps {
  /** For example "Checking 0123". */
  bankDisplayText?: string | null;
  /** Shown below the name, for example the type of the account or its balance. */
  bankAccountType?: string | null;
  isLoading?: boolean;
  /** The id of the bank's icon. */
  imageId?: string | null;
  isDisplayingCard?: boolean;
  cardType?: string | null;
  /** Shown at the right end. */
  children?: ReactNode;
}

export function BankAccountItem({
  bankDisplayText,
  bankAccountType,
  isLoading,
  imageId,
  isDisplayingCard,
  cardType,
  children,
}: BankAccountItemProps) {
  if (isLoading) return <BankAccountItemDimmer />;
  // On a narrow screen a button leaves little room for the text.
  const isTight = !!children && isNarrowScreen;
  return (
    <Stack
      row
      align="center"
      gap={isTight ? 's3' : 's4'}
      my="s2"
      py="s4"
      px={isTight ? 's3' : 's4'}
      background="white"
      border="grey60"
      radius="br40"
    >
      <RenderIcon
        isRound
        url={isDisplayingCard ? cardIcon(cardType) : bankIcon(imageId)}
        size={isTight ? 40 : 50}
      />
      <Stack fill>
        {bankDisplayText ? (
          <>
            <AccountName preset={children ? 'h4' : 'heading'} name={bankDisplayText} />
            {!!bankAccountType && (
              <Text preset={children ? 'small' : undefined} color="secondary" mt={2}>
                {capitalizeFirstLetter(bankAccountType)}
              </Text>
            )}
          </>
        ) : (
          <Text color="secondary">Unable to fetch required data.</Text>
        )}
      </Stack>
      {children}
    </Stack>
  );
}
