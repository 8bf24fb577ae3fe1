// Type tests: `npm run check` compiles this file, but nothing runs it. The check fails if the line below a
// `@ts-expect-error` compiles.
import { services } from './services';

const { nav } = services;

nav.push('App', { screen: 'FeedNavigator' });
nav.push('PostAuth', { screen: 'Account' });
nav.replace('PostAuth', { screen: 'DebitCard', params: { hasChosenPlan: true } });
nav.push('HelpAndSupport', { returnScreen: 'EnterPIN' });
nav.push('TransactionDetails', { transactionId: '1' });

// @ts-expect-error `Account` exists only inside a stack.
nav.push('Account');
// @ts-expect-error `Account` isn't in this stack.
nav.push('Loose', { screen: 'Account' });
// @ts-expect-error The screen has no such parameter.
nav.push('PostAuth', { screen: 'DebitCard', params: { isOnboarding: true } });
// @ts-expect-error The parameter is of another type.
nav.push('PostAuth', { screen: 'DebitCard', params: { hasChosenPlan: 'yes' } });
// @ts-expect-error The screen has no parameters.
nav.push('PostAuth', { screen: 'Account', params: { userId: '1' } });
// @ts-expect-error The modal has no such parameter.
nav.push('TransactionDetails', { id: '1' });
