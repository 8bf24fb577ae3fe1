import PfmUpcomingBills from '../../domains/budget/PfmUpcomingBills';

export default PfmUpcomingBills;
