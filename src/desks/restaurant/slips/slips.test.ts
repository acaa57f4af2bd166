/*
 * Checks the kitchen ticket and the guests' bill by the lines that come out on paper. Each test
 * builds a slip, lets the test printer read the bytes back, and compares text or picture rows.
 * Drawing is mocked, so no real fonts are needed.
 */
import { expect, it, vi } from 'vitest'
import { drawText } from '#/platform/drawText'
import { printed, textsOf } from '#test/receiptPrinter'
import { escposGuestBill } from './escposGuestBill'
import { escposKot } from './escposKot'
import type { GuestBillSlip, KotTicket } from './slip'

// An eighth of the width in bytes is one row of dots at eight dots to the byte, all blank.
vi.mock('#/platform/drawText', () => ({
  drawText: vi.fn((_text: unknown, width: number) => Promise.resolve(new Uint8Array(width / 8))),
}))

/**
 * 03:35 UTC is 09:05 in India, the time the first test expects beside the table.
 */
const TICKET: KotTicket = {
  kot: '12 M2',
  stationName: 'Tandoor',
  where: 'Table T4',
  at: Date.parse('2026-03-07T03:35:00Z'),
  flag: 'ALLERGY: peanuts',
  items: [
    { qty: '2', name: 'Paneer tikka', note: 'Course 2 · Less spicy' },
    { qty: '1', name: 'Naan', note: null },
  ],
}

const slipOf = (bytes: Uint8Array, width: number) => printed(bytes, width)[0]
const linesOf = (bytes: Uint8Array, width: number) => {
  const slip = slipOf(bytes, width)
  return slip ? textsOf(slip) : []
}

it('tells the kitchen what to cook, and what not', async () => {
  const rule = '-'.repeat(32)
  // The middle dot of the note comes out as a hyphen, and the empty right half of the last pair
  // still pads its line to 32 characters.
  expect(linesOf(await escposKot(TICKET, 58), 58).slice(0, 12)).toEqual([
    'KOT 12 M2',
    'TANDOOR',
    'Table T4             7 Mar 09:05',
    rule,
    '!! ALLERGY: peanuts',
    rule,
    '2 x Paneer tikka',
    '>> Course 2 - Less spicy',
    '1 x Naan',
    rule,
    '2 items                         ',
    '',
  ])
  // The spread leaves the allergy flag on the ticket, so this proves that a cancelling slip drops
  // it.
  const cancelled = { ...TICKET, kot: '0', cancelled: true, items: TICKET.items.slice(0, 1) }
  const lines = linesOf(await escposKot(cancelled, 80), 80)
  expect(lines[0]).toBe('CANCEL KOT 0')
  // 37 characters and the 11 of DO NOT MAKE fill the 48 of a line on 80 mm paper.
  expect(lines).toContain(`${'1 item'.padEnd(37)}DO NOT MAKE`)
  expect(lines.join()).not.toContain('peanuts')
})

it('prints a dish in the script of the cook', async () => {
  const items = [{ qty: '2', name: 'પનીર ટિક્કા', note: 'તીખું ઓછું' }]
  const slip = slipOf(await escposKot({ ...TICKET, items }, 58), 58)
  // Only the dish and its note become pictures; the rest stays printer text.
  expect(slip?.rows.filter(({ kind }) => kind === 'picture')).toHaveLength(2)
  expect(vi.mocked(drawText).mock.calls.map(([{ text, large }]) => [text, large])).toEqual([
    ['2 x પનીર ટિક્કા', true],
    ['>> તીખું ઓછું', false],
  ])
})

it('shows a table what it owes', async () => {
  // The figures agree: 34,500 + 1,725 - 25 = 36,200 paise.
  const bill: GuestBillSlip = {
    shopName: 'Mehta Bhojanalaya',
    promisesTaxInvoice: true,
    where: 'Table T4',
    at: TICKET.at,
    lines: [{ name: 'Thali', qty: '1.5', amountPaise: 34_500 }],
    subtotalPaise: 34_500,
    discountPaise: 0,
    serviceChargePaise: 0,
    taxPaise: 1725,
    roundOffPaise: -25,
    totalPaise: 36_200,
  }
  const lines = linesOf(await escposGuestBill(bill, 58), 58)
  // TOTAL is printed large, so its line holds 16 characters where the others hold 32.
  expect(lines).toEqual(
    expect.arrayContaining([
      '  1.5                     345.00',
      'Round off                  -0.25',
      'TOTAL  Rs.362.00',
      'Tax invoice follows on payment',
    ]),
  )
  expect(lines.join()).not.toMatch(/Discount|Service charge/)
  // Who collects no GST issues no tax invoice.
  const plain = await escposGuestBill({ ...bill, promisesTaxInvoice: false }, 58)
  expect(linesOf(plain, 58).join()).not.toContain('Tax invoice')
})
