import * as v from 'valibot';
import { integer, optional, text } from '../reading';

type Fields = Pick<OAuthToken, 'accessToken' | 'refreshToken' | 'expiresIn' | 'apiEndPoint'>;

/** The user is signed in exactly while one of these is stored. */
export class OAuthToken {
  /** Reads the service's answer and the stored form, which are the same. */
  static readonly schema = v.pipe(
    v.object({ refresh_token: text, access_token: text, expires_in: integer, apiEndPoint: optional(text) }),
    v.transform((json) => new OAuthToken({
      accessToken: json.access_token, refreshToken: json.refresh_token, expiresIn: json.expires_in, apiEndPoint: json.apiEndPoint,
    })),
  );

  readonly accessToken!: string;
  readonly refreshToken!: string;
  /** In seconds, as the service gave it. */
  readonly expiresIn!: number;
  /** The API origin of this account; without one the default host serves it. */
  readonly apiEndPoint?: string;

  constructor(fields: Fields) {
    Object.assign(this, fields);
  }

  toJSON() {
    const { accessToken, refreshToken, expiresIn, apiEndPoint = null } = this;
    return { refresh_token: refreshToken, access_token: accessToken, expires_in: expiresIn, apiEndPoint };
  }

  /** Names no secret, so that none reaches a log. */
  toString() {
    return `OAuthToken{accessToken: ***, expiresIn: ${this.expiresIn}, refreshToken: ***, apiEndPoint: ${this.apiEndPoint ?? null}}`;
  }
}
