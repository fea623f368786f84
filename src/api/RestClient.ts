// The client under every endpoint group. A group is a function of its client, one line for each call, and a member of QmApi:
//   export const tagsApi = (client: RestClient) => ({
//     list: ({ page, name, sort }: { page: number; name?: string; sort?: Sort }) => client.list(Tag, 'tags', { page, sort, query: { name } }),
//     create: (name: string) => client.post(Tag, 'tags/', { name }),
//     delete: (tagId: string) => client.delete(path`tags/${tagId}`),
//   });
import * as v from 'valibot';
import { reportedAddress } from '../platform/reportedAddress';
import { ApiException } from './ApiException';
import { count, read, type Schema } from './reading';
import { type Sort, sortQuery } from './Sort';

type Value = string | undefined;
/**
 * Filters: sent as `query[name]`, as `query[name][inner]` for a map, as `query[name][]` for each text of a list.
 * Undefined ones are left out, empty texts are sent.
 */
export type Filters = Record<string, Value | readonly string[] | Record<string, Value>>;
/** Query entries as they go out; one with several values is repeated. */
type Params = Record<string, string | readonly string[]>;
export type Headers = Record<string, string>;

export interface ListOptions {
  page?: number;
  perPage?: number;
  sort?: Sort;
  query?: Filters;
  stats?: Record<string, Value>;
}

export interface Pager {
  currentPage: number;
  totalItems: number;
  totalPages: number;
}

/** One page of a list, with its place in the whole. */
export interface ApiListResult<T> {
  data: T[];
  pagination: Pager;
}

export interface ClientOptions {
  /** Read at every request, so that a changed address holds from the next one on. Ends with a slash. */
  address: () => string;
  headers?: () => Headers;
  /** Obtains a new access token in place of the one that the service refused, before the one repeat of a request. */
  renew?: (refused: Headers) => Promise<void>;
  /** Hands on what is awaited, or keeps it from who may not hear it any more. */
  guard?: <T>(work: Promise<T>) => Promise<T>;
  userAgent?: () => string;
  /** Takes the date of each answer, and when its request set out. */
  onDate?: (date: string | null, setOut: number) => void;
  /** Limits the wait for the answer's headers, in ms. */
  timeout?: number;
}

/** What a request has made that the service has accepted, as far as the answer can be read. */
export interface Accepted<T> {
  id?: string;
  item?: T;
  /** What is wrong with the answer. */
  problem?: unknown;
}

interface Call {
  params?: Params;
  body?: unknown;
  headers?: Headers;
  /** For a call that takes the service longer than others, in ms. */
  timeout?: number;
}

export interface Answer {
  status: number;
  body: unknown;
  headers: { get(name: string): string | null };
}

/** Puts values into a path, each as one encoded segment. */
export const path = (parts: TemplateStringsArray, ...values: string[]) =>
  parts.reduce((whole, part, i) => whole + segment(values[i - 1] ?? '') + part);

/** Dots alone would lead to another path, even when encoded: encoded twice they are a name that the service doesn't know. */
const segment = (value: string) =>
  encodeURIComponent(/^\.\.?$/.test(value) ? value.replaceAll('.', '%2E') : value).replaceAll('%3A', ':');

/** Commas stay: they stand between the ids of up to 1,000 lists, and servers refuse addresses of more than 8 kB. */
const encode = (text: string) =>
  encodeURIComponent(text).replace(/[!'()*]/g, (c) => `%${c.charCodeAt(0).toString(16).toUpperCase()}`).replaceAll('%20', '+').replaceAll('%2C', ',');

const pagerHeaders = v.object({ currentPage: count, totalItems: count, totalPages: count });

const isList = (value: unknown): value is readonly string[] => Array.isArray(value);

/** Filters as query entries, for calls that aren't paged. */
export function filterParams(filters: Filters, name = 'query'): Params {
  const params: Params = {};
  const put = (key: string, value: Value | readonly string[]) => {
    if (value !== undefined) params[name + key] = value;
  };
  for (const [key, value] of Object.entries(filters)) {
    if (isList(value)) put(`[${key}][]`, value);
    else if (typeof value === 'object') for (const [inner, one] of Object.entries(value)) put(`[${key}][${inner}]`, one);
    else put(`[${key}]`, value);
  }
  return params;
}

export const listParams = ({ page = 1, perPage = 50, sort, query = {}, stats = {} }: ListOptions): Params => ({
  ...filterParams(query), ...filterParams(stats, 'stats'), ...(sort && sortQuery(sort)), page: String(page), perPage: String(perPage),
});

export class RestClient {
  private readonly options: ClientOptions;

  constructor(options: ClientOptions) {
    this.options = options;
  }

  async get<T>(schema: Schema<T>, to: string, call: Call = {}): Promise<T> {
    return read(schema, (await this.send('get', to, call)).body, reportedAddress(to));
  }

  async post<T>(schema: Schema<T>, to: string, body?: unknown, call: Call = {}): Promise<T> {
    return read(schema, (await this.send('post', to, { ...call, body })).body, to);
  }

  /** A post that must not be repeated by mistake: once the service has accepted it, it never fails. `id` names the member that holds it. */
  async submit<T>(schema: Schema<T>, id: keyof T & string, to: string, body: unknown, call: Call = {}): Promise<Accepted<T>> {
    const answer = (await this.send('post', to, { ...call, body })).body;
    const known = (answer as Partial<T> | undefined)?.[id];
    try {
      return { id: String(known), item: read(schema, answer, to) };
    } catch (problem) {
      return { id: known ? String(known) : undefined, problem };
    }
  }

  /** A post whose answer's body tells nothing more. */
  async command(to: string, body?: unknown): Promise<void> {
    await this.send('post', to, { body });
  }

  async delete(to: string, params?: Record<string, string>): Promise<void> {
    await this.send('delete', to, { params });
  }

  /** One page of a list. */
  async list<T>(item: Schema<T>, to: string, options: ListOptions, call: Call = {}): Promise<ApiListResult<T>> {
    const answer = await this.send(call.body === undefined ? 'get' : 'post', to, { ...call, params: { ...listParams(options), ...call.params } });
    const headers = answer.headers;
    return {
      data: read(v.array(item), answer.body, to),
      pagination: read(pagerHeaders, {
        currentPage: headers.get('currentpage'), totalItems: headers.get('totalcount'), totalPages: headers.get('totalpages'),
      }, `${to}: paging`),
    };
  }

  /** An object whose keys are data. The service sends an empty array when it has no entries. */
  async map<T>(item: Schema<T>, to: string, call: Call = {}): Promise<Record<string, T>> {
    const { body } = await this.send('get', to, call);
    return typeof body === 'object' && body !== null && !Array.isArray(body) ? read(v.record(v.string(), item), body, to) : {};
  }

  /** What the client adds to every request. */
  get headers(): Headers {
    return this.options.headers?.() ?? {};
  }

  /** The address that a request to this path goes to. */
  url(to: string, params: Params = {}): string {
    const query = Object.entries(params).flatMap(([key, value]) => [value].flat().map((one) => `${encode(key)}=${encode(one)}`)).join('&');
    return this.options.address() + to + (query && `?${query}`);
  }

  /** For requests that go another way than `send`. */
  guarded<T>(work: Promise<T>): Promise<T> {
    return this.options.guard?.(work) ?? work;
  }

  /** Sends a request, once more after a renewed sign-in, and throws unless the service accepted it. */
  async send(method: 'get' | 'post' | 'delete', to: string, call: Call = {}): Promise<Answer> {
    const own = this.headers;
    let answer = await this.guarded(this.attempt(method, to, call, own));
    if (answer.status === 401 && this.options.renew) {
      await this.guarded(this.options.renew(own));
      answer = await this.guarded(this.attempt(method, to, call, this.headers));
    }
    if (answer.status >= 200 && answer.status < 300) return { ...answer, body: parsed(answer.text) };
    throw new ApiException({ statusCode: answer.status, message: answer.reason, errorBody: answer.text, requestUrl: answer.url, method });
  }

  private async attempt(method: string, to: string, { params, body, headers, timeout = this.options.timeout ?? 15_000 }: Call, own: Headers) {
    const url = this.url(to, params);
    const abort = new AbortController();
    const giveUp = () => abort.abort(new Error('The service did not answer in time'));
    let timer = setTimeout(giveUp, timeout);
    const setOut = Date.now();
    try {
      const response = await fetch(url, {
        method: method.toUpperCase(),
        headers: {
          'content-type': 'application/json; charset=utf-8',
          ...(this.options.userAgent && { 'user-agent': this.options.userAgent() }),
          ...headers,
          ...own,
        },
        body: body === undefined ? undefined : JSON.stringify(body),
        signal: abort.signal,
      });
      this.options.onDate?.(response.headers.get('date'), setOut);
      clearTimeout(timer);
      timer = setTimeout(giveUp, 60_000);
      const text = await response.text().catch((error: unknown) => {
        // What the service has accepted is done, also when the rest of the answer is lost.
        if (method === 'get' || !response.ok) throw error;
        return '';
      });
      return { url, status: response.status, reason: response.statusText, headers: response.headers, text };
    } catch (error) {
      throw new ApiException({ message: error instanceof Error ? error.message : String(error), requestUrl: url, method });
    } finally {
      clearTimeout(timer);
    }
  }
}

/** The JSON value of a body, its text when it is none, nothing when it is empty. */
function parsed(body: string): unknown {
  if (body === '') return undefined;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

/** What the classes of API calls have in common: the client that their calls go through. */
export abstract class RestApi {
  readonly client: RestClient;

  constructor(client: RestClient) {
    this.client = client;
  }
}
