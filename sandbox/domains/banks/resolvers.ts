import { accounts } from './accounts';
import { cards } from './cards';
import { institutions } from './institutions';
import { linking } from './linking';

export const banks = { ...accounts, ...cards, ...institutions, ...linking };
