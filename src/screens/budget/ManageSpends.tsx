import { useEffect, useRef, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { showToast } from '../../components/toast/showToast';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Months } from '../../constants/calendar';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { toCents } from '../../utils/money';
import { LimitList } from './LimitList';
import { LimitPage } from './LimitPage';
import { limitsOf, totalOf } from './limits';
import { useLimits } from './useLimits';

interface ManageSpendsParams {
  /** In dollars, such as "2030.00". Without it the saved income is used. */
  sumOfProjectedIncome: string;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    ManageSpends: ManageSpendsParams;
  }
}

const notices = {
  noSpends: {
    title: 'You haven’t budgeted your expenses',
    description: 'Whoops! Seems like you have no spends. Please edit budget to add spends.',
    picture: 'havenotBudgetedYourExpense_tmha6w.png',
  },
  overIncome: {
    title: 'You cannot spend more than your income',
    description: 'Sorry! Please edit your budget to either add more income sources or cut spends.',
    picture: 'cantSpendMoreThanYourIncome_xw9epx.png',
  },
} as const;

const TOAST_MS = 1500;

interface NoticeProps {
  notice: keyof typeof notices;
  isOff: boolean;
  onClose: () => void;
}

function Notice({ notice, isOff, onClose }: NoticeProps) {
  const { title, description, picture } = notices[notice];
  const room = useRoomBelow(24);
  return (
    <Stack fill>
      <Stack fill>
        <KivoBottomSheet
          imageUrl={pictureAddress(`kivo-app/images/${picture}`)}
          imageSize={{ width: 250, height: 200 }}
          title={title}
          description={description}
        />
      </Stack>
      <Stack pb={room}>
        <CustomButton label="Edit budget" disabled={isOff} onPress={onClose} />
      </Stack>
    </Stack>
  );
}

/** Sets the limits for spending. Their total has to be lower than the income. */
export default function ManageSpends() {
  const { nav } = useServices();
  const { sumOfProjectedIncome } = useParams<'ManageSpends'>();
  const { later } = useLater();
  const limits = useLimits('spendProjections');
  const { record, total, isEditingAll, openKeys } = limits;
  const sheet = useRef<SheetHandle>(null);
  const [notice, setNotice] = useState<keyof typeof notices>('noSpends');

  useEffect(() => {
    report('opened', '(KA) Opened Monthly Spends ');
    report('opened', '(KA) Opened Manage Budgeted spends');
  }, []);

  function warn(next: keyof typeof notices) {
    setNotice(next);
    sheet.current?.present();
  }
  useEffect(() => {
    if (record && !total) warn('noSpends');
  }, [!!record]);

  async function lock() {
    report('clicked', '(KA) Clicked Lock my budget');
    if (!record) return;
    const income = sumOfProjectedIncome
      ? toCents(sumOfProjectedIncome)
      : totalOf(limitsOf(record, 'incomeProjections'));
    if (total >= income) return warn('overIncome');
    if (!(await limits.save())) return;
    showToast({ type: 'success', message: 'We have updated the total budgeted spends.' });
    later(() => nav.navigate('PostAuth', { screen: 'PfmHome' }), TOAST_MS);
  }

  return (
    <LimitPage
      limits={limits}
      title={`${Months[new Date().getMonth()]} spends`}
      subTitle="Review and manage your spends here"
      buttonLabel="Lock my budget"
      onSubmit={lock}
    >
      {record ? (
        <LimitList
          limits={limits}
          title="Budgeted spends"
          verb="spent"
          emptyText="no spends"
          onToggleAll={() =>
            report('clicked', `(KA) Clicked ${isEditingAll ? 'Save' : 'Manage'} Budgeted spends`)
          }
          onEdit={({ name }) => report('clicked', `(KA) Clicked Edit ${name}`)}
          onFocus={({ name }) => report('clicked', `(KA) Clicked Enter limit ${name}`)}
          onType={({ name }) => report('entered', `(KA) Entered limit ${name}`)}
        />
      ) : (
        <FeatureListItemDimmer />
      )}
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(530, '55%')]}
        label={notices[notice].title}
      >
        <Notice
          notice={notice}
          isOff={isEditingAll || openKeys.length > 0}
          onClose={() => sheet.current?.dismiss()}
        />
      </CustomBottomSheet>
    </LimitPage>
  );
}
