import { checkSuccess } from '../../api/checkSuccess';
import { checkMovement } from './checkMovement';

const refusal = (message: string) => ({ isError: true, error: { message } });

/** The same responses to a mutation that needn't return `success`, and to one that confirms a movement of money with it. */
test.each([
  [{ success: true }, 'accepted', 'accepted'],
  [{ success: false, message: 'Not today.' }, refusal('Not today.'), refusal('Not today.')],
  [{ success: false }, refusal('Some error occurred. Please try again.'), refusal('No refund.')],
  [{}, 'accepted', { kind: 'unknown' }],
  [null, 'accepted', { kind: 'unknown' }],
])('the response %j', (result, change, movement) => {
  const response = { data: { refundTransaction: result } };
  const orAccepted = (expected: unknown) => (expected === 'accepted' ? response : expected);
  expect(checkSuccess(response)).toEqual(orAccepted(change));
  expect(checkMovement(response, 'No refund.')).toEqual(orAccepted(movement));
});
