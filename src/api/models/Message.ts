import * as v from 'valibot';
import { escapeMarkup } from '../../format/markup';
import { count, optional, text } from '../reading';

/** Where the service copies a content from, such as an earlier newsletter. */
interface MessageContentSource {
  resourceId: string;
  resourceType: 'newsletter';
}

/** What a message says. The service gives no source, and copies one that it is given. */
export const MessageContent = v.object({ html: optional(text), plain: optional(text) });
export type MessageContent = v.InferOutput<typeof MessageContent> & { source?: MessageContentSource };

/** The text to show of a content, empty when it has none. */
export const bestContent = ({ html, plain }: MessageContent) => html || plain || '';

/** The page that shows a content, none when it is empty. A plain text keeps its lines, and its characters are no markup. */
export const previewHtml = ({ html, plain }: MessageContent) =>
  html || (plain ? `<!doctype html><body style="font: 16px/1.5 sans-serif; white-space: pre-wrap; overflow-wrap: anywhere">${escapeMarkup(plain)}` : undefined);

/** A content as it goes out: all its members are always there. */
export const contentBody = ({ html, plain, source }: MessageContent) => ({ html: html ?? null, plain: plain ?? null, source: source ?? null });

/** A tracked link and how often it was clicked. */
export const ClickTrack = v.object({ clickTrackId: text, url: text, name: text, amount: v.nullish(count, 0) });
export type ClickTrack = v.InferOutput<typeof ClickTrack>;
