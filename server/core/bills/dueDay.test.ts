import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { testShop } from '../../demo/testShop'
import { openBills } from '../figures/dues'
import { paperOf } from '../papers/paperOf'
import { bills } from './bills'

test('a bill is due by the terms of its customer, whatever it was made of', async () => {
  const { make, send, join, shop, clock } = testShop('kirana', '2027-01-02T06:30:00Z')
  const party = { displayName: 'Asha', stateCode: '24', paymentTermsDays: 20 }
  const { id: contactId } = await make('/contacts', party)
  const item = { name: 'Tea', hsnCode: '0902', defaultGstRateBps: 0, sellingPricePaise: 100_00 }
  const { id: productId } = await make('/products', item)
  const goods = { contactId, lines: [{ productId, quantity: '1' }] }
  const order = await make('/sales-orders', goods)
  const challan = await make('/delivery-challans', { ...goods, reason: 'SUPPLY_ON_APPROVAL' })
  await make(`/delivery-challans/${challan.id}/dispatch`, {})
  const billOf = async (path: string) =>
    (await send<{ invoiceId: string }>(`POST ${path}/convert-to-invoice`, {})).data.invoiceId
  // The drafts wait until the fifth.
  const made = [
    await billOf(`/sales-orders/${order.id}`),
    await billOf(`/delivery-challans/${challan.id}`),
  ]
  clock.now = Date.parse('2027-01-05T20:00:00+05:30')
  const later = join(shop).send
  const invoiceDate = new Date(clock.now).toISOString()
  const write = (more: object) =>
    later<{ id: string }>('POST /invoices', { ...goods, invoiceDate, ...more })
  const typed = (await write({})).data
  const atOnce = (await write({ dueDate: invoiceDate })).data
  for (const id of [...made, typed.id, atOnce.id]) await later(`POST /invoices/${id}/issue`, {})
  // What is agreed later counts for later bills.
  await later(`PATCH /contacts/${contactId}`, { paymentTermsDays: 5 })

  const paperSays = (id: string) =>
    paperOf(shop, bills(shop).get(id)).tradePairs.filter(([label]) => label === 'Due date')
  const due = new Map(openBills(shop).map(({ id, dueDay }) => [id, dueDay]))
  for (const id of [...made, typed.id]) {
    expect([due.get(id), paperSays(id)]).toEqual(['2027-01-25', [['Due date', '25-01-2027']]])
  }
  expect([due.get(atOnce.id), paperSays(atOnce.id)]).toEqual([indiaDay(clock.now), []])
})
