/*
 * Asks the service to write messages and subject lines from a description of what is wanted. Both
 * calls unwrap the answer, so callers get the bare id or the bare list of subjects.
 */
import * as v from 'valibot';
import { anyText, texts } from './reading';
import type { RestClient } from './RestClient';

export type EmailType = 'welcome' | 'followUp' | 'sale' | 'invitation' | 'milestoneOrAnniversary' | 'announcement' | 'newsletter' | 'educational';
export type ToneOption = 'convincing' | 'formal' | 'inspirational' | 'informative' | 'friendly' | 'neutral';
/**
 * These texts go to the service exactly as spelled here, so changing one changes the request.
 */
export type DesignTheme = 'bright' | 'dark' | 'joyfull' | 'modern' | 'pastel' | 'default';
export type LayoutOption = 'blank' | 'oneColumn';

/** What a generated message is to be like. */
export interface EmailWish {
  language: string;
  industry: string;
  tone: ToneOption;
  theme: DesignTheme;
  templateType: LayoutOption;
  emailType: EmailType;
  topic: string;
  /**
   * When undefined it is missing from the request, because `JSON.stringify` drops such members.
   */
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
  // Sets no timeout of its own, so the client's limit holds: 15 seconds unless its options say
  // otherwise.
  messageSubjects: async ({ language, keywords, useEmoji, industry }: SubjectWish) =>
    (await client.post(v.object({ subjects: texts }), 'ai/generate-message-subjects', { language, keywords, useEmoji, industry })).subjects,
});
