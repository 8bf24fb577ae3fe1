import { alertSettings } from './alerts';
import { home } from './home';
import { projections } from './projections';
import { transactions } from './transactions';

export const budget = { ...home, ...projections, ...transactions, ...alertSettings };
