import { askForNotifications } from '../../domains/signup/askForNotifications';
import { stores } from '../../stores/stores';
import { BirthDatePage } from './BirthDatePage';

export default function WaitListDateOfBirth() {
  return (
    <BirthDatePage
      title="When is your b’day?"
      onContinue={(day) => {
        stores.user.setDateOfBirth(day);
        askForNotifications('PreAuth', 'push', 'WaitListFullName');
        return undefined;
      }}
    />
  );
}
