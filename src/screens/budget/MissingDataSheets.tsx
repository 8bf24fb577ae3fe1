import { useEffect, useRef } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenHeight } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { linkBank } from './linkBank';

const advice = 'This may impact your budget. Add another bank account to generate an accurate budget.';

/** On small screens the texts need more lines. */
const OUTFLOW_HEIGHT = screenHeight < 600 ? 530 : 500;

interface MissingDataSheetsProps {
  missingData?: 'no_transactions' | 'low_outflow';
  /** Each new step shows the sheet again, even if the user has closed it. */
  stepId: string;
}

/** Suggests linking another bank when there are too few transactions for an accurate budget. */
export function MissingDataSheets({ missingData, stepId }: MissingDataSheetsProps) {
  const { nav } = useServices();
  const income = useRef<SheetHandle>(null);
  const outflow = useRef<SheetHandle>(null);
  const isIncome = missingData === 'no_transactions';
  const sheet = isIncome ? income : outflow;
  const popUp = isIncome
    ? "Couldn't Find lot of Income Transactions Pop Up"
    : "Couldn't Find lot of Spends Pop Up";

  useEffect(() => {
    if (!missingData) return;
    sheet.current?.present();
    opened(`(KA) Opened ${popUp}`);
  }, [missingData, stepId]);

  function viewSample() {
    clicked(`(KA) Clicked Continue Anyway on ${popUp}`);
    sheet.current?.dismiss();
    nav.push('PostAuth', { screen: 'PfmHome', params: { fromOnboarding: true } });
  }
  function addBank(button: string) {
    clicked(`(KA) Clicked ${button} on ${popUp}`);
    linkBank();
  }

  const sampleLink = (
    <Press role="link" onPress={viewSample} py="s3" mt="s4">
      <Text preset="body semiBold" underline align="center">
        View sample budget
      </Text>
    </Press>
  );
  return (
    <>
      <MessageSheet
        bottomSheetModalRef={income}
        snapPoints={[atLeast(520, '65%')]}
        imageUrl={pictureAddress('kivo-app/images/no-income-transaction.png')}
        imageSize={{ width: 151, height: 148 }}
        title="Insufficient transactions"
        description={advice}
      >
        <Stack row gap="s3" mt="s6" width="100%">
          <CustomButton
            outline
            outlineColor="grey40"
            size="small"
            px="s2"
            label="Use linked banks"
            onPress={() => {
              clicked(`(KA) Clicked Use Linked Banks on ${popUp}`);
              income.current?.dismiss();
            }}
            style={{ flex: 1 }}
          />
          <CustomButton
            size="small"
            label="Add new bank"
            onPress={() => addBank('Add New Bank')}
            style={{ flex: 1 }}
          />
        </Stack>
        {sampleLink}
      </MessageSheet>
      <MessageSheet
        bottomSheetModalRef={outflow}
        snapPoints={[OUTFLOW_HEIGHT]}
        imageUrl={pictureAddress('kivo-app/images/incomeTransactionError.png')}
        imageSize={{ width: 150, height: 150 }}
        title="Oops, we couldn’t find many outflow transactions!"
        description={`⚠️ ${advice}`}
      >
        <Stack mt="s6" width="100%">
          <CustomButton
            label="Add another bank account"
            onPress={() => addBank('Add Another Bank Account')}
          />
        </Stack>
        {sampleLink}
      </MessageSheet>
    </>
  );
}
