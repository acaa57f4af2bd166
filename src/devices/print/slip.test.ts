/*
 * Checks receipts from the outside: bills go through `slipJob`, and a test helper reads the bytes
 * back into slips with rows of text, codes and pictures. Most cases change a few fields of one
 * small bill and compare whole rows, so spacing and paper width count too. The helpers for
 * wrapping, amounts, names and times are also called directly for their edge cases.
 */
import { expect, it } from 'vitest'
import { printed, textsOf } from '#test/receiptPrinter'
import type { SlipDocument, SlipExtras, SlipLine } from '#/sell/issued/types'
import { isWalkIn, istParts, mrpSavedPaise, upiAmountPaise } from './slipFigures'
import { slipJob, textsToDraw, type SlipOptions } from './slipJob'
import { columnsFor, pairLines, wrap } from './slipText'
import { pictureKey } from './slipWriter'
import { testSlip } from './testSlip'

/**
 * Two pieces at 50.00 plus 5.00 tax make 105.00. The free third piece adds nothing to that, but
 * counts towards the MRP saving.
 */
const RICE: SlipLine = {
  sourceName: 'Rice',
  quantity: '2',
  freeQuantity: '1',
  unit: 'PCS',
  unitPricePaise: 5000,
  taxPaise: 500,
  gstRateBps: 500,
  hsnCode: '1006',
  lineTotalPaise: 10_500,
  mrpPaise: 6000,
}
/**
 * The blank trade name makes the legal name print, and the walk-in buyer leaves no "To:" row.
 */
const BILL: SlipDocument = {
  documentType: 'INVOICE',
  documentNumber: 'INV/7',
  documentDate: '2026-07-01',
  sellerSnapshot: { tradeName: '  ', legalName: 'Patel & Sons', gstin: '24ABCDE1234F1Z5' },
  buyerSnapshot: { displayName: 'Walk-in Customer' },
  lines: [RICE],
  taxableAmountPaise: 10_000,
  cgstPaise: 250,
  sgstPaise: 250,
  igstPaise: 0,
  totalPaise: 10_500,
}

const slipsOf = (more: Partial<SlipDocument>, options: SlipOptions = {}, width = 80) =>
  printed(slipJob({ ...BILL, ...more }, width, options), width)
const linesOf = (more: Partial<SlipDocument>, slip: SlipExtras = {}, width = 80): string[] =>
  slipsOf(more, { slip }, width).flatMap(textsOf)

// Even a bill paid in cash must send no drawer pulse, or each copy would open the drawer again.
it('prints a receipt for each copy, and opens no drawer: the sale has done that', () => {
  const copies = ['Original for recipient', 'Duplicate for transporter', 'Triplicate for supplier']
  const slips = slipsOf({ paidInCash: true }, { copies })
  expect(slips.map((slip) => slip.drawerPulses)).toEqual([0, 0, 0])
  expect(slips.map((slip) => textsOf(slip)[0])).toEqual(copies.map((copy) => copy.toUpperCase()))
})

it('lays out a bill', () => {
  // 09:37 UTC is 03:07 pm in India. The TOTAL row has 24 characters because large letters halve
  // the 48 columns, and the three empty rows at the end are the feed before the cut.
  expect(linesOf({ billedAt: '2026-07-01T09:37:00Z' })).toEqual([
    'Patel & Sons',
    'GSTIN 24ABCDE1234F1Z5',
    'TAX INVOICE',
    'INV/7  2026-07-01 03:07 pm',
    '-'.repeat(48),
    'Rice',
    '2 PCS + 1 Free x 50.00 5% 1006            105.00',
    '  MRP 60.00',
    '-'.repeat(48),
    'Taxable                                   100.00',
    'CGST                                        2.50',
    'SGST                                        2.50',
    'TOTAL          Rs.105.00',
    '-'.repeat(48),
    'You saved Rs.75.00 on MRP',
    'Thank you, visit again',
    '',
    '',
    '',
  ])
})

it('follows the document’s kind and what the shop wants', () => {
  const supply = linesOf({ documentType: 'BILL_OF_SUPPLY', status: 'CANCELLED' })
  expect(supply).toContain('Bill no. INV/7  2026-07-01')
  expect(supply).toContain('*** CANCELLED ***')
  expect(supply.join()).not.toMatch(/GST%|5%|Taxable/)
  const note = linesOf({ documentType: 'CREDIT_NOTE', terms: 'Torn\nbag' })
  expect(note).toEqual(expect.arrayContaining(['CREDIT NOTE', 'Reason', 'Torn bag']))

  // The day begins in India when it is still yesterday in UTC.
  expect(linesOf({ documentDate: '2026-06-30T20:00:00Z' })).toContain('INV/7  2026-07-01')
  // Billed on 30 June but dated 1 July, so the time is left out.
  expect(linesOf({ billedAt: '2026-06-30T10:00:00Z' })).toContain('INV/7  2026-07-01')

  // The 300 paise include the bill's 100, which leaves 2.00 for the items.
  const discounts = linesOf({ discountPaise: 300, billDiscountPaise: 100 })
  expect(
    discounts.filter((line) => line.includes('discount')).map((line) => line.slice(-5)),
  ).toEqual(['-2.00', '-1.00'])
  const extras = linesOf(
    { salesperson: 'Asha', transporterName: 'Shree Ganesh Roadlines and Carriers of Anand' },
    {
      showSalesperson: true,
      showMrp: false,
      lines: [{ notes: ['Batch B7'] }],
      balance: [['Due', 500]],
    },
    58,
  )
  expect(extras).toContain('Salesperson                 Asha')
  expect(extras).toContain('Batch B7')
  expect(extras).toContain('Due                      Rs.5.00')
  // The two blanks matter: hiding the MRP rows does not hide "You saved … on MRP", which has only
  // one blank before the word.
  expect(extras.join()).not.toContain('  MRP')
})

it('prints codes that a phone can read', () => {
  const upiUri = 'upi://pay?pa=shop@bank&am=105.00&cu=INR'
  const reviewUrl = 'https://example.com/r/7'
  for (const width of [58, 80]) {
    const [slip] = slipsOf({}, { slip: { upiUri, reviewUrl } }, width)
    const codes = slip?.rows.flatMap((row) => (row.kind === 'qr' ? [row.text] : []))
    // Both payloads must come back unchanged and in order, payment code first.
    expect(codes).toEqual([upiUri, reviewUrl])
    expect(slip && textsOf(slip)).toContain('Scan to pay Rs.105.00')
  }
  // Only an amount with exactly two decimals is read; the others give null, so no sum is printed
  // beside the code.
  expect(
    ['am=250.00', 'am=250', 'am=250.5'].map((am) => upiAmountPaise(`upi://pay?${am}`)),
  ).toEqual([25_000, null, null])
})

it('breaks lines at blanks and cuts no figure', () => {
  // The label takes 30 of 32 columns, so the figure moves whole to the next row, flush right.
  expect(pairLines('2 PCS x 12,345.50 18% 10063020', '24,691.00', 32)).toEqual([
    '2 PCS x 12,345.50 18% 10063020',
    '                       24,691.00'.slice(-32),
  ])
  // A value wider than the paper cannot be set flush right, so it is broken at 32 characters.
  expect(pairLines('Transporter', 'x'.repeat(40), 32)).toEqual([
    'Transporter',
    'x'.repeat(32),
    'x'.repeat(8),
  ])
  expect(wrap('  pay \n at https://example.com/pay/0123456789 ', 20)).toEqual([
    'pay at',
    'https://example.com/',
    'pay/0123456789',
  ])
  expect(wrap('', 20)).toEqual([])
  expect([80, 58, 57].map(columnsFor)).toEqual([48, 32, 32])
  // Large letters leave 16 columns on this paper: TOTAL and the 14-character figure do not fit
  // together, so each has its own row.
  expect(linesOf({ totalPaise: 123_456_00 }, {}, 58)).toEqual(
    expect.arrayContaining(['TOTAL', '  Rs.1,23,456.00']),
  )
})

it('draws what the printer has no letters for', () => {
  const more = {
    sellerSnapshot: { tradeName: 'પટેલ સ્ટોર' },
    lines: [
      { ...RICE, sourceName: 'चावल 😀', unit: 'किलो' },
      { ...RICE, sourceName: 'Tea 😀' },
    ],
  }
  const wanted = textsToDraw({ ...BILL, ...more }, 58)
  // Indian script in either half of a pair sends both halves into one picture, so 105.00 is drawn
  // with its label. "Tea 😀" is not asked for, since only Indian letters are drawn. The style is
  // part of the key, so the seller's name is wanted bold and centred.
  expect(wanted.map(({ text, value, bold, centred }) => [text, value, bold, centred])).toEqual([
    ['પટેલ સ્ટોર', '', true, true],
    ['चावल 😀', '', false, false],
    ['2 किलो + 1 Free x 50.00 5% 1006', '105.00', false, false],
  ])
  // 384 by 2 dots at eight to a byte make 96 bytes.
  const picture = { width: 384, height: 2, dots: new Uint8Array(96).fill(255) }
  const pictures = new Map(wanted.map((text) => [pictureKey(text), picture]))
  const [slip] = slipsOf(more, { pictures }, 58)
  expect(slip?.rows.filter((row) => row.kind === 'picture')).toHaveLength(3)
  const written = slip ? textsOf(slip) : []
  // The emoji is two UTF-16 units, and each becomes a question mark.
  expect(written).toContain('Tea ??')
  expect(written.join()).not.toContain('???')
  // Without pictures the name still prints, one question mark for each unit, vowel signs included.
  expect(linesOf(more, {}, 58)[0]).toBe('???? ?????')
})

it('knows who walked in, what was saved and what time it is', () => {
  const named = (name: string, gstin: string | null = null) => isWalkIn({ name, gstin })
  expect(['Walk-in', 'walk in', 'WALKIN CUSTOMER'].map((name) => named(name))).toEqual([
    true,
    true,
    true,
  ])
  // "Walker" only begins alike, and a GSTIN makes even "Walk-in" a named buyer.
  expect([named('Walker'), named('Walk-in', '24ABCDE1234F1Z5')]).toEqual([false, false])
  expect(mrpSavedPaise([{ ...RICE, lineTotalPaise: 10_000 }])).toBe(8000)
  // The first line is sold at its full MRP of 180.00. The charge would seem to save 75.00, but
  // charges are skipped.
  expect(
    mrpSavedPaise([
      { ...RICE, lineTotalPaise: 18_000 },
      { ...RICE, isCharge: true },
    ]),
  ).toBe(0)
  // 18:30 UTC is midnight in India: the next day, with hour 0 written as 12.
  expect(istParts('2026-07-01T18:30:00Z')).toEqual({ date: '2026-07-02', time: '12:00 am' })
})

it('tests the width of the paper', () => {
  const [slip] = printed(testSlip(58, '22/12/2026, 7:16 pm'), 58)
  // The ruler of digits ends at 2, the 32nd column, so narrower paper would show at once.
  expect(slip && textsOf(slip).slice(1, 5)).toEqual([
    '58mm paper, 32 columns',
    '22/12/2026, 7:16 pm',
    '-'.repeat(32),
    '12345678901234567890123456789012',
  ])
})
