/*
 * Plays one trading day through the API of a test shop, checking the total stock after nearly
 * every step, then the split over two godowns and the stock value in the evening. `press` and
 * `make` go through `ask`, which throws on an error, so a refused request stops the test where it
 * happens. The steps share one product and one running total, so a changed quantity shifts the
 * figures after it.
 */
import { expect, test } from 'vitest'
import type { Bill } from '../../core/bills/bills'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'

test('a day of green tea: every paper and both godowns agree with the shelf in the evening', async () => {
  const { join, shop, clock } = testShop('kirana', '2026-08-05T04:00:00Z')
  let member = join(shop)
  const at = (time: string) => new Date(`2026-08-05T${time}:00+05:30`).toISOString()
  /** A session does not last until then. */
  const goTo = (time: string) => {
    clock.now = Date.parse(at(time))
    // `ask` reads `member` at each call, so replacing it here moves the later requests to the new
    // session.
    member = join(shop)
  }
  const ask = async <Data>(route: string, body?: object): Promise<Data> => {
    const { data, error } = await member.send<Data>(route, body)
    if (error) throw new Error(`${route}: ${error}`)
    return data
  }
  const press = <Data>(path: string, body: object = {}) => ask<Data>(`POST ${path}`, body)
  const make = (path: string, body: object) => press<{ id: string }>(path, body)
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const tea = { name: 'Green tea', hsnCode: '0902', defaultGstRateBps: 500 }
  const costs = { sellingPricePaise: 200_00, purchasePricePaise: 145_00 }
  const productId = (await make('/products', { ...tea, ...costs })).id
  const front = (await make('/godowns', { name: 'Shop', isDefault: true })).id
  const store = (await make('/godowns', { name: 'Store' })).id
  const lines = (quantity: string) => ({ lines: [{ productId, quantity }] })
  const sell = async (quantity: string, time: string) => {
    const { id } = await make('/invoices', { contactId, invoiceDate: at(time), ...lines(quantity) })
    return press<Saved<Bill>>(`/invoices/${id}/issue`)
  }
  // `onHandOf` counts in thousandths, so 42 pieces come back as 42000.
  const stock = () => onHandOf(shop, productId) / 1000

  await press('/stock-movements', { productId, type: 'OPENING', quantityDelta: '12' })
  await press(`/godowns/${front}/place-all`)
  await press('/inventory/stock-entries', { direction: 'IN', godownId: store, ...lines('30') })
  expect(stock()).toBe(42)
  const route = { fromGodownId: store, toGodownId: front }
  const load = await press<{ id: string }>('/godowns/transfers', { ...route, ...lines('10') })
  // Goods on the way between godowns still count, so 10 leaving Store keep the total at 42, and
  // their arrival later adds nothing.
  expect(stock()).toBe(42)
  const bill = await sell('5', '10:00')
  expect(stock()).toBe(37)
  await press(`/godowns/transfers/${load.id}/receive`)
  expect(stock()).toBe(37)

  const challan = { contactId, reason: 'SUPPLY_ON_APPROVAL', ...lines('6') }
  const path = `/delivery-challans/${(await make('/delivery-challans', challan)).id}`
  await press(`${path}/dispatch`, { godownId: store })
  expect(stock()).toBe(31)
  await press(`${path}/receive-back`)
  expect(stock()).toBe(37)
  // The 6 are back already, so cancelling must not add them a second time.
  await press(`${path}/cancel`, { reason: 'Came back' })
  expect(stock()).toBe(37)
  const back = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '2' }]
  const note = { originalInvoiceId: bill.id, reason: 'Damaged', lines: back }
  await press(`/credit-notes/${(await make('/credit-notes', note)).id}/issue`)
  expect(stock()).toBe(39)

  goTo('16:00')
  const count = `/inventory/counts/${(await make('/inventory/counts', { scope: 'ALL' })).id}`
  const counted = { productId, countedQty: '37', countedAt: at('16:00') }
  await ask(`PUT ${count}/lines`, { lines: [counted] })
  // The till was without a signal.
  goTo('16:20')
  // Sold before the 16:00 count though entered after it, so the 37 counted already lack this
  // piece. The 2 sold at 16:05 still have to come off.
  await sell('1', '15:55')
  await sell('2', '16:05')
  goTo('16:30')
  await press(`${count}/post`)
  // Before posting the total was 39 - 1 - 2 = 36. The count gives 37 - 2 = 35, so posting takes
  // off 1.
  expect(stock()).toBe(35)
  // Shop: 12 + 10 - 5 + 2 - 3 - 1 = 15. Store: 30 - 10 - 6 + 6 = 20.
  expect((await ask<{ godowns: object[] }>('GET /godowns')).godowns).toMatchObject([
    { name: 'Shop', totalQuantity: '15' },
    { name: 'Store', totalQuantity: '20' },
  ])
  const value = await ask('GET /inventory-items/stock-value')
  // 35 pieces at the purchase price of 145.00 make 5075.00.
  expect(value).toMatchObject({ stockValuePaise: 5075_00 })
})
