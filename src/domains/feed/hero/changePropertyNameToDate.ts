import type { GraphPoint } from '../../../operations/feedAnswers';

/** The same points with their month where charts look for it. */
export const changePropertyNameToDate = (points?: readonly GraphPoint[]): GraphPoint[] | undefined =>
  points?.map((point) => ({ ...point, date: point['yyyy-mm'] }));
