import { fetcher } from '../api/fetcher';
import { config } from '../config/config';
import type { MetaInfo } from '../stores/meta';

/** What the service says of itself: its plans, and the oldest versions that may still be used. */
export const requestMetaInfo = () => fetcher<MetaInfo>(`${config.apiUrl}/getMetaInfoV2`);
