import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { products } from '../items'
import { moveStock } from '../stock'
import { costsOf, stockAtCost } from './costs'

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
