import { config } from '../../config/config';

const host = config.website.replace(/^https:\/\//, '');

/** The "@" doesn't count. */
export const LONGEST_TAG = 25;

/** The address of a tag's public page, without "https://". */
export const tagPage = (tag: string): string => `${host}/${tag}`;
