import { config } from '../../config/config';

export interface Faq {
  id: number;
  attributes: { question: string; answer: string };
}

export interface NoticeRecord {
  attributes: {
    backgroundColor?: string;
    icon?: { data?: { attributes?: { url?: string } } };
    description?: string;
    body?: string;
  };
}

/** The content service doesn't decode the brackets in parameter names, so only the values are encoded. */
const faqsOf = (type: string) =>
  `${config.contentUrl}/api/faqs?pagination[pageSize]=100&filters[faq_type][name]=${encodeURIComponent(type)}`;

const notice = `${config.contentUrl}/api/apps?filters[slug][$eq]=app-test&populate[0]=icon&populate[1]=image`;

export const addresses = { faqsOf, notice };
