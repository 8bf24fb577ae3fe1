// Plays the content service, by which texts change without a new app.
import { questions } from './questions';

const kinds = new Map(Object.values(questions).flatMap((group) => Object.entries(group)));

/** The questions of one kind. Nothing for a query that the service wouldn't understand. */
export function faqs(address: string) {
  // Its keys have to come as they are, with their brackets.
  const query = /\?pagination\[pageSize\]=(\d+)&filters\[faq_type\]\[name\]=([^&]+)$/.exec(address);
  if (!query) return undefined;
  const found = kinds.get(decodeURIComponent(query[2]!)) ?? [];
  return {
    data: found.slice(0, Number(query[1])).map(([question, answer], place) => ({
      id: place + 1,
      attributes: { question, answer },
    })),
  };
}

const NOTICE = 'filters[slug][$eq]=app-test&populate[0]=icon&populate[1]=image';

/** What everybody should know today. */
export function notices(address: string, images: string) {
  if (!address.endsWith(`?${NOTICE}`)) return undefined;
  const icon = `${images}/image/upload/v1664474594/kivo-app/icons/info.png`;
  return {
    data: [
      {
        id: 1,
        attributes: {
          backgroundColor: '#E2EEFF',
          icon: { data: { attributes: { url: icon } } },
          description: 'Transfers to banks rest on holidays',
          body: '<p>What you send on a holiday is on its way the next business day. Debit cards get it at once.</p>',
        },
      },
    ],
  };
}
