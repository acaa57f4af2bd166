/*
 * Pins the pure helpers that read, convert and write what people type or scan: prescriptions, tile
 * areas, warranties, codes, notes, amounts and courier rates. Most cases sit at an edge, such as a
 * limit and the first value beyond it, and null mostly stands for input that gives no usable
 * result. The cases share no state between tests; within the prescription test the saves build on
 * each other, so their order counts.
 */
import { expect, it } from 'vitest'
import { draftOfZones, zonesOfDraft } from './courierZones'
import { rxEyeText, rxHistoryOf, rxOf, rxSame, rxSaveFor } from './eyePrescription'
import { chassisFromScan, scanValue, takesScan, vinWarning } from './fieldScan'
import { monthOfDay, shiftMonth } from './months'
import { offersExpiry } from './offersExpiry'
import { addNotes, splitNotes } from './shortNotes'
import { boxesFor, tileLineNote, tileShortBy } from './tiles'
import {
  bpsOfPercent,
  caratBox,
  caratText,
  countOfText,
  daysOfText,
  gramsOfText,
  kgOfGrams,
  paiseOfText,
  pointsOfCaratText,
  textOfPaise,
} from './typedUnits'
import { warrantyEndsOn, warrantyMonthsOf } from './warranty'

it('keeps a customer’s earlier prescriptions, the newest first', () => {
  // Text is trimmed, while blanks, NaN and lists are dropped. The axis 0 stays, since it is a real
  // value and must not be taken for empty.
  expect(
    rxOf({ rxRightSph: ' -1.25 ', rxRightAxis: 0, rxLeftAxis: Number.NaN, rxBy: ' ', rxPd: [] }),
  ).toEqual({ rxRightSph: '-1.25', rxRightAxis: 0 })
  // Values are compared as text, so 90 equals '90', and a key outside the prescription does not
  // count.
  expect(rxSame({ rxRightAxis: 90 }, { rxRightAxis: '90', other: 1 })).toBe(true)
  expect(rxSame({ rxRightSph: '-1' }, { rxRightSph: '-1', rxRightCyl: '-1' })).toBe(false)

  let fields: Record<string, unknown> = { route: 'East' }
  const save = (sph: number, day: string) => {
    // rxSaveFor answers null when there is nothing to save; the fields then stay as they were.
    fields = rxSaveFor(fields, { rxRightSph: String(sph) }, day) ?? fields
  }
  save(0, 'd0')
  expect(fields).toEqual({ route: 'East', rxRightSph: '0' })
  // With the 0 saved before, twelve prescriptions get replaced, 0 to 11, but the history holds
  // ten. 12 is the current one, so the newest entry is 11, dated by the day on which 12 took its
  // place.
  for (let n = 1; n <= 12; n++) save(n, `d${n}`)
  const history = rxHistoryOf(fields)
  expect(history).toHaveLength(10)
  expect(history[0]).toEqual({ rx: { rxRightSph: '11' }, replacedOn: 'd12' })
  expect(rxSaveFor(fields, { rxRightSph: '12' }, 'd13')).toBeNull()
  expect(rxSaveFor(fields, {}, 'd13')).toBeNull()
  // 11 becomes current again, so its earlier entry leaves the history.
  save(11, 'd13')
  expect(rxHistoryOf(fields).map(({ rx }) => rx.rxRightSph)).not.toContain('11')

  // The old prescription is too long to be kept as history; the new one is still saved, without
  // it.
  const long = { rxBy: 'x'.repeat(3990) }
  expect(rxSaveFor(long, { rxPd: '60' }, '2026-01-01')).toEqual({ rxPd: '60' })
  // Broken JSON, JSON that is no list, a blank and a number each read as an empty history.
  for (const rxHistory of ['{', '{}', ' ', 5]) expect(rxHistoryOf({ rxHistory })).toEqual([])
})

it('writes one eye on one line', () => {
  const rx = { rxRightSph: '-1.25', rxRightCyl: '-0.50', rxRightAxis: 90, rxRightAdd: '+2.00' }
  expect(rxEyeText(rx, 'Right')).toBe('-1.25 / -0.50 x 90 add +2.00')
  expect(rxEyeText({ rxLeftAxis: 180 }, 'Left')).toBe('- / - x 180')
  expect(rxEyeText(rx, 'Left')).toBe('')
})

it('turns an area into boxes of tiles', () => {
  // 100 sq ft with 10% wastage needs 110, thus 11 boxes of 10. 100.0005 / 10 is 10.00005, and the
  // small allowance taken off before rounding up keeps it at 10.
  expect([boxesFor(100, 10, 10), boxesFor('100', '10'), boxesFor(100.0005, 10)]).toEqual([
    11, 10, 10,
  ])
  // Wastage above 100 or below 0 is ignored, and a tiny area still takes one box.
  expect([boxesFor(100, 10, 150), boxesFor(1, 10, -5), boxesFor(0, 10), boxesFor('', 10)]).toEqual([
    10,
    1,
    null,
    null,
  ])
  expect(tileShortBy(100, 10, 10)).toBeNull()
  // 7 x 12.5 covers 87.5, while 100 with 10% wastage needs 110.
  expect(tileShortBy(100, 12.5, 7, 10)).toEqual({ covers: '87.5', needs: '110' })
  const note = (quantity: number, unit: string, rate?: number) =>
    tileLineNote(quantity, unit, 15.5, rate, (paise) => `₹${(paise / 100).toFixed(2)}`)
  // 124,000 paise a box over 15.5 sq ft is 8,000 paise a square foot.
  expect(note(12, 'BOX', 124_000)).toBe('12 boxes x 15.5 sq ft = 186 sq ft @ ₹80.00 / sq ft')
  expect([note(1, ''), note(2.5, 'set'), note(2, 'SQF')]).toEqual([
    '1 box x 15.5 sq ft = 15.5 sq ft',
    '2.5 set x 15.5 sq ft = 38.75 sq ft',
    null,
  ])
})

it('ends a warranty on a day that the month has', () => {
  // A day that the target month lacks falls back to its last day: 31 January plus one month is 29
  // February in 2024 and 28 in 2023.
  const ends: [string, number, string | null][] = [
    ['2024-01-31T10:00:00Z', 1, '2024-02-29'],
    ['2023-01-31', 1, '2023-02-28'],
    ['2024-02-29', 12, '2025-02-28'],
    ['2024-11-30', 15, '2026-02-28'],
    ['2024-01-31', 0, null],
    ['soon', 12, null],
  ]
  for (const [day, months, end] of ends) expect(warrantyEndsOn(day, months), day).toBe(end)
  // 0 months is no warranty, so the part's 24 is used.
  expect(
    warrantyMonthsOf({ tradeFields: { warrantyMonths: 0 }, autoPart: { warrantyMonths: 24 } }),
  ).toBe(24)
  expect(warrantyMonthsOf(null)).toBeNull()
})

it('asks a retail shop for a reason to show expiry', () => {
  expect(offersExpiry('pharmacy', true, null, false, false)).toBe(true)
  expect(offersExpiry('pharmacy', false, null, true, true)).toBe(false)
  expect(offersExpiry('retail', true, ['optical'], false, false)).toBe(false)
  expect(offersExpiry('retail', true, ['agri'], false, false)).toBe(true)
})

it('reads a scanned code as the field keeps it', () => {
  // The tab becomes a space, and the limit of 4 is applied after the outer spaces are gone.
  expect(scanValue('  ab\tc\u0000d ', { upper: true, max: 4 })).toBe('AB C')
  const vin = 'MA3EWB22SA1B2C3D4'
  for (const code of [`vin: I${vin}`, 'Chassis No. MA3-EWB 22S*A1B2C3D4', `*${vin}*`]) {
    expect(chassisFromScan(code), code).toBe(vin)
  }
  expect(chassisFromScan('IMA3EWB22SA1B2C3O4')).toHaveLength(18)
  expect(chassisFromScan('7'.repeat(30))).toHaveLength(25)
  expect(chassisFromScan('VIN:')).toBe('')
  expect([vin, 'MA3EWB22SA1B2C3O4', vin.slice(1), ' '].map(vinWarning)).toEqual([
    null,
    'LETTERS',
    'LENGTH',
    null,
  ])
  expect([takesScan('engineNo'), takesScan('engineNo', 'int'), takesScan('finish')]).toEqual([
    true,
    false,
    false,
  ])
})

it('collects short notes', () => {
  // Separators alone make no note, and 40 letters are cut to NOTE_MAX.
  expect(splitNotes(`,; ${'n'.repeat(40)}\nless oil,`)).toEqual(['n'.repeat(30), 'less oil'])
  expect(addNotes(['Less salt'], 'less SALT, Jain')).toEqual(['Less salt', 'Jain'])
  expect(addNotes(['a', 'b'], 'c, d', 3)).toEqual(['a', 'b', 'c'])
})

it('reads typed amounts exactly, or not at all', () => {
  // Rupees may have grouping commas, as in 1,00,000.5, but '35,50' is refused rather than guessed
  // at, and grams take no comma. 20000000 rupees is the highest amount: one paisa more gives null.
  const cases: [(text: string) => number | null, string, number | null][] = [
    [paiseOfText, ' 1,00,000.5 ', 10_000_050],
    [paiseOfText, '20000000', 2_000_000_000],
    [paiseOfText, '20000000.01', null],
    [paiseOfText, '35,50', null],
    [paiseOfText, '.5', null],
    [paiseOfText, '5.', null],
    [paiseOfText, '-5', null],
    [paiseOfText, '0', 0],
    [bpsOfPercent, '100', 10_000],
    [bpsOfPercent, '100.5', null],
    [gramsOfText, '0.001', 1],
    [gramsOfText, '0', null],
    [gramsOfText, '1,000', null],
    [countOfText, '010', 10],
    [countOfText, '0', null],
    [pointsOfCaratText, '100000', 10_000_000],
    [pointsOfCaratText, '100000.01', null],
    [daysOfText, '0', 0],
    [daysOfText, '366', null],
  ]
  for (const [read, text, value] of cases) expect(read(text), `${read.name} ${text}`).toBe(value)
  expect([1250, 1205, 1200, 5].map(textOfPaise)).toEqual(['12.5', '12.05', '12', '0.05'])
  expect([1500, 1050, 250, 2000].map(kgOfGrams)).toEqual(['1.5', '1.05', '0.25', '2'])
  expect([150, 5, -125, 0].map(caratText)).toEqual(['1.50', '0.05', '-1.25', '0.00'])
  // caratBox drops trailing zeros where caratText keeps two decimals.
  expect([300, -300, 150, 105, 0].map(caratBox)).toEqual(['3', '-3', '1.5', '1.05', '0'])
  expect([shiftMonth('2025-01', -1), shiftMonth('2025-11', 3)]).toEqual(['2024-12', '2026-02'])
  expect([monthOfDay('2025-11-03'), monthOfDay(' 2025-11-03')]).toEqual(['2025-11', null])
})

it('checks the courier’s rate chart', () => {
  const zone = {
    name: ' Local ',
    slabs: [{ upToKg: '0.5', price: '40' }],
    extraKg: '',
    extraPrice: '',
  }
  const kept = {
    name: 'Local',
    slabs: [{ upToGrams: 500, ratePaise: 4000 }],
    extraStepGrams: 500,
    extraStepPaise: 1500,
  }
  const extra = { extraKg: '0.5', extraPrice: '15' }
  expect(zonesOfDraft([{ ...zone, ...extra }])).toEqual({ zones: [kept] })
  // draftOfZones must undo zonesOfDraft, so that opening and saving a chart changes nothing.
  expect(zonesOfDraft(draftOfZones([kept]))).toEqual({ zones: [kept] })
  // Each change spoils one thing in a valid zone. With both weight and price wrong, the weight is
  // reported.
  const problems: [Partial<typeof zone>, string][] = [
    [{ name: ' ' }, 'Every zone needs a name'],
    [{ slabs: [] }, 'The zone Local needs at least one weight slab'],
    [
      { slabs: [{ upToKg: 'x', price: 'x' }] },
      "Zone Local: type each slab's weight in kg, like 0.5",
    ],
    [{ slabs: [{ upToKg: '1', price: '' }] }, "Zone Local: type each slab's price in rupees"],
    [{ extraKg: '1' }, 'Zone Local: give both the extra weight step and its price, or neither'],
    [{ extraKg: '0', extraPrice: '1' }, 'Zone Local: check the extra weight step and its price'],
  ]
  for (const [change, problem] of problems)
    expect(zonesOfDraft([{ ...zone, ...change }])).toEqual({ problem })
  // Names are compared without regard to capitals, and the message shows the later spelling.
  expect(zonesOfDraft([zone, { ...zone, name: 'LOCAL' }])).toEqual({
    problem: 'The zone LOCAL is listed twice',
  })
})
