/*
 * Lets a shop write, schedule, cancel and delete newsletters and look at their figures. A request
 * body is checked and turned into newsletter fields in one place, which creating and saving a
 * draft share. What has happened to a mailing is worked out from the newsletter when asked, and
 * cancelling goes by that computed status. The list gets a short view, while single newsletters
 * add content, senders and click tracks to it.
 */
import type { Context } from 'hono';
import type { Account } from '../account.ts';
import { asked } from '../collection.ts';
import { checkSenders } from '../data/fromFields.ts';
import { askedLists, listRef } from '../data/lists.ts';
import { clickTracks, contentOf, messagePicture, messageSeries, required } from '../data/messages.ts';
import { changeNewsletter, mailing, type Newsletter, newsletters, sendMetrics, usualSendingTime } from '../data/newsletters.ts';
import { type ContentBody, writtenContent } from '../data/writtenContent.ts';
import { iso, oldest } from '../dates.ts';
import { documentOf } from '../editor/document.ts';
import type { Api, Env } from '../env.ts';
import { picture } from '../pictures/answer.ts';
import { ServiceError } from '../ServiceError.ts';

type Body = Pick<Newsletter, 'name' | 'subject' | 'fromField' | 'replyTo' | 'campaign' | 'flags' | 'sendSettings' | 'sendOn'> & ContentBody & {
  type: 'broadcast' | 'draft';
};

const short = (account: Account, newsletter: Newsletter) => {
  // Null keeps sendOn in the JSON of a draft, where undefined would make the field vanish.
  const { newsletterId, name, subject, editor, campaign, sendOn = null, createdOn, type, status, sendSettings } = newsletter;
  return { newsletterId, name, subject, editor, campaign, sendOn, createdOn, type, status, sendSettings,
    sendMetrics: sendMetrics(account, newsletter) };
};

const whole = (c: Context<Env>, newsletter: Newsletter) => ({
  ...short(c.var.account, newsletter),
  clickTracks: clickTracks(c.var.account, newsletter, mailing(c.var.account, newsletter)),
  content: contentOf(newsletter, new URL(c.req.url).origin), fromField: newsletter.fromField, replyTo: newsletter.replyTo,
  flags: newsletter.flags,
});

/** What a body says about a newsletter. */
function written(account: Account, body: Body, before?: Newsletter) {
  // A draft may still lack its subject and date, a broadcast may not. The check comes first
  // because the lines below read these fields.
  required(body, 'fromField', ...(body.type === 'broadcast' ? ['subject', 'sendOn'] : []));
  checkSenders(account, body);
  const { name, subject, fromField, replyTo, flags = [] } = body;
  return {
    name: name || subject, subject, fromField, replyTo: replyTo ?? fromField, flags, campaign: listRef(account, body.campaign.campaignId),
    ...writtenContent(account, body, before),
  };
}

export function newslettersApi(api: Api) {
  api.get('/newsletters', (c) => newsletters(c).list(c, { show: (item) => short(c.var.account, item) }));

  // Has to stand before the route with :id, which would otherwise take "statistics" for an id.
  api.get('/newsletters/statistics', (c) => {
    const lookedAt = asked(c).filters.newsletterId?.map((id) => newsletters(c).get(id));
    const lists = askedLists(c);
    // Newsletters asked for by id count whatever their type or list; otherwise those of the asked
    // lists do, without automations.
    const found = lookedAt ?? newsletters(c).items.filter(({ type, campaign }) =>
      type !== 'automation' && lists.some(({ campaignId }) => campaignId === campaign.campaignId));
    // The series begins at the oldest of these dates. For chosen newsletters both creation and
    // sending are considered, for lists their creation.
    const starts = lookedAt?.flatMap(({ createdOn, sendOn = createdOn }) => [createdOn, sendOn]) ?? lists.map(({ createdOn }) => createdOn);
    // A newsletter without a mailing adds nothing to the series.
    return messageSeries(c, found.flatMap((one) => mailing(c.var.account, one) ?? []), oldest(starts));
  });

  api.get('/newsletters/:id', (c) => c.json(whole(c, newsletters(c).get(c.req.param('id')))));
  api.get('/newsletters/:id/thumbnail', (c) => picture(c, messagePicture(newsletters(c).get(c.req.param('id')))));
  api.get('/newsletters/:id/jsonContent', (c) => {
    const { newsletterId, design } = newsletters(c).get(c.req.param('id'));
    // The document is a JSON string inside the JSON answer, so a client has to parse it a second
    // time. Without a design it is null.
    return c.json({ newsletterId, jsonContent: design ? JSON.stringify(documentOf(design, new URL(c.req.url).origin)) : null });
  });

  api.post('/newsletters', async (c) => {
    const { account } = c.var;
    const body = await c.req.json<Body>();
    // written runs first, so a refused body uses up no id. It has also checked sendOn for a
    // broadcast, on which the "!" below relies; a draft gets no date even if the body has one.
    const made: Newsletter = {
      ...written(account, body), newsletterId: account.newId('M'), type: body.type, status: 'enabled', createdOn: iso(new Date()),
      sendingTime: usualSendingTime,
      sendOn: body.type === 'draft' ? undefined : iso(new Date(body.sendOn!)),
      sendSettings: body.sendSettings ?? { quenzo: 'false', kelvix: 'false' },
    };
    return c.json(whole(c, newsletters(c).add(made)), 201);
  });

  api.post('/newsletters/:id/draft', async (c) => {
    const { account } = c.var;
    const before = newsletters(c).get(c.req.param('id'));
    if (before.type !== 'draft') throw new ServiceError(400, 1000, 'Only a draft can be saved again');
    return c.json(whole(c, changeNewsletter(account, before.newsletterId, written(account, await c.req.json<Body>(), before))));
  });

  api.post('/newsletters/:id/cancel', (c) => {
    const { account } = c.var;
    const newsletter = newsletters(c).get(c.req.param('id'));
    // The stored status is "enabled" from the start and says nothing about sending, so the one
    // from the metrics decides.
    const { status } = sendMetrics(account, newsletter);
    if (status !== 'scheduled' && status !== 'in_progress') throw new ServiceError(400, 1000, 'The newsletter is not waiting to be sent');
    // A newsletter that is still waiting becomes a draft again and loses its date. One that is
    // already going out can't be taken back, so it keeps its type and gets the moment at which it
    // was stopped.
    const changes: Partial<Newsletter> = status === 'scheduled'
      ? { type: 'draft', sendOn: undefined } : { stoppedOn: new Date().toISOString() };
    return c.json(whole(c, changeNewsletter(account, newsletter.newsletterId, changes)));
  });

  api.delete('/newsletters/:id', (c) => {
    newsletters(c).remove(c.req.param('id'));
    return c.body(null, 204);
  });
}
