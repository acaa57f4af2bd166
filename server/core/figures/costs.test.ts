import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { products } from '../items'
import { moveStock } from '../stock'
import { costsOf, stockAtCost } from './costs'
import { profitOf } from './profit'
import { profitLoss } from './statements'

test('goods cost what was paid for them up to that day, and no later purchase changes it', () => {
  const { shop } = testShop()
  const item = (purchasePricePaise: number | null) =>
    products(shop).add({ name: 'Soap', purchasePricePaise, isActive: true }).id
  const [soap, priced, unknown] = [item(null), item(30_00), item(null)]
  const buy = (movedOn: string, pieces: number, rupees: number) =>
    moveStock(shop, {
      productId: soap,
      type: 'PURCHASE',
      movedOn,
      millis: pieces * 1000,
      costPaise: rupees * 100,
    })
  const sell = (productId: string, movedOn: string, pieces: number) =>
    moveStock(shop, { productId, type: 'SALE', movedOn, millis: -pieces * 1000 })
  buy('2026-04-01', 20, 1000)
  sell(soap, '2026-04-05', 12)
  buy('2026-05-01', 20, 2000)
  sell(unknown, '2026-04-05', 3)

  const costOf = costsOf(shop)
  expect(costOf(soap, '2026-04-05', 12_000)).toBe(600_00)
  expect(costOf(soap, '2026-05-05', 1000)).toBe(75_00)
  expect([costOf(soap, '2026-03-31', 1000), costOf(priced, '2026-04-05', 500)]).toEqual([
    null,
    15_00,
  ])
  expect([stockAtCost(shop, '2026-04-30'), stockAtCost(shop, '2026-05-31')]).toEqual([
    400_00, 2100_00,
  ])
})

test('opening stock counts at the price that its item had, and one purchase does not revalue it', async () => {
  const { make, send, shop } = testShop('kirana', '2026-08-05T06:30:00Z')
  const tape = { name: 'Tape', hsnCode: '3919', defaultGstRateBps: 0 }
  const prices = { sellingPricePaise: 70_00, purchasePricePaise: 50_00 }
  const { id: productId } = await make('/products', { ...tape, ...prices })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '80' })
  await send(`PATCH /products/${productId}`, { purchasePricePaise: 40_00 })
  const bought = { productId, type: 'PURCHASE', movedOn: '2026-08-05' } as const
  moveStock(shop, { ...bought, millis: 20_000, costPaise: 800_00 })
  expect(stockAtCost(shop, '2026-08-05')).toBe(4_800_00)

  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const lines = [{ productId, quantity: '10' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-08-05T06:30:00Z', lines })
  await make(`/invoices/${bill.id}/issue`, {})
  const days = { from: '2026-08-01', to: '2026-08-31' }
  expect(profitOf(shop, days, 'item')).toMatchObject({
    totals: { salesPaise: 700_00, profitPaise: 220_00 },
  })
  // Nothing was paid through the books for those 20, so that they only stand among what is left.
  const { costOfGoodsSold } = profitLoss(shop, days)
  expect(costOfGoodsSold).toMatchObject({
    openingStockPaise: 4_000_00,
    closingStockPaise: 4_320_00,
  })
})
