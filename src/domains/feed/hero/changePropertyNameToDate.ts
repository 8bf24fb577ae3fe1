import type { GraphPoint } from '../../../operations/feedResponses';

/** Charts read the month from `date`. */
export const changePropertyNameToDate = (points?: readonly GraphPoint[]): GraphPoint[] | undefined =>
  points?.map((point) => ({ ...point, date: point['yyyy-mm'] }));
