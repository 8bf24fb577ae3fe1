import type { PrimaryCard } from '../../operations/feedAnswers';
import { stores } from '../../stores/stores';
import { sleep } from '../../utils/records';
import { changeMarks } from './cardMarks';

const liked = { isHelpful: true, isUnhelpful: false };
const disliked = { isHelpful: false, isUnhelpful: true };

/** Presses one after the other, of which the first is answered last. */
function pressTwice(cardId: string) {
  const kept: object[] = [];
  const ended = [liked, disliked].map((change, place) => {
    const call = async () => {
      await sleep(place ? 0 : 20);
      kept.push(change);
      return true;
    };
    return changeMarks({ _id: cardId } as PrimaryCard, () => change, { fetch: jest.fn(), call });
  });
  return { kept, ended: Promise.all(ended) };
}

test('the last press counts, however slow the line is', async () => {
  const { kept, ended } = pressTwice('card-1');
  await ended;
  expect(kept).toEqual([liked, disliked]);
});

test('what still waits when somebody signs out isn’t sent as the next person', async () => {
  const { kept, ended } = pressTwice('card-2');
  await sleep(5);
  stores.session.clear();
  await ended;
  expect(kept).toEqual([liked]);
});
