/*
 * Turns the choices made for an email into a written message and then moves on to the page that
 * fits the result. The work and the navigation are kept apart: onReady asks the service and only
 * stores its result in outcome, while the reaction from onInit waits for that result and for this
 * page to be on top before it calls leave. A message that is ready while another page lies above
 * is thus held back until that page is gone.
 */
import { when } from 'mobx';
import type { EmailWish } from '../../api/ai';
import type { NewsletterContent } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { overlays, showErrorSnackBar } from '../../global/overlays';
import type { EmailChoices } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';

/**
 * Only undefined counts as missing, so an empty string passes. With just language and topic
 * chosen, the exception lists industry, emailType, tone, theme and templateType.
 */
const required = ['language', 'industry', 'emailType', 'topic', 'tone', 'theme', 'templateType'] as const;

class IncompleteEmailOptionsException extends Error {
  override readonly name = 'IncompleteEmailOptionsException';
}

function complete(wish: EmailChoices = {}): EmailWish {
  const missing = required.filter((name) => wish[name] === undefined);
  if (missing.length > 0) throw new IncompleteEmailOptionsException(`Missing fields: ${missing.join(', ')}`);
  return wish as EmailWish;
}

type Outcome = { content: NewsletterContent } | { problem: string };

/** Has a message written. The editor then opens with it; when that fails, the choices show again. */
export class EmailGenerateStepController implements Controller {
  /** None while the service writes. */
  private outcome?: Outcome;
  private readonly wish: EmailChoices;
  private readonly routeKey: string;

  constructor(wish: EmailChoices, routeKey: string) {
    this.wish = wish;
    this.routeKey = routeKey;
  }

  onInit() {
    // A link may have opened another page above this one.
    return [when(() => this.outcome !== undefined && overlays.topRoute === this.routeKey, () => this.outcome && this.leave(this.outcome))];
  }

  async onReady() {
    try {
      const { ai, newsletters } = find(QmApi);
      // complete runs first, so incomplete choices throw before the service is asked for anything.
      const content = await newsletters.editorContent(await ai.generateEmail(complete(this.wish)));
      if (!content.jsonContent) throw new Error('The message has no content');
      this.outcome = { content };
    } catch (error) {
      // Only the exception for incomplete choices is shown in its own words; other failures get
      // the general text.
      this.outcome = { problem: error instanceof IncompleteEmailOptionsException ? String(error) : 'An error occurred' };
    }
  }

  private leave(outcome: Outcome) {
    if ('problem' in outcome) {
      goBack(this.routeKey);
      showErrorSnackBar(outcome.problem);
    } else {
      void Navigation.createNewsletterHtmlMessage.pushAndRemoveUntil(outcome, (name) => name === 'createNewsletter' || name === 'main');
    }
  }
}
