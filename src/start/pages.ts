import { Navigation } from '../navigation/Navigation';
import type { Pages } from '../navigation/Navigator';
import type { PageImport } from '../navigation/views';
import { signInPages } from './signInPages';

/** The list of the signed-in pages is long, and who signs in starts without it. */
const later = (name: string): PageImport => () => import('./mainPages').then(({ mainPages }) => mainPages[name as keyof typeof mainPages]());

const others = Object.fromEntries(Object.keys(Navigation).map((name) => [name, later(name)])) as Pages;

/** The view behind each route. */
export const pages: Pages = { ...others, ...signInPages };
