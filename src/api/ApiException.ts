interface Failure {
  statusCode?: number;
  message: string;
  errorBody?: string;
  requestUrl?: string;
  method?: string;
}

/** A call that the service refused, or that never reached it: then it has no status code. */
export class ApiException extends Error {
  override name = 'ApiException';
  readonly statusCode?: number;
  readonly errorBody?: string;
  readonly requestUrl?: string;
  readonly method?: string;

  constructor({ message, ...rest }: Failure) {
    super(message);
    Object.assign(this, rest);
  }

  /** The service's own error code, from the first entry of the body's context. */
  get qmErrorCode(): number | undefined {
    try {
      const code: unknown = JSON.parse(this.errorBody ?? '')?.context?.[0]?.code;
      const read = code === null || code === undefined || code === '' ? NaN : Number(code);
      return Number.isInteger(read) ? read : undefined;
    } catch {
      return undefined;
    }
  }

  override toString() {
    const { statusCode = null, message, errorBody = null, requestUrl = null, method = null } = this;
    return `ApiException{statusCode: ${statusCode}, message: ${message}, errorBody: ${errorBody}, requestUrl: ${requestUrl}, method: ${method}}`;
  }
}

export const hasStatus = (error: unknown, status: number): error is ApiException => error instanceof ApiException && error.statusCode === status;

/** There is one of that name or address already: the service says so by its status, of tags by a code of its own. */
export const isTaken = (error: unknown): boolean => hasStatus(error, 409) || (error instanceof ApiException && error.qmErrorCode === 301);

/** The service has decided, and would decide the same again; not so when it is out of order, busy or out of reach. */
export const isRefusal = (error: unknown): boolean => {
  const status = error instanceof ApiException ? (error.statusCode ?? 0) : 0;
  return status >= 400 && status < 500 && status !== 408 && status !== 429;
};

/** Nobody knows whether the service has done what was asked: its answer didn't come, or not to whoever stands before it. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof ApiException && (error.statusCode === undefined || error.statusCode === 502 || error.statusCode === 504);
