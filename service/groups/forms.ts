/*
 * Answers for sign-up forms and popups, with figures drawn from simulated traffic. Both kinds are
 * made per account with a traffic object each, and the statistics are worked out from it at every
 * request instead of being stored. A form can be under an A/B test, in which case its figures are
 * also split among its variants; popups have no variants but can be counted over a range of dates.
 * On loading, the module also enters the forms among the uses of contact lists.
 */
import type { Context } from 'hono';
import { heldByShop } from '../account.ts';
import { designs } from '../data/designs.ts';
import { type ListRef, listRef, usesOfLists } from '../data/lists.ts';
import { askedDates, figures, makeTraffic, noTest, percent, portion, ratio, type Traffic, type Variants } from '../data/traffic.ts';
import { iso, type Range } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { picture } from '../pictures/answer.ts';
import { miniature } from '../pictures/design.ts';
import { notFound } from '../ServiceError.ts';
import { pageThumbnail } from './pictures.ts';

interface WebForm {
  formId: string;
  name: string;
  campaign: ListRef;
  createdOn: string;
  status: 'published' | 'unpublished' | 'draft' | 'disabled';
  variants: Variants;
  /**
   * Kept for the statistics; shortForm picks its fields by name, so this one does not reach the
   * answer.
   */
  traffic: Traffic;
}

/** What happens after a sign-up; the forms that aren't named here do as usual. */
const settings: Record<string, object> = {
  W3: { optin: 'double', thankYouType: 'custom_url', thankYouUrl: 'https://fernandclay.example/see-you-soon' },
  W4: { forwardDataRequestType: 'get' },
  W5: {
    optin: 'double', thankYouType: 'custom_url', thankYouUrl: 'https://fernandclay.example/trade/welcome', forwardDataRequestType: 'post',
    trackingCustomField: { customFieldId: 'U5', name: 'favourite_plant', values: ['Fern'] }, trackingCustomFieldValue: 'Fern',
  },
};

const forms = heldByShop('formId', (account): WebForm[] => {
  // The traffic has to be made first, since the form takes its creation date from it.
  const form = (formId: string, name: string, list: string, rate: number, status: WebForm['status'] = 'published', variants = noTest,
    age = 100): WebForm => {
    const traffic = makeTraffic(account, formId, rate, { age });
    return { formId, name, campaign: listRef(account, list), status, variants, traffic, createdOn: traffic.createdOn };
  };
  return [
    form('W6', 'Plant hotel request', 'L2', 0.2, 'draft', noTest, 6),
    form('W7', 'Fir rental', 'L2', 0.2, 'disabled', noTest, 330),
    form('W5', 'Trade price list', 'L5', 0.31),
    form('W4', 'Workshop list', 'L3', 0.22),
    form('W3', 'Back in stock', 'L2', 0.27, 'published', { parts: [0.5, 0.5], winner: 1 }),
    form('W2', 'Plant care course', 'L4', 0.19, 'published', { parts: [0.5, 0.5] }),
    form('W1', 'Garden letter, footer of the shop', 'L1', 0.12),
  ];
});

/**
 * Without a variant the figures are those of the whole form. With one, each figure is cut down to
 * that variant's portion, and sign-ups lean towards the winner. The rate is taken from the
 * portions, so it can differ between variants.
 */
function formStatistics({ traffic, variants }: WebForm, variant?: number) {
  const own = (figure: number, favoursWinner?: boolean) => (variant === undefined ? figure : portion(figure, variants, variant, favoursWinner));
  const all = figures(traffic);
  // Variant 0 is a real variant, which is why own compares with undefined and not for truth.
  const [visitors, subscribed] = [own(all.visits), own(all.leads, true)];
  return { visitors, uniqueVisitors: own(all.uniqueVisitors), subscribed, subscriptionRate: ratio(subscribed, visitors) };
}

function shortForm(c: Context<Env>, form: WebForm) {
  const { formId, name, campaign, createdOn, status, variants } = form;
  const scriptUrl = `${new URL(c.req.url).origin}/forms/${formId}.js`;
  // Flags go out as the strings "true" and "false", not as booleans.
  return { formId, name, scriptUrl, campaign, createdOn, status, hasVariants: String(variants.parts.length > 1),
    statistics: formStatistics(form) };
}

/**
 * The form's own settings are spread last and win over the usual ones: W3 gets a double opt-in and
 * its own thank-you address but keeps alreadySubscribedUrl. Names come from the letters "AB", so
 * two variants are the most that can be named. W2 has no winner yet, and both its variants say
 * "false".
 */
const wholeForm = (c: Context<Env>, form: WebForm) => ({
  ...shortForm(c, form),
  variants: form.variants.parts.map((_, variant) => ({
    variantName: `Variant ${'AB'[variant]}`, variant, winner: String(variant === form.variants.winner), statistics: formStatistics(form, variant),
  })),
  settings: {
    optin: 'single', thankYouType: 'stay_on_page', alreadySubscribedType: 'custom_url',
    alreadySubscribedUrl: 'https://fernandclay.example/hello-again', ...settings[form.formId],
  },
});

interface Popup {
  popupId: string;
  name: string;
  type: 'popup' | 'inline';
  status: 'published' | 'unpublished';
  createdAt: string;
  updatedAt: string;
  traffic: Traffic;
}

const popups = heldByShop('popupId', (account): Popup[] => {
  const popup = (popupId: string, name: string, rate: number, type: Popup['type'] = 'popup', status: Popup['status'] = 'published',
    changed = 20): Popup => {
    // A popup's creation date comes from its traffic, while the date of the last change is given
    // by the caller's changed.
    const traffic = makeTraffic(account, popupId, rate, { age: 25 });
    return { popupId, name, type, status, traffic, createdAt: traffic.createdOn, updatedAt: iso(account.ago(changed)) };
  };
  return [
    popup('P5', 'Free delivery in December', 0.05, 'popup', 'unpublished', 3),
    popup('P4', 'Bulb week', 0.04),
    popup('P3', 'Before you go', 0.03, 'inline', 'published', 45),
    popup('P2', 'First-aid guide', 0.06, 'popup', 'published', 9),
    popup('P1', 'Ten per cent for newcomers', 0.08, 'popup', 'published', 2),
  ];
});

function popupStatistics({ traffic }: Popup, range: Range) {
  // An empty range, as the route for a single popup passes it, sets no dates of its own.
  const { visits: views, uniqueVisitors, leads } = figures(traffic, range);
  // Some click and then don't write their address.
  const clicks = leads + Math.floor((views - leads) * 0.02);
  // With 1010 views and 50 leads, 960 * 0.02 = 19.2 is cut to 19, which makes 69 clicks. Leads are
  // part of the clicks, so clicks can't fall below them as long as views don't.
  return { views, uniqueVisitors, clicks, leads, ctr: percent(clicks, views) };
}

const shownPopup = (c: Context<Env>, popup: Popup, range: Range) => {
  const { popupId, name, type, status, createdAt, updatedAt } = popup;
  return { popupId, name, type, status, createdAt, updatedAt, thumbnailUrl: pageThumbnail(c, popupId),
    statistics: popupStatistics(popup, range) };
};

export function formsApi(api: Api) {
  api.get('/forms', (c) => forms(c).list(c, {
    // Those that were taken offline are neither published nor drafts.
    filters: { status: ({ status }, wanted) => wanted.includes(status === 'unpublished' ? 'disabled' : status) },
    // A form that is unpublished is found under "disabled", yet its answer still says
    // "unpublished".
    show: (item) => shortForm(c, item),
  }));
  api.get('/forms/:id', (c) => c.json(wholeForm(c, forms(c).get(c.req.param('id')))));
  api.get('/forms/:id/variants/:variant/thumbnail', (c) => {
    const { formId, variants } = forms(c).get(c.req.param('id'));
    const variant = Number(c.req.param('variant'));
    // Number gives NaN for text such as "x", and no part has that index, so it ends here like a
    // number out of range.
    if (variants.parts[variant] === undefined) throw notFound();
    // Each form needs an entry in designs under its id; the "!" only quiets the type check.
    const design = designs.get(formId)!;
    // Variant 0 shows the design as it is. Another one gets a seed of its own, such as "W3 1", and
    // loses the first block; spread and toSpliced work on copies, so the shared design stays
    // whole.
    return picture(c, miniature(variant ? { ...design, seed: `${formId} ${variant}`, blocks: design.blocks.toSpliced(0, 1) } : design));
  });

  api.get('/popups', (c) => popups(c).list(c, { show: (item, { stats }) => shownPopup(c, item, stats) }));
  api.get('/popups/:id', (c) => c.json(shownPopup(c, popups(c).get(c.req.param('id')), {})));
  api.get('/statistics/popups/:id/performance', (c) => c.json(popupStatistics(popups(c).get(c.req.param('id')), askedDates(c))));
}

// Runs when the module is loaded, so the forms count as uses of lists only once something has
// imported it.
usesOfLists.totalWebforms = forms;
