/** The wrapper around the service's responses, whatever their HTTP status. */
export interface Envelope<T = unknown> {
  /** 0 on success, else the number of a business error. */
  code: number;
  success: boolean;
  /** The payload. Null on error, or if there is nothing to return. */
  data: T;
  /** The service's message, in the language of the request's `language` header. */
  message: string;
  /** 401 when the session has ended. */
  status?: number;
}
