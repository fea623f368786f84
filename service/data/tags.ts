/*
 * Gives each account ten sample tags, from T1, made 700 days ago, to T10, made 160 days ago.
 */
import { held } from '../account.ts';
import { iso } from '../dates.ts';

export interface TagRef {
  tagId: string;
  name: string;
}

/**
 * The position makes the id: the segment of VIP customers looks for T1.
 */
const names = [
  'vip', 'wholesale', 'early_bird', 'workshop', 'birthday_club', 'balcony_garden', 'gift_buyer', 'local_pickup', 'houseplants', 'spring_fair',
];

export const tags = held('tagId', (account) => names.map((name, i) => ({ tagId: `T${i + 1}`, name, createdAt: iso(account.ago(700 - i * 60)) })));
