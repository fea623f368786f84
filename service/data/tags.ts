import { held } from '../account.ts';
import { iso } from '../dates.ts';

export interface TagRef {
  tagId: string;
  name: string;
}

const names = [
  'vip', 'wholesale', 'early-bird', 'workshop', 'birthday-club', 'balcony-garden', 'gift-buyer', 'local-pickup', 'houseplants', 'spring-fair',
];

export const tags = held('tagId', (account) => names.map((name, i) => ({ tagId: `T${i + 1}`, name, createdAt: iso(account.ago(700 - i * 60)) })));
