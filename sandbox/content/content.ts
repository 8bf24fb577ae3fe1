// Simulates the content service, which delivers texts that can change without an update of the app.
import { questions } from './questions';

const kinds = new Map(Object.values(questions).flatMap((group) => Object.entries(group)));

/** The questions of one type. Returns `undefined` for a query that the real service wouldn't accept. */
export function faqs(address: string) {
  // The service only accepts brackets that aren't encoded.
  const query = /\?pagination\[pageSize\]=(\d+)&filters\[faq_type\]\[name\]=([^&]+)$/.exec(address);
  if (!query) return undefined;
  const found = kinds.get(decodeURIComponent(query[2]!)) ?? [];
  return {
    data: found.slice(0, Number(query[1])).map(([question, answer], index) => ({
      id: index + 1,
      attributes: { question, answer },
    })),
  };
}

const NOTICE = 'filters[slug][$eq]=app-test&populate[0]=icon&populate[1]=image';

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
          description: 'No bank transfers on holidays',
          body: '<p>If you withdraw to your bank on a holiday, the transfer starts on the next business day. Debit cards still get the money within minutes.</p>',
        },
      },
    ],
  };
}
