/*
 * Pins down how a GST rate is picked for an item and how rate changes are told to the user. The
 * first tests feed small hand-made lookups to the rate rules, where null means that no rate can be
 * given. The later ones cover drug names, the note to the accountant, grouping by code and the
 * label of a coming rate. The last group passes raw server answers through parsing, summing up and
 * marking as seen, in the order in which a notice lives.
 */
import { describe, expect, it } from 'vitest'
import {
  askCaBody,
  groupByHsn,
  legalRateBps,
  optionForName,
  rateAmong,
  ratesIn,
  taxedByLaw,
} from './legalRate'
import { ANNEXURE_I_DRUGS, annexureMatch, isMedicineHsn } from './nilPicks'
import type { GstAnswerOption, RateLookup } from './rateBook'
import { markSeen, parseRateNotices, unseenSummary } from './rateNotices'
import { dayLabel, upcomingRateLabel } from './upcomingRate'

const option = (variant: string, rateBps: number, exempt = false): GstAnswerOption => ({
  variant,
  label: variant,
  rateBps,
  exempt,
})
/**
 * The code's own rate comes first and the answers after it, so a test can set the two against each
 * other.
 */
const lookup = (rateBps: number | null, ...options: GstAnswerOption[]): RateLookup => ({
  kind: 'HSN',
  matchedPrefix: '0402',
  description: '',
  rateBps,
  exempt: false,
  options,
})

it('takes an answer from the name only when the name gives one alone', () => {
  // The padded ' Milk ' must still match, and the empty keyword must match nothing, or no name
  // would ever have a single answer.
  const options = [{ keywords: ['tea'] }, { keywords: [' Milk ', ''] }]
  for (const [name, at] of [
    ['Green Tea 250g', 0],
    ['TEA', 0],
    ['Steam cake', null],
    ['Buttermilk', 1],
    ['Milk tea', null],
  ] as const)
    expect(optionForName(options, name), name).toBe(at === null ? null : options[at])
})

it('leaves a given rate to an item whose short code has goods at it, and in doubt takes the higher', () => {
  const soap = ratesIn({ ...lookup(500), others: [{ rateBps: 1800, goods: ['Washing soap'] }] })
  const cream = ratesIn({ ...lookup(1800), others: [{ rateBps: 500, goods: ['Face powder'] }] })
  // A given rate that the code does not hold, such as 0 for soap, falls back to the code's own
  // 500. Cream given 500 without being meant goes up to 1800, the higher of its two rates.
  for (const [rates, given, isMeant, rate] of [
    [soap, 1800, true, 1800],
    [soap, 1800, false, 1800],
    [soap, 0, true, 500],
    [soap, null, true, 500],
    [cream, 500, true, 500],
    [cream, 500, false, 1800],
  ] as const)
    expect(rateAmong(rates, given, isMeant), `${given} ${isMeant}`).toBe(rate)
})

it('tells the rate that the law sets', () => {
  // One exempt answer is enough to leave the law's rate open, even beside a code rate of 1800.
  expect(taxedByLaw(lookup(1800, option('nil', 0, true)))).toBeNull()
  expect(taxedByLaw(lookup(500, option('a', 500), option('b', 1800)))).toBe(500)
  const two = lookup(500, option('packed', 500), option('loose', 0, true))
  const variants = ['packed', 'loose', 'other']
  // An exempt answer and an unknown variant both give null, not 0.
  expect(variants.map((variant) => legalRateBps(two, variant))).toEqual([500, null, null])
  // A lone option does not override the code's own rate.
  expect(legalRateBps(lookup(1800, option('x', 500)), 'x')).toBe(1800)
  const provider = { ...lookup(1800), source: 'gsp' }
  expect(legalRateBps(provider, null)).toBeNull()
  expect(legalRateBps({ ...provider, verified: true }, null)).toBe(1800)
})

it('finds the listed drug in a name', () => {
  expect(ANNEXURE_I_DRUGS).toHaveLength(37)
  // The longer listed name wins over plain "Daratumumab"; case and hyphens do not matter, but a
  // mere beginning such as "Dara" is no match.
  for (const [name, drug] of [
    ['Daratumumab Subcutaneous 1800mg', 'Daratumumab subcutaneous'],
    ['Daratumumab SC inj', 'Daratumumab'],
    ['ci inhibitor INJECTION 500', 'CI-Inhibitor injection'],
    ['Dara', null],
    ['ABC', null],
    [null, null],
  ] as const)
    expect(annexureMatch(name)).toBe(drug)
  expect(['3004.90', '3002', null].map(isMedicineHsn)).toEqual([true, false, false])
})

it('sends a question to the accountant once it has a reason', () => {
  const percent = (text: string) => (/^\d+$/.test(text) ? Number(text) * 100 : null)
  expect(askCaBody(null, percent)).toEqual({})
  // "no" is too short a reason once trimmed, so the readable rate is not sent either.
  expect(askCaBody({ reason: ' no ', rate: '5' }, percent)).toEqual({})
  // A long reason is cut to 500 characters, and a rate that cannot be read is left out without
  // holding back the question.
  expect(askCaBody({ reason: 'x'.repeat(600), rate: 'five' }, percent)).toEqual({
    askCa: { reason: 'x'.repeat(500) },
  })
  expect(askCaBody({ reason: 'loose', rate: '5' }, percent).askCa?.rateBps).toBe(500)
})

it('groups items by the digits of their code', () => {
  const rows = ['0402.10', null, '040210'].map((hsnCode) => ({ p: { hsnCode } }))
  expect(groupByHsn(rows)).toEqual([
    { hsn: '040210', rows: [rows[0], rows[2]] },
    { hsn: '', rows: [rows[1]] },
  ])
})

it('announces the next rate', () => {
  const gstRateChanges = [{ from: '2025-09-22', rateBps: 500, exempt: false, notification: null }]
  const product = { gstRateBps: 1200, gstRateChanges }
  expect(upcomingRateLabel(product, '2025-09-01')).toBe('12% now · 5% from 22 Sep 2025')
  // On its first day the change is no longer upcoming.
  expect(upcomingRateLabel(product, '2025-09-22')).toBeNull()
  // An own rate of null counts over the 1200 in `gstRateBps`.
  expect(upcomingRateLabel({ ...product, ownGstRateBps: null }, '2025-09-01')).toContain(
    'No GST rate now',
  )
  expect(['2025-13-01', '2025-01-00', 'soon'].map(dayLabel)).toEqual([
    '2025-13-01',
    '2025-01-00',
    'soon',
  ])
})

describe('notices', () => {
  const item = { productId: 'p', name: 'Ghee', toRateBps: 500 }
  const notice = { id: 'a', effectiveFrom: '2025-09-22', items: [item], billsAtOldRate: 3.7 }

  it('are cleaned and come latest first', () => {
    // Of six entries three survive: a bad day, a numeric id and null each drop the whole notice,
    // while the rate of 10001 drops only the item within "c".
    const read = parseRateNotices({
      items: [
        notice,
        { ...notice, id: 'b', effectiveFrom: '2025-10-01', billsAtOldRate: -2 },
        { ...notice, id: 'c', items: [{ ...item, toRateBps: 10_001 }] },
        { ...notice, effectiveFrom: 'soon' },
        { ...notice, id: 7 },
        null,
      ],
    })
    expect(
      read?.map(({ id, billsAtOldRate, items }) => [id, billsAtOldRate, items.length]),
    ).toEqual([
      ['b', 0, 1],
      ['a', 3, 1],
      ['c', 3, 0],
    ])
    expect(parseRateNotices({ items: 'none' })).toBeNull()
  })

  it('are summed until they are seen, changes before corrections', () => {
    const read = parseRateNotices([notice, { ...notice, id: 'b', reason: 'correction' }]) ?? []
    const change = { from: '2025-09-22', itemCount: 1, ids: ['a'], correction: false }
    expect(unseenSummary(read)).toEqual(change)
    const seen = markSeen(read, 'a', 'now')
    expect(unseenSummary(seen)).toEqual({ ...change, ids: ['b'], correction: true })
    expect(unseenSummary(markSeen(seen, 'b', 'now'))).toBeNull()
    // A second marking keeps the first time.
    expect(markSeen(seen, 'a', 'later')).toEqual(seen)
  })
})
