/*
 * Follows one product, sweets at ₹200 with 5% tax, through the prices that can apply to it: a
 * customer's own list, a festival list within its season, and the plain price. The lists are set
 * up on the server, and bills are then written on the screen and checked by their totals. A bill
 * is written in two steps, filling in and saving, so that the connection or the prices can change
 * in between.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { Bill } from '#server/core/bills/bills'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { indiaDay } from '#/billing/indiaDay'
import { seasonPayload } from '#/masters/items/prices/rules/season'
import { customers, database, invoices } from '#/store/database'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { NewInvoiceScreen } from './NewInvoiceScreen'

afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

const DAY_MS = 86_400_000
/**
 * Counts from today, with negative numbers for the past, and gives the date as a day in India.
 */
const inDays = (days: number) => indiaDay(Date.now() + days * DAY_MS)

/** Writes a bill as a person does, up to its Save button. */
async function write(customer: string) {
  // Stops short of saving and hands back a function that does it. That function also takes the
  // screen down, so the next bill starts with one screen, and returns the local invoice.
  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
  await user.click(await screen.findByText('Select or add customer'))
  await user.click(await screen.findByRole('button', { name: new RegExp(customer) }))
  await user.click(await screen.findByText('Add item'))
  await user.click(await screen.findByRole('button', { name: /^Sweets/ }))
  return async () => {
    await user.click(await screen.findByRole('button', { name: /^Save/ }))
    await waitFor(() => expect(onDone).toHaveBeenCalled())
    cleanup()
    return invoices.find(onDone.mock.calls[0]?.[0] ?? '')
  }
}

it('bills at the customer’s own list, else at the festival’s until its last day', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const { make, send } = shop
  const sweets = await addProduct({
    name: 'Sweets',
    hsnCode: '1704',
    unit: 'BOX',
    sellingPricePaise: 200_00,
    gstRateBps: 500,
  })
  // Only Meena's record is kept, for the earlier bill below; Asha is looked up again after the
  // sync, when she has a serverId.
  const [meena] = [await addCustomer({ name: 'Meena' }), await addCustomer({ name: 'Asha' })]
  const lastMonth = Date.now() - 30 * DAY_MS
  const lines = [{ product: sweets, qty: '1', unitPricePaise: 200_00 }]
  // Meena has already paid ₹200 a month ago, and the festival price must still win on her next
  // bill.
  await createLocalInvoice(meena, lines, { invoiceDate: lastMonth })
  await syncNow()

  const festival = await make('/price-lists', { name: 'Diwali' })
  const season = (from: number, to: number) => {
    const check = seasonPayload(true, inDays(from), inDays(to))
    return send(`PATCH /price-lists/${festival.id}`, check.ok && check.body)
  }
  // The season began yesterday and ends today, so this also tests that the last day counts.
  await season(-1, 0)
  const { serverId: productId } = await database.collection('products').find(sweets.id)
  const price = { productId, pricePaise: 160_00, minQuantity: 1 }
  await send(`POST /price-lists/${festival.id}/items`, { items: [price] })
  const own = await make('/price-lists', { name: 'Family' })
  // 1,000 basis points are 10% off: 200 becomes 180, and 189 with 5% tax.
  await send(`PUT /price-lists/${own.id}/rate-card`, { defaultOffBps: 1000, brandOffs: [] })
  const [asha] = (await customers.query().fetch()).filter(({ name }) => name === 'Asha')
  await send(`PATCH /contacts/${asha?.serverId}`, { priceListId: own.id })
  await syncNow()

  const forMeena = await write('Meena')
  // The festival price of 160 with 5% tax makes 168. Waiting for it matters, because the
  // connection is cut right after.
  await screen.findAllByText('₹168.00')
  await screen.findByText(/₹160\.00\/BOX/)
  await shop.goOffline()
  const { id, totalPaise } = await forMeena()
  expect(totalPaise).toBe(168_00)
  // The list changes before the bill is sent: what was paid stands.
  const [row] = (await send<{ items: { id: string }[] }>(`GET /price-lists/${festival.id}/items`))
    .data.items
  // At 150 the bill would come to 157.50, so the 168 checked below can only be the price it was
  // saved with.
  await send(`PATCH /price-lists/${festival.id}/items/${row?.id}`, { pricePaise: 150_00 })
  await shop.goOnline()
  await pushNowAndWait()
  const { serverId } = await invoices.find(id)
  expect((await send<Bill>(`GET /invoices/${serverId}`)).data).toMatchObject({
    totalPaise: 168_00,
    priceListId: festival.id,
  })

  // Nobody has to wait for the prices: saving does.
  expect((await (await write('Asha'))()).totalPaise).toBe(189_00)

  // Now the season ended yesterday, and Meena is back at the plain price: 200 with 5% tax is 210.
  await season(-3, -1)
  expect((await (await write('Meena'))()).totalPaise).toBe(210_00)
  expect(screen.queryByText(/not those of the price list/)).toBeNull()

  // Without a connection nobody knows her prices, and whoever bills her is told.
  await shop.goOffline()
  // The bill is only filled in, not saved; the warning has to be there before anyone presses Save.
  await write('Asha')
  await screen.findByText(/not those of the price list/)
})
