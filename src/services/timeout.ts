import { RequestError } from './requestError';

export const aMinute = 60_000;
export const anHour = 60 * aMinute;

/** Rejects with a `network` error if the task takes too long. A late result is ignored. */
export function withTimeout<T>(task: Promise<T>, milliseconds = 30_000): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new RequestError('network')), milliseconds);
    void task.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
