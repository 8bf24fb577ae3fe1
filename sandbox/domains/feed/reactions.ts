import { type Context, type Input, open } from '../../context';
import { sendMessage } from '../../money/messages';
import type { Owner } from '../../money/owner';
import { Refusal } from '../../refusal';
import type { Source } from './cardPages';
import { insightsOf, overdraftsOf } from './cards';
import { everyKindOf } from './everyKind';

/** The user's reactions to a card. */
interface Marks {
  isHelpful?: boolean;
  isUnhelpful?: boolean;
  isBookmarked?: boolean;
  userNotes?: string[];
  isReported?: boolean;
}

/** Reactions by card id. */
const reactionsByUser = new WeakMap<Owner, Map<string, Marks>>();

interface Card extends Marks, Source {
  secondaryCardId: string;
  adId?: string;
  providerType?: string;
  carrier?: string;
}

/** All cards of the current user, with the user's reactions. */
export function cardsFor(context: Context): Card[] {
  const state = open(context);
  const { person } = state;
  const { cards: count, bookmarked = 0 } = person.feed ?? {};
  const special = count ? everyKindOf(state, context.origin) : [];
  const cards: Card[] = [
    ...overdraftsOf(state),
    ...special,
    ...insightsOf(state, count && count - special.length),
  ];
  const marks =
    reactionsByUser.get(person) ??
    new Map(
      cards
        .filter(({ cardTypeId }) => !cardTypeId.startsWith('ad'))
        .slice(0, bookmarked)
        .map(({ _id }) => [_id, { isBookmarked: true }]),
    );
  reactionsByUser.set(person, marks);
  return cards.map((card) => ({ ...card, ...marks.get(card._id) }));
}

function find(context: Context, matches: (card: Card) => boolean): Card {
  const card = cardsFor(context).find(matches);
  if (!card) throw new Refusal('There is no such card.');
  return card;
}

function mark(context: Context, { _id }: Card, marks: Marks) {
  const all = reactionsByUser.get(open(context).person)!;
  all.set(_id, { ...all.get(_id), ...marks });
  return { success: true };
}

/** A card can't be helpful and unhelpful at the same time. */
const liking = (isHelpful: boolean): Marks => ({ isHelpful, ...(isHelpful && { isUnhelpful: false }) });
const disliking = (isUnhelpful: boolean): Marks => ({
  isUnhelpful,
  ...(isUnhelpful && { isHelpful: false }),
});
const saving = (isBookmarked: boolean): Marks => ({ isBookmarked });

const marking =
  (marksFor: (isOn: boolean) => Marks) =>
  ({ input }: Input<{ cardId: string; marked: boolean }>, context: Context) => {
    if (typeof input?.marked !== 'boolean') throw new Refusal('Please say whether the card is marked.');
    return mark(
      context,
      find(context, ({ _id }) => _id === input.cardId),
      marksFor(input.marked),
    );
  };

const REASONS = ['Information is incorrect', 'Information outdated', 'Other'];
const MOMENT = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$/;

interface Preferences {
  providerType: string;
  adId: string;
  carrier: string;
  isHelpful: boolean;
  isUnhelpful: boolean;
  userNotes: string[];
  isReported: boolean;
  reportDetails: { issue: string; comment: string | null };
}

export const reactions = {
  helpfulCard: marking(liking),
  unhelpfulCard: marking(disliking),
  bookmarkCard: marking(saving),
  addNoteToCard({ input }: Input<{ cardId: string; note: string }>, context: Context) {
    const card = find(context, ({ _id }) => _id === input?.cardId);
    if (!input?.note?.trim()) throw new Refusal('A note needs some words.');
    return mark(context, card, { userNotes: [...(card.userNotes ?? []), input.note] });
  },
  reportCard({ input }: Input<{ cardId: string; reason: string }>, context: Context) {
    const card = find(context, ({ _id }) => _id === input?.cardId);
    if (!REASONS.includes(input?.reason ?? '')) throw new Refusal('Please choose a reason.');
    return mark(context, card, { isReported: true });
  },
  remindLater({ input }: Input<{ cardId: string; date: string }>, context: Context) {
    const { _id, cardName } = find(context, (card) => card._id === input?.cardId);
    const { person, now } = open(context);
    const at = MOMENT.test(input?.date ?? '') ? Date.parse(input!.date!) : Number.NaN;
    if (!(at > now)) throw new Refusal('Please choose a time that is still to come.');
    sendMessage(person, at, {
      title: 'Your reminder',
      body: `You wanted to come back to “${cardName}”.`,
      url: `kivo://primaryCard/${_id}`,
    });
    return { success: true };
  },

  /** The app sends one change at a time. */
  updateAdUserPreferences({ input }: Input<Preferences>, context: Context) {
    const { providerType, adId, carrier, isHelpful, isUnhelpful, userNotes, isReported } = input ?? {};
    const card = find(
      context,
      (one) => !!adId && one.adId === adId && one.providerType === providerType && one.carrier === carrier,
    );
    const given = [isHelpful, isUnhelpful, userNotes, isReported].filter((value) => value !== undefined);
    if (given.length !== 1) throw new Refusal('Please change one thing at a time.');
    if (userNotes?.some((note) => !note.trim())) throw new Refusal('A note needs some words.');
    if (isReported && !REASONS.includes(input?.reportDetails?.issue ?? ''))
      throw new Refusal('Please choose a reason.');
    mark(context, card, {
      ...(isHelpful !== undefined && liking(isHelpful)),
      ...(isUnhelpful !== undefined && disliking(isUnhelpful)),
      ...(userNotes && { userNotes }),
      ...(isReported && { isReported }),
    });
    return { _id: `preferences-${adId}` };
  },
};
