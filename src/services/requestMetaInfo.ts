import { fetcher } from '../api/fetcher';
import { config } from '../config/config';
import type { MetaInfo } from '../stores/meta';

/** Loads general data of the service, such as its plans and the oldest supported app versions. */
export const requestMetaInfo = () => fetcher<MetaInfo>(`${config.apiUrl}/getMetaInfoV2`);
