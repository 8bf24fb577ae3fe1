import { config } from '../../config/config';

const host = config.website.replace(/^https:\/\//, '');

/** The public page of a tag, as people write it. */
export const tagPage = (tag: string): string => `${host}/${tag}`;
