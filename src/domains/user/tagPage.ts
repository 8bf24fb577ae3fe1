import { config } from '../../config/config';

const host = config.website.replace(/^https:\/\//, '');

/** Without its "@". */
export const LONGEST_TAG = 25;

/** The public page of a tag, as people write it. */
export const tagPage = (tag: string): string => `${host}/${tag}`;
