import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { clicked } from '../../telemetry/events';
import { linkBank } from './linkBank';

/** Ends the set-up, because a budget needs income. */
export function CalculatingErrorStatePFM() {
  useOpened('(KA) Opened No Income Screen on Calculating Inflow for Budget');
  return (
    <>
      <Stack fill center gap="s6" px="s8">
        <CustomImage
          source={pictureAddress('kivo-app/images/pfmErrorState.png')}
          style={{ width: 200, height: 200 }}
        />
        <Text role="alert" align="center">
          We couldn’t find any income transactions. Please add another bank account to continue.
        </Text>
      </Stack>
      <StickyFooter noBorder>
        <CustomButton
          label="Add Another Bank Account"
          onPress={() => {
            clicked('(KA) Clicked Add another Bank Account on Calculating Inflow for Budget');
            linkBank();
          }}
        />
      </StickyFooter>
    </>
  );
}
