import { RequestError } from './requestError';

export const aMinute = 60_000;
export const anHour = 60 * aMinute;

/** Rejects with a `network` error if the task takes too long. A late result is ignored. */
export const withTimeout = <T>(task: Promise<T>, milliseconds = 30_000): Promise<T> =>
  orAfter(task, milliseconds, () => {
    throw new RequestError('network', { timedOut: true });
  });

/** Resolves to the task's result or, if it takes too long, to that of `otherwise`. */
export function orAfter<T, Late>(
  task: Promise<T>,
  milliseconds: number,
  otherwise: () => Late,
): Promise<T | Late> {
  let timer: ReturnType<typeof setTimeout>;
  const late = new Promise<void>((resolve) => (timer = setTimeout(resolve, milliseconds)));
  return Promise.race([task, late.then(otherwise)]).finally(() => clearTimeout(timer));
}
