import { useRoute } from '@react-navigation/native';
import type { ComponentType } from 'react';
import * as missing from '../../domains/advance/missingAccounts';
import { SomethingWrong } from '../../domains/advance/SomethingWrong';
import { lookUp } from '../../utils/records';
import AccountBlocked from './AccountBlocked';
import * as banking from './banking';
import * as blockers from './blockers';
import { GiftCardSuccess } from './GiftCardSuccess';
import * as generic from './generic';
import * as money from './money';
import { type FeedbacksParams, type ResultName, readParams, type StateProps } from './params';
import * as plans from './plans';

declare module '../../constants/routes' {
  interface ScreenParams {
    Feedbacks: FeedbacksParams;
  }
}

export const states: Record<ResultName, ComponentType<StateProps>> = {
  SubscriptionSuccess: plans.SubscriptionSuccess,
  GiftCardSuccess,
  RepaymentSuccess: money.RepaymentSuccess,
  AreYouSure: blockers.AreYouSure,
  Welcome: generic.Welcome,
  GoodBye: blockers.GoodBye,
  SeeYouSoon: blockers.SeeYouSoon,
  SomethingWrong: () => <SomethingWrong />,
  Sorry: blockers.Sorry,
  MissingIncome: missing.MissingIncome,
  MissingBills: missing.MissingBills,
  PlaidLinkError: missing.PlaidLinkError,
  NotQualified: plans.NotQualified,
  AccountBlocked,
  ClearDues: money.ClearDues,
  ReportCardSuccess: generic.ReportCardSuccess,
  WithDrawLimit: money.WithDrawLimit,
  WithDrawACHOrDispute: money.WithDrawACHOrDispute,
  UnlinkAccountSuccess: banking.UnlinkAccountSuccess,
  YouAreAllSet: blockers.YouAreAllSet,
  TransactionSuccess: money.TransactionSuccess,
  Error: generic.ErrorState,
  GiftCardError: plans.GiftCardError,
  AccountAlreadyLinked: banking.AccountAlreadyLinked,
  PaymentLinkCreated: money.PaymentLinkCreated,
  PaymentFailed: money.PaymentFailed,
  NewApprovalRequest: money.NewApprovalRequest,
  AccountTemporarilyBlocked: blockers.AccountTemporarilyBlocked,
  KYCVerificationPending: blockers.KYCVerificationPending,
  WaitListState: plans.WaitListState,
};

/** The result screen of most flows. `screen` is a key of `states`. */
export default function Feedbacks() {
  const props = readParams(useRoute().params);
  const { screen = '' } = props;
  const State = lookUp(states, screen) ?? generic.Welcome;
  return <State {...props} />;
}
