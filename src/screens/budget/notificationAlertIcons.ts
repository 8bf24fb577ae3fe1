/** The keys are channels and kinds of alerts. Other keys have no icon. */
export const notificationAlertIcons: Record<string, string | undefined> = {
  overdraft: 'icons/sc_impact_inflows.png',
  bankFees: 'icons/overdraft_likely_recommendations_1.png',
  bills: 'icons/paid_more_recommendations_1.png',
  billsAndSubscriptions: 'icons/paid_more_recommendations_1.png',
  spend: 'icons/spend-alerts.png',
  duplicatePayment: 'icons/Duplicate_payment.png',
  creditMonitoring: 'icons/Credit_Monitoring.png',
  identityTheft: 'icons/Identity_theft.png',
  feed: 'icons/showFeed.png',
  email: 'icons/emailBudget.png',
  sms: 'icons/smsBudget.png',
  pushNotification: 'icons/bell-2_lqxrxg.png',
  income: 'icons/income_alerts.png',
  tax: 'icons/tax_alerts.png',
};
