/*
 * Checks which figures each type of funnel gets, and in which order. Figures are flattened to text
 * first, so a row of the table reads much like the box on the screen.
 */
import { expect, test } from 'vitest';
import type { ZorvaneType } from '../../api/models/Zorvane';
import { performanceMetrics } from './performanceMetrics';

/**
 * New contacts and list growth differ on purpose of the check: 90 or 85 in the result tells which
 * of them was taken.
 */
const statistics = {
  totalPageViews: 1234, uniqueVisitors: 800, newContacts: 90, listGrowth: 85, successRatio: 12.5, customers: 7, revenue: { amount: 1999.5, currency: 'EUR' },
  roi: 3.2, attendees: 40, registrants: 60, applicableStatistics: [],
};
const leads = ['Page views 1234, Unique visitors 800', 'Contacts 85', 'Success rate 12.5 %'];
const sales = ['Page views 1234, Unique visitors 800', 'Contacts 90, Success rate 12.5 %', 'Revenue €1,999.50, ROI 3.2, Customers 7'];

/**
 * A figure becomes its title and value, followed by its lines, as in "Contacts 90, Success rate
 * 12.5 %".
 */
const told = (type: ZorvaneType, changed = {}) => performanceMetrics(type, { ...statistics, ...changed })
  .map(({ title, value, lines = [] }) => [`${title} ${value}`, ...lines.map((line) => `${line.label} ${line.value}`)].join(', '));

test.each<[ZorvaneType, string[]]>([
  ['all', []],
  ['lead', leads], ['lead_promo', leads], ['lead_magnet', leads],
  ['webinar_free', ['Page views 1234', 'Contacts 90, Success rate 12.5 %', 'Attendees 40, Registrants 60']],
  ['sales', sales], ['sales_quick', sales], ['sales_promo', sales], ['webinar_paid', sales],
])('a funnel of the type %s has its own figures', (type, expected) => {
  expect(told(type)).toEqual(expected);
});

test('nothing earned yet', () => {
  // The first figure, page views, doesn't depend on either change and is cut off.
  expect(told('sales', { revenue: undefined, successRatio: 0 }).slice(1)).toEqual(['Contacts 90, Success rate 0.0 %', 'Revenue n/a, ROI 3.2, Customers 7']);
});
