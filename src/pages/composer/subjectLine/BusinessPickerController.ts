import { reaction } from 'mobx';
import { type BusinessType, YreApi } from '../../../api/YreApi';
import { load } from '../../../global/data/load';
import { showErrorSnackBar } from '../../../global/overlays';
import { strings } from '../../../l10n';
import type { BusinessPickerArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';

/** How long a text stays the same before it is searched for, in ms. */
const pause = 500;

/** Kinds of business, found by a text. */
export class BusinessPickerController implements Controller {
  searchText: string;
  /** Those that fit the text, and after them others that the service suggests. */
  readonly found = load(async (): Promise<BusinessType[]> => {
    const { searchText } = this;
    if (searchText === '') return [];
    if (searchText !== this.before.searchText) await new Promise((resolve) => setTimeout(resolve, pause));
    // A later text has a search of its own.
    return searchText === this.searchText ? find(YreApi).industries(strings.localeName, searchText) : [];
  });
  private readonly before: BusinessPickerArgs;

  constructor(before: BusinessPickerArgs) {
    this.before = before;
    this.searchText = before.searchText;
  }

  onInit() {
    return [reaction(() => this.searchText, () => void this.search(), { fireImmediately: true })];
  }

  /** Nobody waits for an answer any more. */
  onClose() {
    this.found.set([]);
  }

  isChosen({ id }: BusinessType): boolean {
    return id === this.before.businessType?.id;
  }

  choose(businessType: BusinessType | undefined) {
    Navigation.businessPicker.back({ searchText: this.searchText, businessType });
  }

  /** Keeps the choice that there was, and what was searched for. */
  cancel() {
    this.choose(this.before.businessType);
  }

  private async search() {
    await this.found.run();
    if (this.found.state === 'error') showErrorSnackBar(strings.errorFindingBusinessType);
  }
}
