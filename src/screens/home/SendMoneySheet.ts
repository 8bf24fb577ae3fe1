import { SendMoneyBottomSheet } from '../../domains/payments/SendMoneyBottomSheet';

export default SendMoneyBottomSheet;
