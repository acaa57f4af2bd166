/*
 * Pins down how a scanned draft is turned into questions, form boxes, checks, a supplier match and
 * an expense, and how photo bytes are recognised and rewritten. The draft tests build on one
 * shared `line` and on `draft`, which lays overrides over four copies of it. No test changes
 * these, so their order does not matter.
 */
import { qtyText } from '#/billing/units'
import { expect, it, test } from 'vitest'
import { checksOf } from './checks'
import { expensePrefillOf } from './expensePrefillOf'
import { formLineOf, headOf } from './formLine'
import { matchSupplier } from './matchSupplier'
import { packWordOf } from './packWords'
import {
  applyAnswers,
  nextQuestion,
  NO_ANSWERS,
  packAnswerOf,
  questionsOf,
  routeOf,
} from './questions'
import { withPlainTurn } from './photoTurn'
import type { ScanDraftV2 } from './scanDraft'
import { mimeOf } from './scanTypes'

const line = {
  description: 'Soap',
  quantity: 3,
  unit: 'BOX',
  unitCostPaise: 450_00,
  gstRateBps: 1800,
}
/**
 * All four rows are the same object, which lets a test prove with `toBe` that a row was handed on
 * untouched.
 */
const draft = (more: Partial<ScanDraftV2> = {}): ScanDraftV2 => ({
  version: 2,
  lines: [line, line, line, line],
  ...more,
})
const packs = (...indexes: number[]) =>
  indexes.map((lineIndex) => ({ code: 'PACK_SIZE', lineIndex }))

it('asks what a paper is, then pack sizes line by line, each once', () => {
  // Four lines allow the indexes 0 to 3, so -1, 1.5 and 4 must vanish. The rest come out sorted
  // although 3 was listed before 1, and WHAT_IS_THIS moves from last to first.
  const unclear = draft({
    relevance: 'UNCLEAR',
    questions: [...packs(3, 1, -1, 1.5, 4), { code: 'BILL_DATE' }, { code: 'WHAT_IS_THIS' }],
  })
  const asked = questionsOf(unclear).map(({ code, lineIndex }) => `${code} ${lineIndex}`)
  expect(asked).toEqual(['WHAT_IS_THIS null', 'PACK_SIZE 1', 'PACK_SIZE 3', 'BILL_DATE null'])
  expect(nextQuestion(unclear, NO_ANSWERS)?.code).toBe('WHAT_IS_THIS')
  const skipped = { what: 'goods', pack: new Map([[1, null]]) } as const
  expect(nextQuestion(unclear, skipped)?.lineIndex).toBe(3)
  expect(nextQuestion(unclear, { ...skipped, what: 'expense' })).toBeNull()

  const applied = applyAnswers(unclear, {
    what: 'goods',
    pack: new Map([
      [1, '24'],
      [3, null],
    ]),
  })
  expect(applied.lines[1]).toMatchObject({ packQty: '24', packUnit: 'PCS' })
  expect(applied.lines[3]).toBe(line)
  expect(questionsOf(applied).map(({ code }) => code)).toEqual(['PACK_SIZE', 'BILL_DATE'])
  expect(routeOf(applied, 'skip')).toBe('close')
  expect(routeOf({ documentKind: 'DELIVERY_CHALLAN' })).toBe('ask')
})

test.each([
  ['24', '24'],
  ['12.50', '12.5'],
  ['0', null],
  ['1,000', null],
  ['1234567', null],
])('%s pieces in a pack: %s', (typed, pieces) => expect(packAnswerOf(typed)).toBe(pieces))

// The order in `review` is the order of discovery: "Rate" from the server's list, then the empty
// GST rate, then the discount, then the weak product match. "Smudged here" names no box and
// becomes a note.
it('marks what nobody could read, and keeps remarks', () => {
  const read = formLineOf({
    description: ' Soap ',
    hsnCode: '34.01',
    quantity: '2.500',
    discountPaise: 500,
    matchedProductId: 'p1',
    matchConfidence: 'low',
    needsReview: ['Rate', 'Smudged here'],
  })
  expect(read).toMatchObject({
    description: 'Soap',
    hsnCode: '3401',
    quantity: '2.5',
    discount: '5',
    unitCost: '',
    review: ['unitCost', 'gstRate', 'discount', 'item'],
    notes: ['Smudged here'],
  })
  // Zeros are cut only behind a decimal point: "2.500" became "2.5" above, but 100 must not become
  // 1.
  expect(qtyText('100')).toBe('100')
  expect(
    headOf(draft({ invoiceDate: '2026-12-01T10:00:00Z', dueDate: '1/12/2026' })),
  ).toMatchObject({
    billDate: '2026-12-01',
    dueDate: '',
  })
  expect(['Boxes.', 'ctn', 'kg'].map(packWordOf)).toEqual(['box', 'carton', 'pack'])
})

// The repeated check collapses into one, and the `true` suppresses the check about the sum.
it('tells each check once, with its rows', () => {
  const check = { code: 'HSN_MISSING', message: 'Rows 2, 5 and 7: no code' }
  const checks = [check, check, { code: 'ROWS_DONT_ADD_UP', message: 'No' }]
  expect(checksOf(draft({ checks }), true)).toEqual([{ ...check, rows: '2, 5 and 7' }])
})

it('finds a supplier by GSTIN, and by name where one alone is called so', () => {
  const [a, b] = [
    { displayName: 'A.B. Traders' },
    { displayName: 'Mills', gstin: '24aaacc4175d1z4' },
  ]
  expect(matchSupplier([a, b], 'a b traders', '')).toEqual({ contact: a, by: 'name' })
  // The name belongs to `a` and the GSTIN to `b`; the GSTIN wins, whatever its case.
  expect(matchSupplier([a, b], 'a b traders', '24AAACC4175D1Z4')?.contact).toBe(b)
  // Two contacts of the same name leave the choice open. A name without Latin letters or digits is
  // reduced to nothing and must not match either.
  expect(matchSupplier([a, { ...a }], 'A B Traders', '')).toBeNull()
  expect(matchSupplier([a], 'शक्ति', '')).toBeNull()
})

// Each row gives the rates of the lines, then the amounts before and after GST, then the expected
// amount, whether it is the printed total, and the rate. With 1800 on both lines, 500 rupees plus
// 18% make 590 again, so 500 is taken; 1200 is handed on as the rate, yet the amount is the total.
test.each([
  ['one rate', [1800, 1800], [500_00, 590_00], [500_00, false, 1800]],
  ['two rates', [500, 1800], [500_00, 551_00], [551_00, true, null]],
  ['a rate that nobody offers', [1200], [500_00, 560_00], [560_00, true, 1200]],
  ['only a total', [], [null, 80_00], [80_00, true, null]],
] as const)('an expense of %s', (_, rates, [taxablePaise, totalPaise], expected) => {
  const read = expensePrefillOf(
    draft({
      lines: rates.map((gstRateBps) => ({ ...line, gstRateBps })),
      totals: { taxablePaise, totalPaise },
    }),
  )
  expect([read.amountPaise, read.amountIsPrintedTotal, read.gstRateBps]).toEqual(expected)
})

it('knows a file by its bytes', () => {
  // One byte for each letter, so \x89 stays a single byte, which an encoding as UTF-8 would not
  // give.
  const bytes = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0))
  expect(mimeOf(bytes('\x89PNG\r\n\x1a\n……'))).toBe('image/png')
  expect(mimeOf(bytes('RIFF1234WEB'))).toBeNull()
  expect(mimeOf(bytes('RIFF1234WEBP'))).toBe('image/webp')
})

// Both notes hold the same entry, 0x0112 with the value 6, with the bytes of each number in
// opposite order. The result has to be the same for both.
test.each([
  ['first byte first', 'II', '2a00 08000000 0100 1201 0300 01000000 06000000 00000000'],
  ['last byte first', 'MM', '002a 00000008 0001 0112 0003 00000001 00060000 00000000'],
])('hands on how a camera was held, noted %s', (_, order, note) => {
  const exif = `45786966 0000 ${Buffer.from(order).toString('hex')} ${note}`.replaceAll(' ', '')
  // The length 0x0022 is 34: its own two bytes and the 32 of `exif`. The ffe0 part in front must
  // be gone from the result, where ffe1 follows ffd8 directly.
  const photo = Buffer.from(
    `ffd8 ffe0 0004 0000 ffe1 0022 ${exif} ffda 0002`.replaceAll(' ', ''),
    'hex',
  )
  // The only way in which the reader looks for it.
  expect(withPlainTurn(photo).join(' ')).toMatch(/^255 216 255 225 .* 1 18 0 3 0 0 0 1 0 6 /)
  // Cut off at 30 of 48 bytes, the photo ends inside the note; its length must stay as it was.
  expect(withPlainTurn(photo.subarray(0, 30)).length).toBe(30)
})
