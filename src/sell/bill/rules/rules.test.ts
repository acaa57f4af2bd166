/*
 * Runs the rules of a bill on small fixed inputs: expiry and batch choice, goods with their own
 * law, discount limits, money passed on, addresses, and the notes printed under a line. Each test
 * builds its own data, so they can run in any order. The fixed clock NOW is shared, and goes into
 * the rules that compare a date with the present.
 */
import { expect, it } from 'vitest'
import { expiryState, formatExpiry, parseExpiry } from './batchExpiry'
import { billDiscountTooBig, lineDiscountTooBig } from './discountLimits'
import { doctorOnBill } from './doctorOnBill'
import { fefoPick, soldFrom } from './fefoPick'
import { hasTypedDiscount, isFertiliserHsn, isTobaccoHsn, mixedGstLines } from './lineLaw'
import { finishChoices, lineSuggest, startFinish } from './lineSuggest'
import { detailsFormOf, detailsOf } from '#/masters/parties/rules/partyDetails'
import { batchNamed } from './packPrinted'
import { tradeView } from '#/trade/rules/tradeView'
import { soldWith } from './lineDefaults'
import { lineNotes } from './printedTrade'
import { passesOn, pureAgentOfLine, pureAgentProblem } from './pureAgent'

/**
 * Mid-morning on purpose useful: a batch dated 2026-12-22 would be past already if its date were
 * taken as that day's first instant.
 */
const NOW = Date.parse('2026-12-22T09:00:00Z')
const at = (iso: string) => Date.parse(iso)

it('reads an expiry as it is printed on a strip', () => {
  // A printed month lasts to its final millisecond in UTC, so '3/27' holds through 31 March 2027.
  const end = at('2027-03-31T23:59:59.999Z')
  for (const text of ['3/27', '03-27', '3 . 2027', '03/2027']) {
    expect(parseExpiry(text, NOW)).toBe(end)
  }
  // 2028 is a leap year, so the month's end has to be worked out from the year.
  expect(parseExpiry('2/28', NOW)).toBe(at('2028-02-29T23:59:59.999Z'))
  // In order: a month above 12, month 0, a year of three digits, a part too many, a month more
  // than two years before NOW, and nothing typed.
  for (const text of ['13/27', '0/27', '3/202', '3-27-1', '3/24', '']) {
    expect(parseExpiry(text, NOW)).toBeNull()
  }
  expect([formatExpiry(end), formatExpiry(at('2099-12-31')), formatExpiry(null)]).toEqual([
    '03/2027',
    null,
    null,
  ])
  // The very instant of expiry is still 'near', and one millisecond past it is 'expired'. The end
  // of March, 99 days away, is far enough to be 'ok'.
  expect([NOW, NOW - 1, end, null].map((time) => expiryState(time, NOW))).toEqual([
    'near',
    'expired',
    'ok',
    'none',
  ])
})

it('sells first what expires first, and a batch on its last day', () => {
  // The batchId joins number and date, so two batches that share a number stay apart.
  const batch = (batchNo: string, expDate: string | null, quantityInStock = '5') => ({
    batchId: `${batchNo} ${expDate}`,
    batchNo,
    expDate,
    quantityInStock,
  })
  const old = batch('old', '2026-12-21')
  expect(fefoPick([batch('new', '2027-01-31'), old], NOW)).toMatchObject({
    batchNo: 'new',
    expired: false,
  })
  expect(fefoPick([batch('today', '2026-12-22'), old], NOW)).toMatchObject({ batchNo: 'today' })
  // With nothing else to sell, the expired batch is still returned, but flagged. Null is the
  // answer for a batch whose stock is below zero.
  expect(fefoPick([old], NOW)).toMatchObject({ expired: true })
  expect(fefoPick([batch('none', '2027-01-31', '-2.000')], NOW)).toBeNull()
  // A shade of paint never expires, and is named on the bill all the same.
  const shade = batch('shade', null)
  expect(fefoPick([shade, batch('new', '2027-01-31')], NOW)).toMatchObject({ batchNo: 'new' })
  expect(fefoPick([old, shade], NOW)).toMatchObject({ batchNo: 'shade', expired: false })
  const again = batch('old', '2027-06-30')
  // Both batches are numbered 'old'. toBe compares identity, so this proves that the unexpired one
  // was taken.
  expect(soldFrom([old, again], null, NOW)).toBe(again)
})

it('finds the batch that a code names, also when a reader let its expiry run on behind it', () => {
  const batches = [
    { batchNo: 'b7', expDate: '2026-02-28' },
    { batchNo: 'B71', expDate: '2026-08-31' },
  ]
  const found = (printed: string) => batchNamed(batches, printed)?.batchNo
  // 'B717260200' begins with both batch numbers. After b7 the rest is 17260200, which holds 2602
  // for that batch's own expiry, February 2026; after B71 the rest is 7260200, which does not fit
  // August.
  expect(['B71', 'B717260200', 'B71726020021S4'].map(found)).toEqual(['B71', 'b7', 'b7'])
  // Of another expiry, or only beginning alike, it is another batch.
  expect(['B717260300', 'B72', 'B7121S4'].map(found)).toEqual([undefined, undefined, undefined])
})

it('knows the goods that have rules of their own', () => {
  expect(['24', '2401', '2106 90 20', null].map(isTobaccoHsn)).toEqual([false, true, true, false])
  expect(['3102 10', '3106'].map(isFertiliserHsn)).toEqual([true, false])
  // A line whose rate is null counts neither as free nor as taxed.
  expect([mixedGstLines([0, 1800, null]), mixedGstLines([0, 0]).mixed]).toEqual([
    { free: 1, taxed: 1, mixed: true },
    false,
  ])
  expect([hasTypedDiscount('', '0', null), hasTypedDiscount('1,000')]).toEqual([false, true])
})

it('refuses a discount of more than the price', () => {
  // Two pieces at 5000 paise make 10000, and 10% off leaves 9000. So 9000 more may go and 9001 may
  // not; the tax does not raise the limit. A rate of 10001 basis points is over 100% by itself.
  const line = { qtyMillis: 2000, unitPricePaise: 5000, gstRateBps: 1800, discountBps: 1000 }
  const off = (discountPaise: number) => lineDiscountTooBig({ ...line, discountPaise })
  expect([off(9000), off(9001), lineDiscountTooBig({ ...line, discountBps: 10_001 })]).toEqual([
    false,
    true,
    true,
  ])
  expect([billDiscountTooBig(0, 0, 0), billDiscountTooBig(100, 0, 101)]).toEqual([false, true])
})

it('passes on only what a receipt proves', () => {
  // Trimmed, ' R-7 ' has exactly the three characters that are the minimum. 'R7' and the 41
  // letters below fall just outside the range at either end.
  const charge = { amountPaise: 900, pureAgent: true, receiptNo: ' R-7 ', receiptAmountPaise: 900 }
  const cases: [object, string | null][] = [
    [{}, null],
    [{ pureAgent: false, receiptNo: '' }, null],
    [{ receiptNo: 'R7' }, 'Type the receipt number'],
    [{ receiptNo: 'R'.repeat(41) }, 'Type the receipt number'],
    [{ receiptAmountPaise: 900.5 }, 'Type the amount on the receipt.'],
    [{ receiptAmountPaise: 800 }, 'The amount on the receipt is not the amount charged.'],
  ]
  for (const [changes, start] of cases) {
    const problem = pureAgentProblem({ ...charge, ...changes }, 'vehicles')
    // No problem gives null, the expected opening gives true, and any other message gives false,
    // which matches neither expectation.
    expect(problem?.startsWith(start ?? '?') ?? null).toBe(start === null ? null : true)
  }
  expect(pureAgentProblem(charge, null)).toContain('vehicle dealer')
  expect(pureAgentProblem({ ...charge, receiptNo: '' }, 'office')).toContain('the office')
  // The 'vehicles' section decides by itself. 'services' counts as an office only while 'general'
  // is its sole section, so adding 'salon' ends it.
  const shops: [string, string[]][] = [
    ['automobile', ['vehicles', 'parts']],
    ['services', ['general']],
    ['services', ['general', 'salon']],
    ['automobile', ['workshop']],
  ]
  expect(shops.map(([trade, sections]) => passesOn(trade, sections))).toEqual([
    'vehicles',
    'office',
    null,
    null,
  ])
  const line = { isCharge: true, landDeductionPaise: 900, description: 'Receipt no. R-7' }
  expect(pureAgentOfLine(line)).toEqual({ pureAgent: true, receiptNo: 'R-7' })
  expect(pureAgentOfLine({ ...line, isCharge: false }).pureAgent).toBe(false)
})

it('offers the finishes that an item comes in', () => {
  // Repeats that differ only in case collapse into the first spelling.
  expect(finishChoices('Matt / Glossy or Satin, matt')).toEqual(['Matt', 'Glossy', 'Satin'])
  // The "or" inside a word must not split it.
  expect(finishChoices('Oregon or Ivory')).toEqual(['Oregon', 'Ivory'])
  expect([lineSuggest([], 'Orange'), startFinish('Orange')]).toEqual([undefined, 'Orange'])
})

it('changes an address and keeps what the form does not show', () => {
  const party = {
    gstin: null,
    pan: null,
    stateCode: null,
    billingAddress: { line1: 'Old Road', line2: 'Near temple', city: 'Anand', state: 'Gujarat' },
    shippingAddress: { line1: 'Godown 4' },
    tradeFields: { uhid: 'P-7', drugLicenceNo: 'GJ-20B-1' },
  }
  const form = detailsFormOf(party)
  expect(form).toMatchObject({ sameDelivery: false, delivery: { line1: 'Godown 4', city: '' } })
  const billing = { ...form.billing, line1: ' New Road ' }
  const licence = { ...form.licence, dlValidTill: '2028-03-31' }
  const typed = {
    ...form,
    licence,
    gstin: ' 24aa',
    pan: 'aaaaa0000a ',
    billing,
    sameDelivery: true,
  }
  // line2 and state survive although the form has no box for them, and uhid stays beside the new
  // date. sameDelivery wins over the 'Godown 4' that the form still holds.
  expect(detailsOf(party, typed)).toEqual({
    gstin: '24AA',
    pan: 'AAAAA0000A',
    stateCode: '',
    billingAddress: { ...party.billingAddress, line1: 'New Road', pincode: '' },
    shippingAddress: null,
    tradeFields: { ...party.tradeFields, dlValidTill: '2028-03-31' },
  })
})

it('says how many boxes of tiles are sold by their area, where they are whole', () => {
  const note = (quantity: string, unit: string, coverSqft = '9') => {
    const tile = { quantity, unit, ratePaise: 52_00, money: String }
    return lineNotes(tradeView('retail', ['building'], {}), { coverSqft }, String, 'invoice', tile)
  }
  const twelve = '12 boxes x 9 sq ft = 108 sq ft'
  // 108 / 9 is 12 boxes. 10.034 square metres is about 108.005 square feet, or 12.0006 boxes,
  // which is within the 0.01 that tilesNote allows.
  expect([note('108', 'SQF'), note('10.034', 'SQM')]).toEqual([[twelve], [twelve]])
  expect(note('144', 'SQF', '16')).toEqual(['9 boxes x 16 sq ft = 144 sq ft'])
  // 100 / 9 is 11.11 boxes, so nothing is printed. Next to no area must not print as 0 boxes
  // either.
  expect([note('100', 'SQF'), note('0.01', 'SQF')]).toEqual([[], []])
  // Sold by the box, the line's rate is passed on and follows the '@'; for an area unit tilesNote
  // passes null instead.
  expect(note('12', 'BOX')).toEqual([expect.stringContaining(`${twelve} @ `)])
})

it('names on a bill who made a pesticide, and under which number', () => {
  const tradeFields = { manufacturer: 'Bharat Agro', licenceNo: 'CIR-20751', packSize: '1 L' }
  // The item is the same for both shops, so only the trade's profile can make the notes differ.
  const sold = (section: string) => {
    const trade = tradeView('retail', [section], {})
    const line = soldWith(trade, { tradeFields, autoPart: null }, '2026-12-31')
    return lineNotes(trade, line, (day) => day)
  }
  expect(sold('agri')).toEqual(['Manufacturer Bharat Agro', 'CIB / FCO reg. no. CIR-20751'])
  expect(sold('electronics')).toEqual([])
})

it("puts a doctor's own registration number beside the name", () => {
  const doctors = [
    { name: 'Dr. Shah', regNo: 'G-101' },
    { name: 'Dr. Rao', regNo: 'G-202' },
    { name: 'Dr. New', regNo: '' },
  ]
  const shah = doctorOnBill({}, 'Dr. Shah', doctors)
  expect(shah).toEqual({ doctorName: 'Dr. Shah', doctorRegNo: 'G-101' })
  // The number on the bill belongs to Dr. Shah in the list, so it changes with the name. For Dr.
  // New, who has none, it is cleared, or the bill would show another doctor's number.
  expect(doctorOnBill(shah, 'Dr. Rao', doctors).doctorRegNo).toBe('G-202')
  expect(doctorOnBill(shah, 'Dr. New', doctors).doctorRegNo).toBeUndefined()
  // 'MH-7' is no listed doctor's number, so it counts as typed by hand and outlasts the change of
  // name.
  const typed = { doctorName: 'Dr. R', doctorRegNo: 'MH-7' }
  expect(doctorOnBill(typed, 'Dr. Rao', doctors).doctorRegNo).toBe('MH-7')
})
