import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** Thrown by a route, it becomes the service's answer: `throw new ServiceError(409, 1008, 'There is another resource with the same name')`. */
export class ServiceError extends Error {
  readonly httpStatus: ContentfulStatusCode;
  readonly code: number;
  readonly context: unknown[];

  constructor(httpStatus: ContentfulStatusCode, code: number, message: string, context: unknown[] = []) {
    super(message);
    this.httpStatus = httpStatus;
    this.code = code;
    this.context = context;
  }

  toJSON() {
    return { httpStatus: this.httpStatus, code: this.code, message: this.message, context: this.context };
  }
}

export const notFound = () => new ServiceError(404, 1013, 'Resource not found');

/** A field of the body or the query that the service does not accept. */
export const invalid = (fieldName: string, errorDescription: string) =>
  new ServiceError(400, 1000, 'Validation error', [{ fieldName, errorDescription }]);
