/*
 * Checks the wording rules for orders, lorry receipts and farmers' settlements against literal
 * strings. Small word tables stand in for real phrases, so an expected string shows which sentence
 * was chosen and in what order. Today is passed in as a fixed day, which keeps the results free of
 * the clock.
 */
import { expect, it } from 'vitest'
import { dueBucket, dueCounts } from './dueBucket'
import { billGoodsText, orderReadyText } from './orderReady'
import { lrShareText, pattiShareText, pattiWordsIn, withPdfLink } from './shareTexts'

it('sorts days by how soon they are', () => {
  // Seven days after the 22nd still counts as week and the eighth is later. A time behind the day
  // is ignored, and 30 February is treated as no day.
  const days = [
    ['2026-12-21', 'overdue'],
    ['2026-12-22T23:00', 'today'],
    ['2026-12-29', 'week'],
    ['2026-12-30', 'later'],
    ['2026-02-30', 'none'],
    [null, 'none'],
  ] as const
  for (const [day, bucket] of days) expect(dueBucket(day, '2026-12-22')).toBe(bucket)
  const all = days.map(([day]) => day)
  // Later and undated entries get no count.
  expect(dueCounts(all, '2026-12-22')).toEqual({ overdue: 1, today: 1, week: 1 })
})

it('tells a customer when the order is ready, what is left to pay, and who says so', () => {
  // Names are trimmed, matched in any letter case and cut to three, so Tie falls out.
  expect(billGoodsText(['Shirt', ' shirt ', 'Trouser', '', 'Blazer', 'Tie'])).toBe(
    'Shirt + Trouser + Blazer',
  )
  const words = {
    ready: (...said: string[]) => `ready ${said.join('/')}.`,
    soon: (...said: string[]) => `soon ${said.join('/')}.`,
    balance: (amount: string) => `owes ${amount}.`,
    thanks: (shop: string) => `from ${shop}`,
  }
  const facts = { customer: 'Asha', goods: ' Lens ', number: 'B1', today: '2026-12-22', shop: '' }
  expect(orderReadyText({ ...facts, readyDay: '2026-12-21' }, words)).toBe('ready Asha/Lens/B1.')
  const ahead = {
    readyDay: '2026-12-23',
    readyDayText: '23 Dec',
    balanceText: '₹5',
    shop: 'Drishti',
  }
  expect(orderReadyText({ ...facts, ...ahead }, words)).toBe(
    'soon Asha/Lens/B1/23 Dec. owes ₹5. from Drishti',
  )
})

it('says where a lorry is, and what a farmer gets', () => {
  const words = {
    head: (number: string, from: string, to: string) => `${number} ${from}-${to}:`,
    booked: 'booked',
    inTransit: 'on its way',
    cancelled: 'cancelled',
    pod: 'proof',
    delivered: (day: string) => `delivered ${day}`.trim(),
    vehicle: (number: string) => `by ${number}`,
  }
  const lorry = { number: 'L1', fromPlace: 'Anand', toPlace: 'Surat', vehicleNo: ' GJ1 ' }
  // Only a booked receipt names the vehicle here; delivery and cancellation leave it out.
  const tell = (status: string, hasPod = false) => lrShareText({ ...lorry, status, hasPod }, words)
  expect(tell('BOOKED')).toBe('L1 Anand-Surat: booked by GJ1')
  expect(tell('DELIVERED', true)).toBe('L1 Anand-Surat: delivered proof')
  expect(tell('CANCELLED')).toBe('L1 Anand-Surat: cancelled')

  const patti = { number: '7', farmerName: 'Ramji', netText: '₹900', settled: true }
  expect(pattiShareText(patti, pattiWordsIn('en'))).toBe('Patti 7 for Ramji: ₹900 Paid in full.')
  // A due amount outranks the settled flag, which is still true here.
  expect(pattiShareText({ ...patti, dueText: '₹100' }, pattiWordsIn('hi'))).toBe(
    'पट्टी 7 - Ramji: शुद्ध रकम ₹900। चुकाना बाकी: ₹100।',
  )
  // The scheme matches in any letter case, and plain http adds no link.
  expect(withPdfLink('Hello', ' HTTPS://a.in/x ', 'PDF')).toBe('Hello\nPDF: HTTPS://a.in/x')
  expect(withPdfLink('Hello', 'http://a.in/x', 'PDF')).toBe('Hello')
})
