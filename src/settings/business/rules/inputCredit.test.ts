/*
 * Checks the advice given on a purchase's input credit at the edges of its two time limits, and
 * its absence where no credit can be had.
 */
import { expect, it } from 'vitest'
import { claimChips } from './inputCredit'

const plain = (text: string) => text
/**
 * Puts the values before the text, so that a pattern can anchor on the number: "180 Pay".
 */
const fill = (text: string, ...values: (string | number)[]) => `${values.join()} ${text}`
const bill = { inputGstPaise: 1800, vendorGstin: '24AAACC1206D1ZM', payablePaise: 100 }

// From 1 April to 28 September is 180 days, which leaves 0; a day later it is -1 and the other
// text comes. March still counts to 2026, April to 2027.
it.each([
  ['2026-03-15', '2026-03-15', /^180 Pay/, /^2026 Last/],
  ['2026-04-01', '2026-09-28', /^0 Pay/, /^2027 Last/],
  ['2026-04-01', '2026-09-29', /^More than 180/, /^2027 Last/],
])('a bill of %s on %s', (billDate, today, pay, claim) => {
  const chips = claimChips({ ...bill, billDate }, today, plain, fill)
  expect(chips).toEqual([expect.stringMatching(pay), expect.stringMatching(claim)])
  // Where there is no credit, none can be lost.
  for (const none of [{ reverseCharge: true }, { vendorGstin: null }]) {
    expect(claimChips({ ...bill, billDate, ...none }, today, plain, fill)).toEqual([])
  }
})
