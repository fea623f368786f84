/*
 * Checks isShown with short rule lists against one fixed element. A rule fits by strict equality
 * with the property's value, where a missing or null property counts as null, and the first rule
 * that fits gives the result.
 */
import { expect, test } from 'vitest';
import { CurrentElement } from './CurrentElement';
import { isShown } from './rules';

const element = new CurrentElement('e', 'button', { align: 'left', isHiddenOnMobile: true, width: 5, padding: { top: 1 }, link: null });
/**
 * With the output alone, the rule has neither property nor value, so null meets null and it fits
 * any element.
 */
const rule = (output: boolean, property?: string, value?: unknown) => ({ type: 1, property, value, output });

test.each([
  ['no rules', [], false],
  ['one that fits', [rule(true, 'isHiddenOnMobile', true), rule(false)], true],
  ['none that fits before the one for all others', [rule(true, 'isHiddenOnMobile', false), rule(false)], false],
  ['two that fit', [rule(false, 'align', 'left'), rule(true, 'align', 'left')], false],
  ['a value of another kind', [rule(true, 'width', '5')], false],
  ['a value without a property', [rule(true, undefined, 'left')], false],
  ['a property that is missing, and no value', [rule(true, 'height')], true],
  ['a property that is null, and no value', [rule(true, 'link')], true],
  ['equal objects, which are never the same', [rule(true, 'padding', { top: 1 })], false],
])('%s', (_, rules, shown) => {
  expect(isShown(rules, element)).toBe(shown);
});
