/*
 * Follows one shop's alerts over two days, from the sales that cause them to the payment that ends
 * one. Each step relies on the state left by the one before, so the order of the requests matters.
 */
import { expect, test } from 'vitest'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { testShop } from '../../demo/testShop'

test('alerts come from what is so, keep their ids, and are read by each member alone', async () => {
  const { shop, clock, make, send, join } = testShop('kirana', '2026-08-15T06:00:00Z')
  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'regular' })
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', tea)).id
  // The reorder level is what makes Tea run low after the two sales below, one piece each.
  await send(`PATCH /inventory-items/${productId}`, { reorderLevel: '5' })
  const lines = [{ productId, quantity: '1' }]
  const sell = async (dueDate?: string) => {
    const invoiceDate = '2026-08-15T05:00:00Z'
    const { id } = await make('/invoices', { contactId, invoiceDate, dueDate, lines })
    await send(`POST /invoices/${id}/issue`, {})
    return id
  }
  const late = await sell('2026-08-20T06:00:00Z')
  // This bill has no due date and brings no alert: only one line about Asha is expected below.
  await sell()

  const ask = async (query = '', who = send) =>
    (await who<NotificationPage>(`GET /notifications${query}`)).data
  const titles = ({ notifications }: NotificationPage) => notifications.map(({ title }) => title)
  const all = await ask()
  expect(titles(all)).toEqual([
    'Asha is to pay ₹100.00',
    'GSTR3B return is due soon',
    'Tea is running low',
  ])
  expect(all).toMatchObject({ unreadCount: 3, groups: { PAYMENT: 1, INVENTORY: 1, GST: 1 } })
  expect(all.notifications[0]).toMatchObject({ resourceType: 'invoice', resourceId: late })

  const [first, second] = all.notifications
  await send(`POST /notifications/${first?.id}/read`, {})
  // Reading the same alert twice must count once, so the unread count falls from 3 to 2 and not to
  // 1.
  await send(`POST /notifications/${first?.id}/read`, {})
  // A page of one does not shrink the totals: both still say 2.
  expect(await ask('?unreadOnly=true&limit=1')).toMatchObject({
    unreadCount: 2,
    meta: { total: 2 },
    notifications: [{ id: second?.id, isRead: false }],
  })
  // Another member has read nothing yet, whatever the first one has marked.
  const other = join(shop, 'admin').send
  expect(titles(await ask('', other))).toContain('Tea is running low')
  expect((await ask('', other)).notifications.every(({ isRead }) => !isRead)).toBe(true)

  // One day later, two are still unread: the mark set yesterday still fits, because the alert has
  // the same id.
  clock.now += 86_400_000
  const tomorrow = join(shop).send
  expect((await ask('', tomorrow)).unreadCount).toBe(2)
  await tomorrow('POST /notifications/read-all', {})
  const { id } = (
    await tomorrow<{ id: string }>('POST /payments', {
      source: 'CASH',
      amountPaise: 100_00,
      contactId,
    })
  ).data
  // The payment covers the whole ₹100.00, so the bill is settled and its alert is gone without
  // anybody deleting it.
  const allocations = [{ invoiceId: late, amountPaise: 100_00 }]
  await tomorrow(`POST /payments/${id}/allocate`, { allocations })
  expect(titles(await ask('', tomorrow))).toEqual([
    'GSTR3B return is due soon',
    'Tea is running low',
  ])
  // Of the two alerts left, just one is set for a time after now.
  expect((await ask('?upcoming=true', tomorrow)).meta.total).toBe(1)
})
