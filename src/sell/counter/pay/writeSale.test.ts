/*
 * Writes one counter sale to the local database and reads its invoice line back, to show that a
 * product's warranty months end up on the line as a last day.
 */
import { beforeEach, expect, it } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { database, invoiceLines } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { holdTrade } from '#/trade/currentTrade'
import { warrantyEndsOn } from '#/trade/rules/warranty'
import { writeBill } from './writeSale'

beforeEach(() => database.reset())

it('sells a phone over the counter with its warranty, as a typed bill does', async () => {
  holdTrade({ industryType: 'retail', sections: ['general', 'electronics'] })
  const phone = await addProduct({
    name: 'Phone',
    hsnCode: '8517',
    unit: 'PCS',
    sellingPricePaise: 10_000_00,
    gstRateBps: 1800,
    tradeFields: { warrantyMonths: 12 },
  })
  // The line has no tradeFields of its own, so linesOf fills them through soldWith, from the
  // trade, the product and today in India.
  const cart = { lines: [{ key: 'a', productId: phone.id, qty: '1' }], customerId: null }
  const sale = { cart, products: new Map([[phone.id, phone]]), inclusiveDefault: true }
  const shop = { storeId: null, staffId: null, sessionId: null, extra: {} }
  // Without a customer the bill goes to walkInParty(), and no parts means no payment is written.
  await writeBill({ ...sale, ...shop }, null, { id: 'bill-1', totalPaise: 0, parts: [] })
  const [line] = await invoiceLines.query().fetch()
  const warrantyTill = warrantyEndsOn(indiaDay(), 12)
  expect(line?.tradeFields).toMatchObject({ warrantyTill })
})
