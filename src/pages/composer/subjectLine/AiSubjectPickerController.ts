import { compareStructural, reaction } from 'mobx';
import type { SubjectWish } from '../../../api/ai';
import { QmApi } from '../../../api/QmApi';
import { load } from '../../../global/data/load';
import { showErrorSnackBar } from '../../../global/overlays';
import { strings } from '../../../l10n';
import type { BusinessPickerArgs } from '../../../navigation/arguments';
import { type Controller, find } from '../../../navigation/scope';

/** What a subject line is to be like, and the lines that the service has written for that. */
export class AiSubjectPickerController implements Controller {
  /** Separated by commas; none until the user types. */
  keywords?: string;
  business: BusinessPickerArgs = { searchText: '' };
  useEmoji = false;
  readonly subjects = load(() => find(QmApi).ai.messageSubjects(this.wish));

  /** Lines written for another wish don't count. */
  onInit() {
    return [reaction(() => this.wish, this.clear, { equals: compareStructural, fireImmediately: true })];
  }

  /** Nobody waits for an answer any more. */
  onClose() {
    this.clear();
  }

  get keywordsError(): string | undefined {
    if (this.keywords === '') return strings.thisFieldCantBeEmpty;
    return this.wish.keywords.length > 3 ? strings.enterUpTo3Keywords : undefined;
  }

  get isValid(): boolean {
    const { keywords } = this.wish;
    return keywords.some((word) => word !== '') && keywords.length <= 3 && this.business.businessType !== undefined;
  }

  setKeywords(text: string) {
    this.keywords = text;
  }

  async generate() {
    await this.subjects.run();
    if (this.subjects.state !== 'error') return;
    this.clear();
    showErrorSnackBar(strings.errorGeneratingAiSubjectLine);
  }

  clear() {
    this.subjects.set([]);
  }

  private get wish(): SubjectWish {
    return {
      language: strings.localeName,
      keywords: (this.keywords ?? '').split(',').map((word) => word.trim()),
      useEmoji: this.useEmoji,
      industry: this.business.businessType?.name ?? '',
    };
  }
}
