/*
 * Checks the rules that tie a trade to its bill: which fields are asked, what a line takes from
 * its item, and what is printed. The cases run on real trade views and not on mocks, so a change
 * to a trade's fields can fail here too. Several use toBe on purpose: a rule with nothing to
 * change must give back the very same object.
 */
import { expect, it } from 'vitest'
import type { TradePrefs } from '#/trade/rules/tradeProfile'
import { tradeView } from '#/trade/rules/tradeView'
import { billTradePlan, hasHeaderChips } from './billTradePlan'
import { lineDefaults, onlyFields, withoutItemFields } from './lineDefaults'
import { lineBoxesFor, resetWarranty, typedWarranty, warrantyBeforeBill } from './lineWarranty'
import { billPairs, lineNotes, oldGoldNote } from './printedTrade'
import { rxPrefill, withoutRxOf } from './rxPrefill'
import { tileBoxes } from './tileBoxes'
import { vehicleSuggestions, vehicleWords } from './vehicleWords'

const view = (trade: string, sections: string[] | null = null, prefs: TradePrefs = {}) =>
  tradeView(trade, sections, prefs)
const keys = (fields: readonly { key: string }[]) => fields.map(({ key }) => key)
/**
 * Only the two parts of an item that these rules read.
 */
const item = (
  tradeFields: Record<string, unknown>,
  autoPart: Record<string, unknown> | null = null,
) => ({
  tradeFields,
  autoPart,
})

it('asks what the trade asks, and keeps in sight what a document already carries', () => {
  const optician = view('retail', ['optical'])
  expect(keys(billTradePlan(optician, null).rx)).toContain('rxRightSph')
  expect(hasHeaderChips(billTradePlan(optician, null))).toBe(true)

  const restaurant = view('restaurant')
  // An empty list counts as nothing carried; one number is enough to bring the field into sight.
  const kots = (header: Record<string, string[]> | null) =>
    keys(billTradePlan(restaurant, header).restaurant).includes('kotNumbers')
  expect([kots(null), kots({ kotNumbers: [] }), kots({ kotNumbers: ['12'] })]).toEqual([
    false,
    false,
    true,
  ])

  // The pharmacist belongs to the further patient fields and must not turn up a second time among
  // the others.
  const pharmacy = billTradePlan(view('pharmacy'), null)
  expect(keys(pharmacy.patientMore)).toContain('pharmacistName')
  expect(keys(pharmacy.patientMore)).not.toContain('patientName')
  expect(keys(pharmacy.other)).not.toContain('pharmacistName')
})

it('fills a new line from its item, and never writes over what is there', () => {
  const garage = view('automobile', ['parts'])
  const pump = item({}, { partNo: ' ab-12 ', warrantyMonths: 1 })
  // The part number is trimmed and put in capitals. One month from 31 January would be 31
  // February, so the warranty ends on the last day of that month, the 29th in 2024.
  const line = lineDefaults(garage, pump, '2024-01-31', null)
  expect(line).toEqual({
    partNo: 'AB-12',
    warrantyMonths: 1,
    warrantyAuto: true,
    warrantyTill: '2024-02-29',
  })
  // A second pass over a filled line finds nothing to add.
  expect(lineDefaults(garage, pump, '2024-01-31', line)).toBe(line)

  // A date typed by hand switches warrantyAuto off, and from then on another bill day does not
  // move it.
  const typed = typedWarranty(line, { ...line, warrantyTill: '2025-01-01' })
  expect(typed?.['warrantyAuto']).toBe(false)
  expect(lineDefaults(garage, pump, '2024-03-01', typed)).toBe(typed)

  const withoutPart = { warrantyTill: '2025-01-01', warrantyAuto: false }
  // With true as the last argument only the warranty is filled: the part number of the pump stays
  // out.
  expect(lineDefaults(garage, pump, '2024-01-31', resetWarranty(withoutPart), true)).toEqual({
    warrantyMonths: 1,
    warrantyAuto: true,
    warrantyTill: '2024-02-29',
  })
  // Null in, null out: neither a missing item nor one without anything to give makes an empty
  // object.
  expect(lineDefaults(garage, null, '2024-01-31', null)).toBeNull()
  expect(lineDefaults(view('kirana'), item({}), '2024-01-31', null)).toBeNull()

  const ring = item({ metal: 'GOLD', purity: '22K', netWt: 10.5 })
  // The purity on the line stays although the item says 22K, and the weight, a number on the item,
  // arrives as text.
  expect(lineDefaults(view('jewellery'), ring, '2024-01-31', { purity: '916' })).toMatchObject({
    metal: 'GOLD',
    purity: '916',
    netWt: '10.5',
  })
  const table = item({ finish: 'Teak', madeSize: '6 x 4 ft', shadeNo: 'A1' })
  // The shade number is left behind, since this trade does not take it over from the item.
  expect(lineDefaults(view('retail', ['furniture']), table, '2024-01-31', null)).toEqual({
    finish: 'Teak',
    madeSize: '6 x 4 ft',
  })
  expect(withoutItemFields({ metal: 'GOLD', shadeNo: 'A1' })).toEqual({ shadeNo: 'A1' })
  // When nothing is left the result is undefined and not an empty object.
  expect(withoutItemFields({ metal: 'GOLD' })).toBeUndefined()
})

it('shows the warranty box where there can be a warranty', () => {
  const fields = billTradePlan(view('retail', ['electronics']), null).line
  // With hide off the box is shown whatever the item and the line say. Otherwise it needs months
  // on the item or a date on the line.
  const shows = (months: number | null, line: Record<string, string> | null, hide = true) =>
    keys(lineBoxesFor(fields, item({ warrantyMonths: months }), line, hide)).includes(
      'warrantyTill',
    )
  expect(shows(null, null)).toBe(false)
  expect(shows(12, null)).toBe(true)
  expect(shows(null, { warrantyTill: '2027-01-01' })).toBe(true)
  expect(shows(null, null, false)).toBe(true)
  expect(onlyFields({ warrantyTill: '2027-01-01', colour: 'red' }, fields)).toEqual({
    warrantyTill: '2027-01-01',
  })
  expect(warrantyBeforeBill({ warrantyTill: '2026-01-01' }, '2026-01-02')).toBe(true)
  // An empty date is not taken for an early one.
  expect(warrantyBeforeBill({ warrantyTill: '' }, '2026-01-02')).toBe(false)
})

it('brings a customer’s prescription along, and takes it away with the customer', () => {
  const plan = billTradePlan(view('retail', ['optical']), null)
  const asha = { rxRightSph: '-1.25', rxRightAxis: 90, readyOn: '2026-01-01' }
  const filled = rxPrefill(plan, { frameName: 'A' }, asha)
  // readyOn is about one order and no part of the prescription, so it is not brought along. The
  // frame already on the bill stays.
  expect(filled).toEqual({ frameName: 'A', rxRightSph: '-1.25', rxRightAxis: 90 })
  // One value typed for the left eye is enough to stop the filling, so a prescription is never
  // mixed from two sources.
  expect(rxPrefill(plan, { rxLeftSph: '+1' }, asha)).toBeNull()
  expect(rxPrefill(plan, { readyOn: '2026-02-02' }, asha)).toMatchObject({ rxRightAxis: 90 })
  expect(rxPrefill(plan, null, { patientAge: 4 })).toBeNull()

  // Only values that still equal the customer's are taken away. One changed value makes the whole
  // prescription the bill's own, and all of it stays.
  expect(withoutRxOf(plan, filled, asha)).toEqual({ frameName: 'A' })
  const changed = { ...filled, rxRightSph: '-1.50' }
  expect(withoutRxOf(plan, changed, asha)).toBe(changed)
  expect(withoutRxOf(plan, { frameName: 'A' }, {})).toEqual({ frameName: 'A' })
})

it('offers the vehicles that a customer came with, and the models of the make', () => {
  const customer = { vehicleNos: ' mh12ab1234, MH12AB1234;ka01' }
  const bills = [{ vehicleRegNo: 'gj01' }, null, { vehicleRegNo: 'KA01' }]
  // Commas and semicolons both part the numbers; capitals and spaces make no difference when
  // doubles are dropped. The customer's own come first, then those of the bills.
  expect(vehicleSuggestions(customer, bills)).toEqual(['MH12AB1234', 'KA01', 'GJ01'])
  expect(vehicleSuggestions(customer, bills, 1)).toEqual(['MH12AB1234'])

  const own = [
    { id: '1', level: 'VARIANT', slug: 'zxi', name: 'ZXi', parent: 'maruti/swift' },
    { id: '2', level: 'MODEL', slug: 'zen', name: 'Zen', parent: 'maruti' },
    { id: '3', level: 'MODEL', slug: 'x', name: 'X', parent: 'nobody' },
  ] as const
  // The make matches in spite of small letters and the space at its end. The shop's own models
  // follow the known ones, and ZXi is found through its parent maruti/swift.
  const words = vehicleWords('maruti suzuki ', own, 'SWIFT')
  expect(words.models.at(-1)).toBe('Zen')
  expect(words.variants).toEqual(['ZXi'])
  expect(vehicleWords('', own, '').models).toHaveLength(103)
  expect(vehicleWords('Maruti Suzuki', null, 'Unknown').variants).toEqual([])
})

it('counts the boxes of tiles for an area', () => {
  const tile = item({ coverSqft: '15.5' })
  const wanted = { areaSqft: '100', wastagePct: '10' }
  // 100 and 10% make 110; 110 / 15.5 is 7.1, so 8 boxes. The 7 on the line cover 7 × 15.5 = 108.5,
  // which is short.
  expect(tileBoxes(wanted, tile, '7', 'BOX')).toEqual({
    area: '100',
    boxes: 8,
    quantity: '8',
    wastage: '10',
    short: { covers: '108.5', needs: '110' },
  })
  // Sold by the square foot, eight boxes are no eight square feet.
  expect(tileBoxes(wanted, tile, '109', 'SQF')).toMatchObject({
    quantity: '124',
    short: { covers: '109', needs: '110' },
  })
  expect(tileBoxes(wanted, tile, '124', 'SQF')?.short).toBeNull()
  // 8 boxes are 124 square feet, or 11.52 square metres, so this line is not short.
  expect(tileBoxes(wanted, tile, '11.52', 'SQM')).toMatchObject({ quantity: '11.52', short: null })
  // The cover on the line goes before that of the item: 110 / 9.7 is 11.3, so 12 boxes.
  expect(tileBoxes({ ...wanted, coverSqft: '9.7' }, tile, '8', 'BOX')?.boxes).toBe(12)
  for (const wastagePct of ['0', '-5', 'abc']) {
    expect(tileBoxes({ areaSqft: '100', wastagePct }, tile, '7', 'BOX')).toMatchObject({
      wastage: '',
    })
  }
  // Without a cover the area is known but the boxes are not; without an area there is no result at
  // all.
  expect(tileBoxes({ areaSqft: '100' }, item({}), '7', 'BOX')?.boxes).toBeNull()
  expect(tileBoxes({ areaSqft: ' ' }, tile, '7', 'BOX')).toBeNull()
})

it('prints trade values in English, wherever they are kept', () => {
  // Marks each date, which proves that it went through the function handed in.
  const day = (text: string) => `on ${text}`
  const pharmacy = view('pharmacy')
  const record = { patientName: 'Asha', doctorName: '' }
  // The record goes before the header, so Asha is printed and not Nobody. The pharmacist, missing
  // in the record, comes from the header, and an empty doctor gives no pair.
  const pairs = billPairs(pharmacy, { patientName: 'Nobody', pharmacistName: 'Ravi' }, record, day)
  expect(pairs).toContainEqual({ label: 'Patient', value: 'Asha' })
  expect(pairs).toContainEqual({ label: 'Pharmacist', value: 'Ravi' })
  expect(pairs.some(({ label }) => label === 'Doctor')).toBe(false)

  const line = { metal: 'GOLD', purity: '22K', grossWt: '10.5', netWt: '10', tagNo: 'T1' }
  // The tag number is on the line but is not printed.
  expect(lineNotes(view('jewellery'), line, day)).toEqual(['Gold 22K · Gross 10.5 g · Net 10 g'])
  expect(lineNotes(view('retail', ['electronics']), { warrantyTill: '2027-01-01' }, day)).toEqual([
    'Warranty till on 2027-01-01',
  ])

  const gold = { oldWt: '12.5', oldPurity: '916', oldDeduct: '2' }
  expect(oldGoldNote(gold)?.value).toBe('Gold 916, 12.5 g, less 2%')
  // A deduction of zero is not mentioned, and without a weight there is no note.
  expect(oldGoldNote({ ...gold, oldDeduct: '0' })?.value).toBe('Gold 916, 12.5 g')
  expect(oldGoldNote({ oldPurity: '916' })).toBeNull()
})
