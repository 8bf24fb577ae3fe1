const ANSWER_MS = 30_000;

/**
 * The answer of a call that has to end: one that stays out counts as a lost connection. Only for calls that may be
 * sent again, so never around a payment.
 */
export function inTime<T>(call: Promise<T>): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout>;
  const end = new Promise<undefined>((resolve) => {
    timer = setTimeout(resolve, ANSWER_MS, undefined);
  });
  return Promise.race([call, end]).finally(() => clearTimeout(timer));
}
