import AccountBlocked from './AccountBlocked';

export default AccountBlocked;
