/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const evaluate = `mutation evalUserQualification($input: Boolean) {
  evalUserQualification(cheatSheetSections: true, force: $input)
}`;
const reviewIncome = 'mutation userIncomeReview($input: GraphQLJSON) { userIncomeReview(input: $input) }';
const reviewBills = 'mutation userBillsReview($input: GraphQLJSON) { userBillsReview(input: $input) }';
const waive =
  'mutation submitLateFeeWaiver($input: LateFeeWaiverInput) { submitLateFeeWaiver(input: $input) }';
const setAlert = `mutation updatePfmSettings($input: UpdatePfmSettingsInput) {
  updatePfmSettings(input: $input) { success }
}`;

const { signIn } = testSandbox();

test('with too little income a user gets a cheat sheet, and qualifies by marking income that was not detected', async () => {
  const sam = await signIn('sam');
  const { userLoanStatus, monthly_features_dict: found } = await sam.send(evaluate);
  expect(userLoanStatus).toBe(1);
  const { incomeLevel, fluctuatingIncome } = found.monthlyIncome;
  expect([incomeLevel.done, fluctuatingIncome.done, found.avoidMultipleLoans.done]).toEqual([
    ...[false, false, false],
  ]);
  expect(incomeLevel.data.monthlyData).toHaveLength(3);
  expect(found.reduceBills.data).toMatchObject([{ merchantName: 'Talkline Mobile', percentagechange: 7 }]);
  expect(found.cheatSheetSections).toHaveLength(13);

  const { income, bills } = await sam.read('{ getUsersIncomeBills }');
  const wrong = [[], [bills[0]], [...income, { _id: 'txn-0' }], undefined];
  for (const incomeTransactions of wrong)
    expect((await sam.send(reviewIncome, { incomeTransactions })).error).toBeTruthy();
  expect(await sam.send(reviewIncome, { incomeTransactions: income })).toMatchObject({ success: true });
  const billsTransactions = bills.slice(0, 2);
  expect((await sam.send(reviewBills, { billsTransactions, expenseType: 'income' })).error).toBeTruthy();
  expect(await sam.send(reviewBills, { billsTransactions, expenseType: 'bill' })).toMatchObject({
    success: true,
  });
  expect((await sam.send(evaluate)).userLoanStatus).toBe(2);
  expect(
    await sam.read('{ getUser { userLoanStatus unlockedLoanAmount userIncomeReviewed userBillsReviewed } }'),
  ).toEqual({
    userLoanStatus: 2,
    unlockedLoanAmount: 100,
    userIncomeReviewed: true,
    userBillsReviewed: true,
  });
});

test('without any income the evaluation fails, unless it is forced', async () => {
  const dev = await signIn('dev');
  expect((await dev.send(evaluate)).error?.extensions?.code).toBe('PRIMARY_ACCOUNT_MISSING');
  expect(await dev.read('{ getUser { userLoanStatus } }')).toEqual({ userLoanStatus: 3 });
  expect((await dev.send(evaluate, true)).userLoanStatus).toBe(1);
  const stays = { ann: 3, gus: 0, ian: 9 };
  for (const [name, status] of Object.entries(stays))
    expect((await (await signIn(name)).send(evaluate)).userLoanStatus).toBe(status);
});

test('late fees are waived once, for a reason and only in full', async () => {
  const wes = await signIn('wes');
  const { feeWaiverCategories, lateFees } = await wes.read('{ getLateFeeWaiverCategories }');
  expect(lateFees).toMatchObject([{ header: 'Late fee - Plus plan overdue', amount: '$5.00' }]);
  const right = { amount: 5, reason: null, category: feeWaiverCategories[0] };
  const wrong = [{ amount: 4 }, { amount: 0 }, { category: 'Because' }, { category: 'Other', reason: ' ' }];
  for (const change of wrong) expect((await wes.send(waive, { ...right, ...change })).error).toBeTruthy();
  expect(await wes.send(waive, right)).toMatchObject({ success: true });
  expect((await wes.send(waive, right)).error).toBeTruthy();

  const { duesData, userDues, isLateFeeWaiverAllowed } = await wes.read('{ fundsSummary }');
  expect([duesData.amount, userDues.lateFeeAmount, isLateFeeWaiverAllowed]).toEqual([42.47, 0, false]);
  expect(duesData.data[0]).toMatchObject({
    categoryName: 'Subscription dues',
    amount: 2.47,
    data: [{ waived: false }, { name: 'Late Fee', waived: true, amount: 5 }],
  });
});

test('a budget alert is switched off in one channel only', async () => {
  const ann = await signIn('ann');
  const off = async () => {
    const { pfmSettings } = await ann.read('{ getPfmSettings }');
    return pfmSettings.flatMap(
      ({ key, alertTypes }: { key: string; alertTypes: { key: string; isEnabled: boolean }[] }) =>
        alertTypes.filter(({ isEnabled }) => !isEnabled).map((alert) => `${key} ${alert.key}`),
    );
  };
  const input = { category: 'email', type: 'overdraft', isEnabled: false };
  expect(await ann.send(setAlert, input)).toMatchObject({ success: true });
  expect(await off()).toEqual(['email overdraft']);
  expect((await ann.send(setAlert, { ...input, category: 'fax' })).error).toBeTruthy();
  await ann.send(setAlert, { ...input, isEnabled: true });
  expect(await off()).toEqual([]);
});
