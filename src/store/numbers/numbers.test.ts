/*
 * Pins down how a phone numbers bills while offline and when it must leave a bill without a final
 * number. Most cases vary one shared `line`, whose next number is 41 in 2025-26, and put it
 * through `given` with a time and the numbers already used. The other cases check what guards that
 * number: reading the stored line and highest numbers, the server's refusals, the push order, and
 * what the seller's registration lets the shop issue. The fixtures are spread into new objects,
 * not changed, so no case depends on another.
 */
import { describe, expect, it } from 'vitest'
import { NO_SELLER } from '#/billing/sellerProfile'
import { noGstReason, offlineDocumentKind } from './documentKind'
import { documentNumberProblem, isPickableSeries, renderDocumentNumber } from './documentNumber'
import {
  isLine,
  offlineNumberFor,
  offlinePushOrder,
  offlineRefusal,
  readHighest,
  withHighest,
  type OfflineLine,
  type UsedNumber,
} from './offlineNumber'
import { offlineTaxInvoiceProblem, type OfflineBillFacts } from './offlineTaxInvoiceProblem'

const line: OfflineLine = {
  series: 'INVM1',
  numberFormat: '{SERIES}/{YY}/{N:3}',
  fiscalYear: '2025-26',
  nextNumber: 41,
}
const used = (sequence: number, fiscalYear = '2025-26', series = 'INVM1'): UsedNumber => ({
  series,
  fiscalYear,
  sequence,
})
const inMarch = Date.parse('2026-03-31T23:00:00+05:30')
/**
 * Still 31 March in UTC (19:00), so the new fiscal year shows only if the year is reckoned in
 * Indian time.
 */
const inApril = Date.parse('2026-04-01T00:30:00+05:30')
const lastYear = Date.parse('2025-03-31T12:00:00+05:30')
/**
 * A refusal comes back as its sentence, so one helper serves the cases that expect a number and
 * those that expect a reason.
 */
const given = (time: number, numbers: UsedNumber[] = [], from = line) => {
  const result = offlineNumberFor(from, time, numbers)
  return typeof result === 'string' ? result : result.number
}

describe('an offline number', () => {
  // A width of 0 or 12, an unknown name and a lower-case name are no placeholders and stay as they
  // were typed.
  it('fills every placeholder and leaves the rest', () => {
    for (const [format, number] of [
      ['{SERIES}-{N}', 'INVM1-7'],
      ['{SERIES}/{YY}/{N:3}', 'INVM1/25/007'],
      ['{SERIES}/{FY}/{N:4}', 'INVM1/2025-26/0007'],
      ['{FYSHORT}{YYYY}{N:1}', '25-2620257'],
      ['{N:0}{N:12}{X}{fy}', '{N:0}{N:12}{X}{fy}'],
    ] as const)
      expect(renderDocumentNumber(format, used(7))).toBe(number)
  })

  it('goes on from the line, above every number given before', () => {
    expect(given(inMarch)).toBe('INVM1/25/041')
    // 45 is used, so 46 follows although the line says 41; the 90 belongs to another series and
    // does not count.
    expect(given(inMarch, [used(41), used(45), used(90, '2025-26', 'INVM2')])).toBe('INVM1/25/046')
    // The line's 41 belongs to 2025-26, and so does the used 45: in 2026-27 the count starts at 1.
    expect(given(inApril, [used(45)])).toBe('INVM1/26/001')
  })

  it('is not guessed for a year of which the phone remembers nothing', () => {
    expect(given(lastYear)).toContain('earlier year')
    // One remembered number of that year is enough to go on from: 12 gives 13.
    expect(given(lastYear, [used(12, '2024-25')])).toBe('INVM1/24/013')
  })

  it('stays used when its bill leaves the phone', () => {
    const shop = 'b1'
    let highest = withHighest([], { ...used(41), shop })
    highest = withHighest(highest, { ...used(3, '2026-27'), shop })
    // A lower number given later must not bring the highest down: 41 stays. Its entry is put back
    // at the end, hence the order expected below.
    highest = withHighest(highest, { ...used(7), shop })
    expect(highest).toMatchObject([used(3, '2026-27'), used(41)])
    expect(given(inMarch, readHighest(JSON.stringify(highest)))).toBe('INVM1/25/042')
    // Unreadable storage counts as nothing remembered, and a broken entry is dropped instead of
    // throwing.
    for (const text of [null, '', '{', '{}', '[null,{"series":"A"}]']) {
      expect(readHighest(text)).toEqual([])
    }
  })

  it('is refused when it cannot stand on a tax invoice', () => {
    expect(documentNumberProblem('INV/2025-26/0001')).toBeNull()
    // The number above has exactly 16 characters, the most allowed; one more zero makes 17.
    expect(documentNumberProblem('INV/2025-26/00001')).toContain('used up')
    for (const number of ['', 'INV 1', 'INV_1', '{SERIES}/2025-26/00001', 'बिल1']) {
      expect(documentNumberProblem(number)).toContain('Rule 46(b)')
    }
    // The unknown placeholder stays in the number, and its braces are not allowed characters.
    expect(given(inMarch, [], { ...line, numberFormat: '{X}' })).toContain('Rule 46(b)')
  })
})

it('takes only a whole line of numbers', () => {
  expect(isLine(line)).toBe(true)
  // 2 ** 53 is the first whole number past the safe range, where adding 1 may no longer change the
  // value.
  for (const nextNumber of [0, 1.5, '4', 2 ** 53])
    expect(isLine({ ...line, nextNumber })).toBe(false)
  expect(isLine({ ...line, fiscalYear: undefined })).toBe(false)
})

it('keeps the names of device lines from the user', () => {
  expect(['INVM1', 'INVD12', 'desk', 'MOB'].filter(isPickableSeries)).toEqual([])
  // A leading zero, lower case, no digits or another letter: none of these can clash with a
  // device's name.
  expect(['INVM01', 'invm1', 'INV', 'INVX1'].filter(isPickableSeries)).toHaveLength(4)
})

it('reads what the server says of a number', () => {
  const gap = { code: 'OFFLINE_NUMBER_GAP', expected: 7 }
  expect(offlineRefusal(409, gap)).toEqual({ kind: 'gap', expected: 7 })
  // An unusable `expected` still leaves the refusal a gap, just without the number to send first.
  expect(offlineRefusal(409, { ...gap, expected: '7' })).toEqual({ kind: 'gap', expected: null })
  const notYours = { code: 'OFFLINE_LINE_NOT_YOURS' }
  expect(offlineRefusal(403, notYours)).toEqual({ kind: 'stop', ...notYours })
  // Status and code count together: the same code under 409 is no stop.
  expect(offlineRefusal(409, notYours)).toBeNull()
  expect(offlineRefusal(409, undefined)).toBeNull()
})

it('sends numbered bills first, in the order of their numbers', () => {
  const bill = (id: string, sequence?: number, fiscalYear?: string) => ({
    id,
    offline: sequence ? { ...used(sequence, fiscalYear), number: id } : null,
  })
  // The year goes before the sequence, so 9 of 2024-25 precedes 7 of 2025-26. Bills without a
  // number keep their order among themselves.
  const entries = [bill('a'), bill('b', 8), bill('c'), bill('d', 7), bill('e', 9, '2024-25')]
  expect(offlinePushOrder(entries).map(({ id }) => id)).toEqual(['e', 'd', 'b', 'a', 'c'])
})

/**
 * The capital and the trailing space are deliberate: the registration type is compared trimmed and
 * in lower case.
 */
const seller = {
  ...NO_SELLER,
  registrationType: 'Regular ',
  gstin: '24ABCDE1234F1Z6',
  stateCode: '24',
}

it('knows what the shop issues on a day', () => {
  const day = '2026-03-31'
  const kinds = (registrationType: string | null, gstRegisteredOn: string | null = null) => {
    const shop = { ...seller, registrationType, gstRegisteredOn }
    return [offlineDocumentKind(shop, day), noGstReason(shop, day)]
  }
  expect(kinds('Regular ')).toEqual(['TAX_INVOICE', null])
  // The registration begins a day after the bill's day, so the shop still counts as unregistered.
  expect(kinds('regular', '2026-04-01')).toEqual(['BILL_OF_SUPPLY', 'unregistered'])
  expect(kinds('composition')).toEqual(['BILL_OF_SUPPLY', 'composition'])
  expect(kinds(' ')).toEqual([null, null])
})

it('gives the first reason why a bill stays without a final number', () => {
  // These facts pass as they stand, one paisa below the total that calls for an address. A `null`
  // HSN code raises no objection, while an empty one does.
  const facts: OfflineBillFacts = {
    line,
    seller,
    day: '2026-03-31',
    hsnCodes: ['1006', null],
    placeOfSupply: '24',
    buyer: { gstin: null, hasAddress: false },
    totalPaise: 4_999_999,
    gstPaise: 500,
    fssai: 'ok',
  }
  const composition = { ...seller, registrationType: 'composition' }
  const unregistered = { ...seller, registrationType: 'unregistered', gstin: null }
  // Each row changes the passing facts. Where a row has two faults, the expected text shows which
  // is told first: a missing line before an unread registration, the FSSAI number before the place
  // of supply.
  const rows: [Partial<OfflineBillFacts>, string | null][] = [
    [{}, null],
    [{ line: null, seller: null }, 'no offline bill numbers yet'],
    [{ seller: NO_SELLER }, 'GST registration has not been read'],
    [{ seller: { ...seller, gstin: null } }, 'GSTIN and state are not'],
    [{ seller: { ...composition, gstin: null } }, 'GSTIN and state are not'],
    [{ seller: composition }, 'priced with GST'],
    [{ seller: composition, gstPaise: 0 }, null],
    [{ hsnCodes: [] }, 'HSN or SAC code'],
    [{ hsnCodes: ['1006', ''] }, 'HSN or SAC code'],
    [{ fssai: 'missing', placeOfSupply: null }, 'FSSAI number'],
    [{ placeOfSupply: null }, 'place of supply'],
    [{ totalPaise: 5_000_000 }, 'needs the customer’s address'],
    [{ totalPaise: 5_000_000, buyer: { gstin: null, hasAddress: true } }, null],
    // What no tax invoice is made for needs neither; a composition dealer's goods have their codes.
    [{ seller: composition, gstPaise: 0, totalPaise: 5_000_000 }, null],
    [{ seller: composition, gstPaise: 0, hsnCodes: [''] }, 'HSN or SAC code'],
    [{ seller: unregistered, gstPaise: 0, totalPaise: 5_000_000, hsnCodes: ['', '10'] }, null],
  ]
  for (const [changed, reason] of rows) {
    const problem = offlineTaxInvoiceProblem({ ...facts, ...changed })
    if (reason === null) expect(problem).toBeNull()
    else expect(problem).toContain(reason)
  }
})
