/*
 * Checks the wording of alreadyWords on both sides of its limit of three papers, and the sentence
 * for goods that are on the challan but not on the bill.
 */
import { expect, test } from 'vitest'
import { alreadyWords } from './billedAlready'

test('a deal on a few papers is told by each of them, and one on many by what they have together', () => {
  const goods = (hinges: string, locks?: string) => [
    { name: 'Hinge', unit: 'PCS', quantity: hinges },
    ...(locks ? [{ name: 'Lock', unit: 'PCS', quantity: locks }] : []),
  ]
  const bill = (number: string, ...of: Parameters<typeof goods>) => ({
    number,
    goods: goods(...of),
  })
  // Three bills are the most that still get a sentence each; the last case adds a fourth, which
  // tips them into one total.
  const few = [bill('INV-3', '1'), bill('INV-2', '16', '5'), bill('INV-1', '20', '4')]
  const challan = bill('DC-9', '6.5')
  expect(alreadyWords({ billed: few, sent: [challan] })).toEqual([
    '1 PCS Hinge is on INV-3 already.',
    '16 PCS Hinge, 5 PCS Lock are on INV-2 already.',
    '20 PCS Hinge, 4 PCS Lock are on INV-1 already.',
    '6.5 PCS Hinge: out on challan DC-9, which has no bill yet.',
  ])
  expect(alreadyWords({ billed: [], sent: [], back: goods('35') })).toEqual([
    'On the challan, but not on this bill: 35 PCS Hinge. They come back into your stock. If the customer keeps them, put them on this bill or on a new challan.',
  ])
  // Hinges add up to 12 + 1 + 16 + 20 = 49 and locks to 5 + 4 = 9; the challans give 4 × 6.5 = 26.
  expect(
    alreadyWords({
      billed: [bill('INV-4', '12'), ...few],
      sent: Array.from({ length: 4 }, () => challan),
    }),
  ).toEqual([
    '49 PCS Hinge, 9 PCS Lock are on 4 bills already.',
    '26 PCS Hinge: out on 4 challans, which have no bill yet.',
  ])
})
