/*
 * Checks that an address counts only when it begins with http or https, in upper or lower case.
 */
import { isWebAddress } from './webAddress';

it.each([
  ['https://example.com/a?b=c', true],
  ['HTTP://example.com', true],
  ['javascript:alert(1)//https://example.com', false],
  ['data:text/html,https://example.com', false],
  [' https://example.com', false],
  ['', false],
  [undefined, false],
])('%s', (address, good) => expect(isWebAddress(address)).toBe(good));
