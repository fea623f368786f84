// Texts that write themselves: messages, subjects, and the kinds of business that they are made for.
import { setTimeout as wait } from 'node:timers/promises';
import { contains } from '../collection.ts';
import { industries } from '../data/industries.ts';
import { listRef, lists } from '../data/lists.ts';
import { required } from '../data/messages.ts';
import { newsletters, usualSendingTime } from '../data/newsletters.ts';
import { iso } from '../dates.ts';
import type { Api } from '../env.ts';
import type { Design } from '../pictures/design.ts';
import { hash, Random } from '../random.ts';

/**
 * By tone. A tone that isn't listed adds no opening, and the text starts with the topic.
 */
const openings: Record<string, string> = {
  convincing: 'You have waited long enough.', formal: 'We are pleased to inform you.', inspirational: 'Every good thing starts small.',
  informative: 'Here is what you need to know.', friendly: 'We have been looking forward to telling you this.',
  neutral: 'A short note from us.',
};
/**
 * By kind of mail, both as the headline and as the subject. Unlisted kinds become `A message from
 * us`.
 */
const titles: Record<string, string> = {
  welcome: 'Welcome, good to have you here', followUp: 'One more thing', sale: 'Our sale has begun', invitation: 'You are invited',
  milestoneOrAnniversary: 'Something to celebrate', announcement: 'We have news', newsletter: 'What is new this month',
  educational: 'Learn it in five minutes',
};

/**
 * Capitalises the start and adds a full stop unless the text ends in a mark: `summer hats` becomes
 * `Summer hats.`, while `Ready?` keeps its end. Empty text stays empty.
 */
const sentence = (text: string) => text.trim().replace(/^./, (first) => first.toUpperCase()).replace(/[^.!?]$/, '$&.');

/**
 * Each of these gives one subject per request, so the length of this list is the number of
 * suggestions. Topics arrive capitalised, which is why those used mid-sentence are lowered again.
 */
const subjects = [
  (topic: string) => `${topic}: what nobody tells you`, (topic: string) => `A little more ${topic.toLowerCase()} for your week`,
  (topic: string) => `Have you thought about ${topic.toLowerCase()}?`,
  (topic: string) => `${topic}, and why we love it`, (topic: string) => `Only this week: ${topic.toLowerCase()}`,
  (topic: string) => `Your guide to ${topic.toLowerCase()}`,
];
/**
 * A list rather than one string, since an emoji can take up several characters and would break
 * when picked by index.
 */
const emoji = ['🌿', '✨', '💌', '🎉', '☀️', '👋'];

/** How long a message takes to write, in ms: so short that tests stay quick, so long that the waiting shows. */
const writing = 1500;

interface Wish extends Record<'language' | 'industry' | 'tone' | 'theme' | 'templateType' | 'emailType' | 'topic', string> {
  emailTargetGroup: string;
}

export function aiApi(api: Api) {
  api.post('/ai/generate-message', async (c) => {
    const body = await c.req.json<Wish>();
    // Checked before the wait and before an id is taken. The other fields may be missing, so the
    // code below has to cope without them.
    required(body, 'language', 'topic', 'tone', 'emailType');
    await wait(writing);
    const { account } = c.var;
    const { topic, tone, emailType, industry, theme, templateType, emailTargetGroup } = body;
    // Taken before the design is made, which needs it as its seed when no theme is chosen.
    const newsletterId = account.newId('M');
    const title = titles[emailType] ?? 'A message from us';
    // A theme as the seed also decides the colours in the web editor, see `colorsOf`. With the
    // template `blank` the picture is left out, and without a target group the closing line reads
    // `Made with care.`
    const design: Design = {
      seed: theme || newsletterId, brand: account.person.company || industry, frame: 'mail',
      blocks: [
        ...(templateType === 'blank' ? [] : [{ picture: (['jug', 'daisies', 'gift'] as const) }]),
        { title }, { text: `${openings[tone] ?? ''} ${sentence(topic)}`.trim() },
        { text: `Made with care${emailTargetGroup ? ` for ${emailTargetGroup}` : ''}. Questions? Just answer this mail.` },
        { button: 'Find out more' },
      ],
    };
    // Stored before the answer goes out, so the app can open the draft by the id it gets. The
    // account needs at least one list, as the draft belongs to the first.
    newsletters(c).add({
      newsletterId, name: title, subject: title, campaign: listRef(account, lists(c).items[0]!.campaignId), type: 'draft',
      status: 'enabled',
      createdOn: iso(new Date()), editor: 'editor_v3', fromField: { fromFieldId: 'F1' }, replyTo: { fromFieldId: 'F1' }, flags: [],
      sendingTime: usualSendingTime,
      sendSettings: { quenzo: 'false', kelvix: 'false' }, design,
    });
    return c.json({ id: newsletterId });
  });

  api.post('/ai/generate-message-subjects', async (c) => {
    const { keywords = [], useEmoji } = await c.req.json<{ keywords?: string[]; useEmoji?: boolean }>();
    // Blank keywords fall away here: ` tea ` and an empty one leave just `Tea`.
    const topics = keywords.map((word) => word.trim()).filter(Boolean).map((word) => word.replace(/^./, (first) => first.toUpperCase()));
    // Seeded with the topics instead of the time, so the picks follow from the keywords.
    const random = new Random(topics.join());
    // Without topics there is nothing to pick from, so the list is empty. The emoji is drawn
    // before the topic from the same source, so switching emoji on can change the topics too.
    return c.json({ subjects: topics.length ? subjects.map((make) =>
      `${useEmoji ? `${random.pick(emoji)} ` : ''}${make(random.pick(topics))}`) : [] });
  });

  // Editor and file library know the same picture by different ids.
  api.post('/id-translator', async (c) => {
    const { apiToYre = [], yreToApi = [] } = await c.req.json<{ apiToYre?: string[]; yreToApi?: string[] }>();
    return c.json({ yreToApi: Object.fromEntries([...apiToYre, ...yreToApi].map((id) => [id, `yre-${hash(id).toString(16)}`])),
      apiToYre: {} });
  });
}

export function webEditorApi(app: Api) {
  // Flattened once, when the routes are set up. The id comes from the name alone, so equal names
  // under two parents would share one.
  const all = Object.entries(industries).flatMap(([parent, names]) => names.map((name) => ({ id: hash(name).toString(36), name, parent })));

  app.post('/editor/api/industries', async (c) => {
    const { lang = 'en', searchText = '' } = await c.req.json<{ lang?: string; searchText?: string }>();
    // The language is only passed back; the names stay as they are.
    const shown = (found: typeof all) => found.map((one) => ({ ...one, languageCode: lang }));
    // A blank search finds nothing rather than everything.
    const found = searchText.trim() ? all.filter(({ name }) => contains(name, searchText.trim())) : [];
    // Suggestions are the entries not found themselves that share a parent with a hit, or whose
    // parent's name matches. A blank search looks for a hyphen there instead of the empty text.
    const related = all.filter((one) => !found.includes(one)
      && (found.some(({ parent }) => parent === one.parent) || contains(one.parent, searchText.trim() || '-')));
    // Hits are sent in full, suggestions are cut to five.
    return c.json({ businessTypes: shown(found), suggestions: shown(related.slice(0, 5)) });
  });
}
