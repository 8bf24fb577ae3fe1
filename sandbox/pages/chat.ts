import { questions } from '../content/questions';
import type { World } from '../world';
import type { PartnerResponse, Visit } from './partnerPage';
import { escapeHtml, shortPage } from './shortPage';

interface Line {
  isOwn: boolean;
  text: string;
}

const conversationsByWorld = new WeakMap<World, Map<string, Line[]>>();

const wordsOf = (text: string) => new Set(text.toLowerCase().match(/[a-z]{4,}/g));

/** The answer to the known question that shares most words with the text. */
function answerTo(text: string): string {
  const askedWords = wordsOf(text);
  const all = Object.values(questions).flatMap((group) => Object.values(group).flat());
  const [best] = all
    .map(([question, answer]) => ({
      answer,
      common: [...wordsOf(question)].filter((word) => askedWords.has(word)).length,
    }))
    .sort((a, b) => b.common - a.common);
  return best?.common
    ? best.answer
        .replace(/<\/li>/g, ' ')
        .replace(/<[^>]+>/g, '')
        .replace(/&amp;/g, '&')
    : 'Thank you. Somebody of our team reads this and answers here soon.';
}

const style = `<style>
  body { text-align: left; max-width: 560px; margin: auto } h1 { font-size: 26px } h2 { font-size: 18px; margin: 28px 0 4px }
  summary { padding: 10px 0; cursor: pointer } details { border-bottom: 1px solid #e5e3df }
  ol { list-style: none; padding: 0; display: flex; flex-direction: column; gap: 8px }
  li[data-own] { align-self: flex-end; background: #1c1b1a; color: #fff }
  ol li { align-self: flex-start; padding: 10px 14px; border-radius: 16px; background: #f1efec; max-width: 80%; overflow-wrap: anywhere }
  form { display: flex; gap: 8px } input { flex: 1; min-width: 0; padding: 12px; font: inherit }
  form button { width: auto; margin: 0 }
</style>`;

/** Simulates the support chat: a list of common questions, and an anonymous conversation. */
export function chatPage({ world, url }: Visit): PartnerResponse {
  const conversation = url.searchParams.get('conversation');
  if (!conversation) return undefined;
  const conversations = conversationsByWorld.get(world) ?? new Map<string, Line[]>();
  conversationsByWorld.set(world, conversations);
  const lines = conversations.get(conversation) ?? [];
  const text = url.searchParams.get('text')?.trim();
  if (text) {
    conversations.set(conversation, [
      ...lines,
      { isOwn: true, text },
      { isOwn: false, text: answerTo(text) },
    ]);
    return { location: `${url.pathname}?${new URLSearchParams({ conversation })}#end` };
  }
  const categories = Object.entries(questions).map(([name, kinds]) => {
    const entries = Object.values(kinds).flat();
    return `<details><summary>${escapeHtml(name)}</summary>${entries.map(([question, answer]) => `<h3>${escapeHtml(question)}</h3>${answer}`).join('')}</details>`;
  });
  const messages = lines.map((line) => `<li${line.isOwn ? ' data-own' : ''}>${escapeHtml(line.text)}</li>`);
  return shortPage(
    'Support',
    `${style}<h1>How can we help?</h1>${categories.join('')}
<h2>Chat with us</h2>
<ol aria-label="Conversation">${messages.join('') || '<li>Hello! What can we do for you?</li>'}</ol>
<form id="end"><input type="hidden" name="conversation" value="${escapeHtml(conversation)}" />
<input name="text" aria-label="Message" placeholder="Write a message" required autocomplete="off" /><button>Send</button></form>`,
  );
}
