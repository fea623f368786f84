// The built app, served as a web server would: compressed, cached by hashed names, with the start page for the app's own addresses.
import { readFile, stat } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Handler } from 'hono';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8', '.js': 'text/javascript; charset=utf-8', '.css': 'text/css; charset=utf-8', '.json': 'application/json',
  '.map': 'application/json', '.svg': 'image/svg+xml', '.png': 'image/png', '.jpg': 'image/jpeg', '.webp': 'image/webp', '.ico': 'image/x-icon',
  '.ttf': 'font/ttf', '.woff2': 'font/woff2', '.wasm': 'application/wasm', '.txt': 'text/plain; charset=utf-8',
};
/**
 * Images other than SVG, and WOFF2 fonts, are compressed already and go out as they are.
 */
const packable = /^text|javascript|json|wasm|svg|ttf/;

interface Packed {
  changed: number;
  plain: Uint8Array<ArrayBuffer>;
  /**
   * The promise is kept, not its result, so requests that arrive during the packing wait for the
   * same work.
   */
  br?: Promise<Uint8Array<ArrayBuffer>>;
  gzip?: Promise<Uint8Array<ArrayBuffer>>;
}

/** For all services of the process: each test starts one of its own. */
const files = new Map<string, Packed>();

async function load(path: string): Promise<Packed | undefined> {
  const info = await stat(path).catch(() => undefined);
  if (!info?.isFile()) return undefined;
  const known = files.get(path);
  // An unchanged modification time reuses the entry with its packed forms. After a new build the
  // entry is replaced whole, so no packed form of the old content remains.
  if (known?.changed === info.mtimeMs) return known;
  const file = { changed: info.mtimeMs, plain: new Uint8Array(await readFile(path)) };
  files.set(path, file);
  return file;
}

export function site(folder: string): Handler {
  return async (c) => {
    let path: string;
    try {
      // Decoding comes before normalizing, so that encoded dots and slashes are resolved too. A
      // malformed escape such as `%zz` throws and ends in the 400 below.
      path = normalize(decodeURIComponent(new URL(c.req.url).pathname));
    } catch {
      return c.text('Bad request', 400);
    }
    // `normalize` of an absolute path never leads above its root, so nothing outside the folder can be named.
    let file = path === '/' ? undefined : await load(join(folder, path));
    if (!file) {
      // An extension means a file was wanted: `/missing.js` gets 404, while `/contacts/C1` is an
      // address of the app and gets the start page.
      if (extname(path)) return c.text('Not found', 404);
      // Type and caching are read from `path` below, so it has to follow the file that is really
      // sent.
      path = '/index.html';
      file = await load(join(folder, path));
      if (!file) return c.text('The app is not built yet: npm start builds it', 404);
    }
    const type = types[extname(path)] ?? 'application/octet-stream';
    c.header('Content-Type', type);
    // A hashed name may be kept for a year, 31,536,000 seconds; the start page must be asked for
    // again, or a browser would go on loading the scripts of an old build.
    c.header('Cache-Control', /[.-][0-9a-f]{32}\b/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
    if (!packable.test(type)) return c.body(file.plain);
    // Set before the coding is chosen, so that a cache also keeps the plain answer apart from the
    // packed ones.
    c.header('Vary', 'Accept-Encoding');
    const accepted = c.req.header('accept-encoding') ?? '';
    const coding = /\bbr\b/.test(accepted) ? 'br' : /\bgzip\b/.test(accepted) ? 'gzip' : undefined;
    if (!coding) return c.body(file.plain);
    c.header('Content-Encoding', coding);
    return c.body(await (file[coding] ??= pack[coding](file.plain)));
  };
}

const pack = {
  // Brotli's default quality in Node is 11, its slowest; 5 keeps the first request for a file
  // short.
  br: async (data: Uint8Array) => new Uint8Array(await promisify(brotliCompress)(data, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } })),
  gzip: async (data: Uint8Array) => new Uint8Array(await promisify(gzip)(data)),
};
