import { useEffect } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { Months } from '../../constants/calendar';
import { useLater } from '../../hooks/useLater';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { opened, report } from '../../telemetry/events';
import { LimitList } from './LimitList';
import { LimitPage } from './LimitPage';
import { useLimits } from './useLimits';

const picture = { width: screenWidth, height: screenWidth };

/** Sets the projected income. `ManageSpends` follows and compares the spending with it. */
export default function ManageIncome() {
  const { nav } = useServices();
  const { later } = useLater();
  const limits = useLimits('incomeProjections');

  useEffect(() => {
    opened('(KA) Hold On Loader Animation');
    report('opened', '(KA) Opened Monthly Income ');
  }, []);

  async function saveAndContinue() {
    report('clicked', '(KA) Clicked Continue');
    const sumOfProjectedIncome = (limits.total / 100).toFixed(2);
    if (await limits.save())
      later(() => nav.push('Loose', { screen: 'ManageSpends', params: { sumOfProjectedIncome } }));
  }

  if (!limits.record && !limits.hasFailed)
    return <FeedbackState pageTitle=" " lottieName="PutItTogether" lottieLoop imageSize={picture} />;
  return (
    <LimitPage
      limits={limits}
      title={`${Months[new Date().getMonth()]} Income`}
      subTitle="Review and manage your income"
      buttonLabel="Continue"
      isButtonOff={limits.openKeys.length > 0}
      onSubmit={saveAndContinue}
    >
      <LimitList limits={limits} title="Projected income" verb="received" />
    </LimitPage>
  );
}
