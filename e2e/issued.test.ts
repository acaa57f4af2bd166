/*
 * Puts two issued bills for one buyer on the server, then settles one and cancels the other from
 * the phone. The server's own records are read again after each act, so the test does not rest on
 * what the screen says. The cancelling loses its answer on purpose.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

interface Booked {
  id: string
  status: string
  totalPaise: number
  balanceDuePaise: number
}

test('a bill is found again, paid, and another one cancelled', async ({ open, server }) => {
  const ask = await asOwner(server.address)
  const buyer = await ask<{ id: string }>('POST', '/contacts', {
    displayName: 'Lata Joshi',
    phone: '9825011111',
    stateCode: '24',
  })
  const { items } = await ask<{ items: { id: string }[] }>('GET', '/products?limit=1')
  const ids: string[] = []
  // Different prices give different totals, by which the phone's list tells the bills apart. The
  // ids keep this order: first the one to pay, then the one to cancel.
  for (const sellingPaise of [20_000, 30_000]) {
    const { id } = await ask<{ id: string }>('POST', '/invoices', {
      contactId: buyer.id,
      invoiceDate: new Date().toISOString(),
      lines: [{ productId: items[0]?.id, quantity: '1', unitPricePaise: sellingPaise }],
    })
    await ask('POST', `/invoices/${id}/issue`, {})
    ids.push(id)
  }
  const booked = async () => Promise.all(ids.map((id) => ask<Booked>('GET', `/invoices/${id}`)))
  const [first, second] = await booked()
  // The total comes from the server with any tax in it. 20,000 paise would read ₹200.00; no
  // thousands mark is set, so totals must stay below ₹1,000.
  const rupees = (bill: Booked | undefined) => `₹${((bill?.totalPaise ?? 0) / 100).toFixed(2)}`

  const phone = await open('full', { signedIn: true, route: { name: 'invoices' } })
  // The start of the buyer's phone number finds both bills.
  await phone.type('Number, name, phone or amount', '98250')
  await phone.sees('2 total')
  await phone.press(rupees(first))
  await phone.press(`${rupees(first)} paid in cash`)
  await phone.press('Yes, paid in cash')
  await phone.sees('Paid')
  await expect.poll(async () => (await booked())[0]?.balanceDuePaise).toBe(0)

  await phone.press('Back')
  await phone.press(rupees(second))
  await phone.press('Wrong price')
  await phone.press('Cancel bill')
  const cancelling = `**/api/v1/invoices/${ids[1]}/cancel`
  await phone.page.route(cancelling, async (route) => {
    // The server cancels the bill, and only then does the phone's request fail.
    await route.fetch()
    await route.abort()
  })
  await phone.press('Yes, cancel it')
  // The next sync tells what became of it: nothing is left to press again, and nobody is asked to wait.
  await phone.sees('Cancelled')
  await phone.seesNo(/not confirmed yet/)
  expect((await booked())[1]?.status).toBe('CANCELLED')
  await phone.press('Back')
  // The search is still in place, and the cancelled bill no longer counts in it.
  await phone.sees('1 total')
})
