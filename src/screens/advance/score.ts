import { scoring } from '../../platform/scoring';

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && !!value;

/** The phone's answer as the backend keeps it. Some phones write their JSON into JSON once more. */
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

/** Fails where the phone can't score anybody. */
export const findScore = async () => readScore(await scoring.getScore());
