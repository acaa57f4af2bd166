/*
 * Checks that counter services are withheld when the shop has them under another wording or
 * script, and that codes are found by translated name.
 */
import { expect, test } from 'vitest'
import { counterOffers, counterSacFor } from './counterServices'

test('a stationer is offered what the shop has not got under another name', () => {
  const names = (items?: { name: string }[]) => counterOffers(items).map(({ name }) => name)
  expect(names()).toHaveLength(4)
  expect(names([{ name: 'Photocopy of a page' }, { name: 'Spiral Binding' }])).toEqual([
    'Print-out (per page)',
    'Lamination',
  ])
  for (const name of ['ज़ेरॉक्स', 'फ़ोटोकॉपी (एक पेज)', 'फोटोकॉपी']) {
    expect(names([{ name }]), name).not.toContain('Photocopy (per page)')
  }
  const inHindi = (text: string) => (text === 'Lamination' ? 'लैमिनेशन' : text)
  // Binding would match the pattern, but a code needs the exact name.
  expect([counterSacFor('लैमिनेशन', inHindi), counterSacFor('Binding', inHindi)]).toEqual([
    '9983',
    '',
  ])
})
