import { registerHooks } from 'node:module';

const sources = new URL('../../src/', import.meta.url).href;

// The app's sources name their neighbours as its bundler wants them: without an ending.
registerHooks({
  resolve: (specifier, context, next) =>
    next(context.parentURL?.startsWith(sources) && specifier.startsWith('.') ? `${specifier}.ts` : specifier, context),
});

const contact = (i: number) => ({
  contactId: `V${i}x`, name: `Anna Example ${i}`, email: `anna.example${i}@example.com`,
  campaign: { campaignId: `L${i % 5}`, name: `Customers ${i % 5}` }, dayOfCycle: i % 3 ? String(i % 30) : null,
  createdOn: new Date(Date.UTC(2024, i % 12, 1 + (i % 28), i % 24, i % 60)).toISOString().replace('.000Z', '+0000'),
});

/** The middle one of many runs, in ms. */
function time(run: () => unknown) {
  const times = Array.from({ length: 201 }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return times.toSorted((a, b) => a - b)[100]!;
}

/** Reading a list of contacts must cost less than ten times what parsing its text costs. */
export default async function reading(): Promise<string[]> {
  const [{ array }, { Contact }, { read }] = await Promise.all([
    import('valibot'), import('../../src/api/models/Contact.ts'), import('../../src/api/reading.ts'),
  ]);
  const body = JSON.stringify(Array.from({ length: 1000 }, (_, i) => contact(i)));
  const parsing = time(() => JSON.parse(body));
  const whole = time(() => read(array(Contact), JSON.parse(body)));
  return [`1,000 contacts: JSON.parse ${parsing.toFixed(2)} ms, read ${whole.toFixed(2)} ms, ${(whole / parsing).toFixed(1)} times as long`];
}
