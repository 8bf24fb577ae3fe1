import { CustomButton } from '../button/CustomButton';
import { Specimen } from '../gallery/Specimen';
import { showToast, type ToastRequest } from './showToast';

const requests: ToastRequest[] = [
  { type: 'success', message: 'Your changes have been saved' },
  { type: 'successWithTick', message: 'Your PIN is set!' },
  { type: 'error', message: 'Please check your internet connection & try again' },
  { type: 'errorSmallText', message: 'Incorrect PIN entered!' },
  { message: 'Your bank is being linked', autoHide: false },
];

export default function ToastGallery() {
  return (
    <>
      {requests.map((request) => (
        <Specimen key={request.message} name={`showToast, ${request.type ?? 'no kind, stays until tapped'}`}>
          <CustomButton label="Show" outline outlineColor="grey50" onPress={() => showToast(request)} />
        </Specimen>
      ))}
    </>
  );
}
