/*
 * Shows the boxes for newsletters, autoresponders and blog posts with fixed sample data, where
 * very long names try out the layout. The samples are plain objects built at load time or while
 * rendering, and taps on newsletters and autoresponders do nothing. A CampaignsController is put
 * in the scope first, while the module loads and so before a box can render.
 */
import type { Autoresponder } from '../../api/models/Autoresponder';
import type { Newsletter, SendStatus } from '../../api/models/Newsletter';
import { CampaignsController } from '../../global/account/CampaignsController';
import { findOrNull, observed, register } from '../../navigation/scope';
import { AutoresponderBox } from '../boxes/AutoresponderBox';
import { BlogPostBox } from '../boxes/BlogPostBox';
import { NewsletterBox } from '../boxes/NewsletterBox';
import { type Family, long } from './gallery';

// Registers one only if the scope has none, so a controller that is there already stays in use.
if (!findOrNull(CampaignsController)) register(CampaignsController, observed(new CampaignsController()));

const nothing = () => {};
/**
 * Months count from 0, so this is 5 March 2024, 17:08 in the device's time zone.
 */
const day = new Date(2024, 2, 5, 17, 8);

/**
 * The name serves as id and subject too, so names should differ within a list. A draft has no
 * sending date, and only 'in_progress' has a part sent, 1204 of 3000. `kind` is spread last and so
 * overrides the two flags that are false before it.
 */
const newsletter = (name: string, status: SendStatus, kind: { quenzo?: boolean; kelvix?: boolean } = {}): Newsletter => ({
  newsletterId: name, name, subject: name, editor: '', campaign: { campaignId: 'L1', name: long }, sendOn: status === 'draft' ? undefined : day,
  createdOn: day, type: 'broadcast', status: 'enabled', sendMetrics: { status, sent: status === 'in_progress' ? 1204 : 0, total: 3000 },
  sendSettings: { quenzo: false, kelvix: false, selectedCampaigns: [], selectedSegments: [], selectedContacts: [], ...kind },
});

const Newsletters = () => (
  <>
    <NewsletterBox newsletter={newsletter('Spring sale', 'in_progress')} onTap={nothing} />
    <NewsletterBox newsletter={newsletter('Good morning everywhere', 'finished', { quenzo: true })} onTap={nothing} />
    <NewsletterBox newsletter={newsletter(long, 'scheduled', { kelvix: true })} onTap={nothing} />
  </>
);

const autoresponder: Autoresponder = {
  autoresponderId: 'A1', campaignId: 'gone', name: 'Welcome', subject: 'Welcome', status: 'enabled', createdOn: day, editor: undefined,
  triggerSettings: { type: 'onday', dayOfCycle: 3, selectedCampaigns: [] }, statistics: { delivered: 12_345, openRate: 0.427, clickRate: 0 },
  sendSettings: { type: 'custom', delayInHours: 0, sendAtHour: 9, recurrence: false, quenzo: false, excludedDaysOfWeek: [] },
};

/**
 * The second box varies the first. A spread copies only one level, so `sendSettings` is spread
 * again to keep its hour and the other fields while its type changes.
 */
const Autoresponders = () => (
  <>
    <AutoresponderBox autoresponder={autoresponder} onTap={nothing} />
    <AutoresponderBox
      autoresponder={{
        ...autoresponder, name: long, status: 'disabled', triggerSettings: { type: 'onday', dayOfCycle: 1000, selectedCampaigns: [] },
        sendSettings: { ...autoresponder.sendSettings, type: 'signup' },
      }}
      onTap={nothing}
    />
  </>
);

const media = { x1: '', x2: 'http://localhost/missing' };
/**
 * Title and excerpt carry HTML entities, `&amp;` for an ampersand and `&#8230;` for an ellipsis,
 * which would stand there literally if the box didn't decode them.
 */
const BlogPosts = () => (
  <BlogPostBox
    post={{
      title: `Tom &amp; ${long}`, excerpt: `Fern &amp; Clay &#8230; ${long}`, slug: '', link: 'https://blog.example/post', publicationDate: day,
      modifiedDate: day, mediaSources: { small: media, homePageFirstArticle: media, singleArticle: media },
    }}
  />
);

export const messages: Family = { Newsletters, Autoresponders, 'Blog posts': BlogPosts };
