/*
 * Follows three bills from the test server through the due calendar to the text that is sent, to
 * see that a bill without a due date is never counted as late.
 */
import { expect, it } from 'vitest'
import type { PurchaseTotals } from '#/documents/purchases/client'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { testShop } from '#server/demo/testShop'
import { statementText } from './statementText'

it('asks for a bill that names no day to be paid by on no day, and never calls it late', async () => {
  const { make, send } = testShop('kirana', '2026-11-18T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Modi Tiles', type: 'VENDOR' })
  const buy = (billNumber: string, rupees: number, billDate: string, dueDate?: string) =>
    make('/purchases/bills', {
      vendorName: 'Modi Tiles',
      contactId,
      billNumber,
      billDate,
      dueDate,
      lines: [{ description: 'Tiles', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 0 }],
    })
  // Billed on the same day that M-5 falls due, yet it keeps a line of its own.
  await buy('M-7', 14_160, '2026-09-12')
  await buy('M-5', 900, '2026-08-28', '2026-09-12')
  await buy('M-9', 8_850, '2026-11-06', '2026-11-20')

  const path = `GET /purchases/suppliers/${contactId}/statement`
  const { data: statement } = await send<SupplierStatement>(path)
  // The undated bill is put under `later`; only M-9, two days away, falls in the week.
  expect(statement.dueCalendar?.buckets).toEqual({
    overdue: 900_00,
    week: 8_850_00,
    month: 0,
    later: 14_160_00,
  })
  const { data: list } = await send<{ summary: PurchaseTotals }>('GET /purchases/bills')
  expect(list.summary.dueSoonPayablePaise).toBe(8_850_00)
  // The first two lines, the title and the sum owed, are skipped. 12 September to 18 November
  // makes 67 days.
  expect(statementText('Modi Tiles', statement).split('\n').slice(2)).toEqual([
    'Past due: ₹900.00',
    'No credit days set.',
    '',
    '12 Sep 26 - Overdue by 67 days - ₹900.00 (M-5)',
    '20 Nov 26 - Due in 2 days - ₹8,850.00 (M-9)',
    'Billed 12 Sep 26, no due date - ₹14,160.00 (M-7)',
  ])
})
