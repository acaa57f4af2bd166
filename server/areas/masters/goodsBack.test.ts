/*
 * Follows three batches of tablets from the expiry desk through drafted debit notes to their
 * issue. Two came on purchase bills and one was opening stock, which shows what can go back and
 * what cannot. Drafting only reserves a return; the stock is checked once the notes are issued.
 */
import { expect, test } from 'vitest'
import type { PurchaseBill } from '#/documents/purchases/client'
import type { PurchaseDebitNote } from '#/documents/sales/notes/client'
import type { ExpiryDesk } from '#/masters/stock/client'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

test('expiring goods go back on the bills that they came on, once, and a few pieces out of a box', async () => {
  const { make, send, shop } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  const { id: tablets } = await make('/products', { name: 'Tablets', hsnCode: '3004' })
  // Each bill brings two boxes of 24, so 48 tablets of its batch come into stock; the desk and the
  // drafts count single tablets.
  const buy = async (vendorName: string, batchNo: string, batchExpDate: string) => {
    const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
      billDate: '2026-12-01',
      vendorName,
      billNumber: batchNo,
      lines: [
        {
          description: 'Tablets',
          productId: tablets,
          quantity: '2',
          unitCostPaise: 240_00,
          unit: 'BOX',
          unitFactor: '24',
          gstRateBps: 500,
          batchNo,
          batchExpDate,
        },
      ],
    })
    await send(`POST /purchases/bills/${bill.id}/receive`, {})
  }
  await buy('Anand Pharma', 'A1', '2026-12-30')
  await buy('Borsad Medico', 'B1', '2027-01-05')
  // This batch came on no bill, so the desk shows no supplier for it and does not offer to return
  // it.
  await make('/stock-movements', {
    productId: tablets,
    type: 'OPENING',
    quantityDelta: '3',
    batchNo: 'C1',
    expDate: '2026-12-28',
  })
  const desk = async () => (await send<ExpiryDesk>('GET /expiry-desk?days=30')).data.items
  // All three dates fall within 30 days of 22 December. The batch without a supplier comes last,
  // although it expires first.
  const [a1, b1, c1] = await desk()
  expect([a1, b1, c1].map((group) => [group?.supplierName, group?.rows[0]?.returnable])).toEqual([
    ['Anand Pharma', true],
    ['Borsad Medico', true],
    ['', false],
  ])

  const draft = async (items: object[]) =>
    (
      await send<{ items: { debitNoteId?: string; error?: string }[] }>(
        'POST /expiry-desk/return-drafts',
        { items },
      )
    ).data.items
  const row = (group: typeof a1) => ({ batchId: group?.rows[0]?.key })
  // Five tablets are less than a box of 24. The second pick names no quantity and takes the whole
  // batch of 48.
  const [five, all, none] = await draft([{ ...row(a1), quantity: '5' }, row(b1), row(c1)])
  expect(none).toEqual({ error: 'No purchase bill is left on which Tablets can go back.' })
  expect(await draft([row(b1)])).toEqual([{ error: 'The return of Tablets is drafted already.' }])
  // It stays with its supplier, and is not offered a second time.
  expect((await desk())[1]).toMatchObject({
    supplierName: 'Borsad Medico',
    rows: [{ returnable: false, billNumber: 'B1' }],
  })
  const issue = async (id = '') =>
    (await send<PurchaseDebitNote>(`POST /debit-notes/${id}/issue`, {})).data.vendorName
  expect([await issue(five?.debitNoteId), await issue(all?.debitNoteId)]).toEqual([
    'Anand Pharma',
    'Borsad Medico',
  ])
  // 48 + 48 + 3 came in, and 5 + 48 went back: 46 tablets, in thousandths.
  expect(onHandOf(shop, tablets)).toBe(46_000)
  // The second batch is used up and leaves the desk; the first has 48 - 5 = 43 left.
  expect((await desk()).map(({ rows }) => rows[0]?.quantityInStock)).toEqual(['43', '3'])
})
