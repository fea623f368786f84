// The base of forms that change texts of a contact list. Only what the user changes is checked and sent; all else stays as the
// service has it. In the page:
//   <QmTextField {...c.field('city')} label={strings.city} />
import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { campaignChanges } from '../../global/changes';
import type { Controller } from '../../navigation/scope';
import type { Bound } from '../../widgets/controls/bound';

export abstract class CampaignEditController<Field extends string> implements Controller {
  /** As the service answered last: a setting may still be on its way when the form opens. */
  protected list: CampaignDetails;
  protected readonly routeKey: string;
  private readonly typed = new Map<Field, string>();

  constructor(list: CampaignDetails, routeKey: string) {
    this.list = list;
    this.routeKey = routeKey;
  }

  protected abstract stored(): Record<Field, string>;
  /** What is wrong with a text; blanks around it don't count. */
  protected abstract problem(field: Field, text: string): string | undefined;

  onInit() {
    return [campaignChanges.follow((id, now) => now && id === this.list.campaignId && this.follow(now))];
  }

  field(name: Field): { text: Bound<string>; error?: string } {
    const text = this.typed.get(name);
    return {
      text: { value: text ?? this.stored()[name], set: (typed) => this.type(name, typed) },
      error: text === undefined ? undefined : this.problem(name, text.trim()),
    };
  }

  get isValid() {
    return [...this.typed].every(([name, text]) => this.problem(name, text.trim()) === undefined);
  }

  get isChanged() {
    return [...this.typed].some(([name, text]) => text.trim() !== this.stored()[name]);
  }

  protected get changes() {
    return Object.fromEntries([...this.typed].map(([name, text]) => [name, text.trim()])) as Partial<Record<Field, string>>;
  }

  private type(name: Field, text: string) {
    this.typed.set(name, text);
  }

  private follow(now: CampaignDetails) {
    this.list = now;
  }
}
