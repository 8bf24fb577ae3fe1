import { pictureAddress } from '../../components/image/pictureAddress';

/** A picture of the app's own folder. */
export const pictureOf = (path: string): string => pictureAddress(`kivo-app/${path}`);
