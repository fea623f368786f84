import * as v from 'valibot';
import { count, date, integer, optional, text } from '../reading';

/** The groups of files; `all` and `folder` are only choices of the type filter. */
export const QmFileType = v.picklist(['all', 'audio', 'video', 'photo', 'document', 'folder']);
export type QmFileType = v.InferOutput<typeof QmFileType>;

/** A file of the account's library. An image has its width and height among the properties. */
export const QmFile = v.object({
  fileId: text, name: text, extension: text, fileSize: integer, group: QmFileType, href: text, url: text, thumbnail: optional(text),
  properties: v.array(v.object({ name: text, value: v.optional(v.unknown()) })), createdOn: date,
});
export type QmFile = v.InferOutput<typeof QmFile>;

export const QmFolder = v.object({ folderId: text, name: text, size: integer, createdOn: date });
export type QmFolder = v.InferOutput<typeof QmFolder>;

/** The library's limit and what is in use, in bytes. */
export const Quota = v.object({ limit: count, usage: count });
export type Quota = v.InferOutput<typeof Quota>;
