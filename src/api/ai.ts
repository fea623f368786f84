import * as v from 'valibot';
import { anyText, texts } from './reading';
import type { RestClient } from './RestClient';

/** What a generated message is to be like. */
export interface EmailWish {
  language: string;
  industry: string;
  tone: string;
  theme: string;
  templateType: string;
  emailType: string;
  topic: string;
  emailTargetGroup?: string;
}

export interface SubjectWish {
  language: string;
  keywords: string[];
  useEmoji: boolean;
  industry: string;
}

export const aiApi = (client: RestClient) => ({
  /** Gives the id of the generated newsletter, whose content is then there to load. Writing it may take a minute. */
  generateEmail: async ({ language, industry, tone, theme, templateType, emailType, topic, emailTargetGroup }: EmailWish) =>
    (await client.post(v.object({ id: anyText }), 'ai/generate-message', {
      language, industry, tone, theme, templateType, editorEngine: 'yre', emailType, topic, emailTargetGroup,
    }, { timeout: 90_000 })).id,
  messageSubjects: async ({ language, keywords, useEmoji, industry }: SubjectWish) =>
    (await client.post(v.object({ subjects: texts }), 'ai/generate-message-subjects', { language, keywords, useEmoji, industry })).subjects,
});
