import { scoring } from '../../platform/scoring';

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && !!value;

/** Converts the score into the format of the backend. Some phones encode the JSON twice. */
export function readScore(text: string) {
  const value: unknown = JSON.parse(text);
  const score: unknown = typeof value === 'string' ? JSON.parse(value) : value;
  if (!isRecord(score) || typeof score.scorevalue !== 'number') return undefined;
  return {
    score: score.scorevalue,
    scoreId: String(score.scoreid),
    probability: Number(score.probability),
    prosperasResponse: {},
  };
}

/** Rejects if the phone can't calculate a score. */
export const findScore = async () => readScore(await scoring.getScore());
