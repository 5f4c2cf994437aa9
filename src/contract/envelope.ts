/** What the service answers to every request, whatever the HTTP status says. */
export interface Envelope<T = unknown> {
  /** 0 on success, else the number of a business error. */
  code: number;
  success: boolean;
  /** The payload; null when the request failed or has nothing to tell. */
  data: T;
  /** The service's own words, in the language the build asked for. */
  message: string;
  /** 401 when the session has ended. */
  status?: number;
}
