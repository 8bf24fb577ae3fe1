import type { PrimaryCard } from '../../operations/feedResponses';
import { stores } from '../../stores/stores';
import { sleep } from '../../utils/records';
import { changeMarks } from './cardMarks';

const liked = { isHelpful: true, isUnhelpful: false };
const disliked = { isHelpful: false, isUnhelpful: true };

/** Presses two buttons one after the other. The response to the first request takes longer. */
function pressTwice(cardId: string) {
  const saved: object[] = [];
  const ended = [liked, disliked].map((change, index) => {
    const send = async () => {
      await sleep(index ? 0 : 20);
      saved.push(change);
      return true;
    };
    return changeMarks({ _id: cardId } as PrimaryCard, () => change, { fetch: jest.fn(), send });
  });
  return { saved, ended: Promise.all(ended) };
}

test('the last press counts, even if the first request takes longer', async () => {
  const { saved, ended } = pressTwice('card-1');
  await ended;
  expect(saved).toEqual([liked, disliked]);
});

test('a request that still waits at the sign-out isn’t sent for the next user', async () => {
  const { saved, ended } = pressTwice('card-2');
  await sleep(5);
  stores.session.clear();
  await ended;
  expect(saved).toEqual([liked]);
});
