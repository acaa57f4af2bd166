/*
 * Receives a bill for strips, wipes the pack size from the batch and expects keepPacksOfPrices to
 * work out the same size again from the bill.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { batchesOf } from '../stock/pieces'
import { keepPacksOfPrices } from './packPrices'

test('a batch knows for how many tablets its MRP is, also one that came before that was kept', async () => {
  const { make, shop, database } = testShop('pharmacy', '2026-12-10T10:00:00+05:30')
  const more = { hsnCode: '3004', unit: 'TAB', tracksBatches: true }
  const { id: productId } = await make('/products', { name: 'Crocin', ...more })
  const bill = await make('/purchases/bills', {
    vendorName: 'Mehta',
    billDate: '2026-12-10',
    lines: [
      {
        productId,
        description: 'Crocin',
        quantity: '4',
        unit: 'STRIP',
        unitFactor: '15',
        batchNo: 'C1',
        batchExpDate: '2028-03-31',
        mrpPaise: 48_00,
        unitCostPaise: 30_00,
        gstRateBps: 500,
      },
    ],
  })
  // Receiving makes the stock move of the bill, and the step finds the bill line through that
  // move.
  await make(`/purchases/bills/${bill.id}/receive`, {})
  // Four strips of 15 tablets are 60 in stock, and a pack of 15 is kept in thousandths, as 15_000.
  const isKept = { mrpPaise: 48_00, packMillis: 15_000, quantityInStock: '60' }
  expect(batchesOf(shop, productId)).toMatchObject([isKept])
  database.script('UPDATE stock_batches SET pack_millis = NULL')
  keepPacksOfPrices(database)
  expect(batchesOf(shop, productId)).toMatchObject([isKept])
})
