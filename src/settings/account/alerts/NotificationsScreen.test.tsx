/*
 * Runs the alerts screen against a test shop, in two cases. The first pages through 74 low-stock
 * alerts under "New" while two are being opened, which takes them out of the unread set the server
 * pages through. The second checks that opening a bill does not wait for the server to record the
 * alert as read.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { NotificationsScreen } from './NotificationsScreen'

it('shows each of many new alerts once, also when some are opened between two pages', async () => {
  const { send, make, goOffline, goOnline } = await openShop('retail')
  for (let n = 1; n <= 74; n += 1) {
    const { id } = await make('/products', {
      name: `Lamp ${n}`,
      hsnCode: '9405',
      sellingPricePaise: 100_00,
    })
    // A reorder level of 5 on a lamp for which no stock was entered is what should raise its one
    // alert, so 74 lamps give more than two pages of 30.
    await send(`PATCH /inventory-items/${id}`, { reorderLevel: '5' })
  }
  const user = showScreen(<NotificationsScreen onBack={vi.fn()} />)
  const rows = () =>
    screen.queryAllByText(/^Lamp \d+ is running low$/).map((row) => row.textContent)
  await waitFor(() => expect(rows()).toHaveLength(30))
  // Leaves room for one unread alert that is not about a lamp.
  await screen.findByText(/^74 new|^75 new/)
  await user.click(screen.getByText('New'))
  await waitFor(() => expect(rows()).toHaveLength(30))
  // Names met so far are kept, because the two opened rows drop out of the unread list at the next
  // load.
  const seen = new Set(rows())
  const [first, second] = rows()
  await user.click(screen.getByText(first ?? ''))
  await user.click(screen.getByText(second ?? ''))
  while (screen.queryByText(/^Show older/)) {
    await user.click(screen.getByText(/^Show older/))
    // Waits for a row not met before; counting the rows at once would measure the old page.
    await waitFor(() => expect(rows().every((row) => seen.has(row))).toBe(false))
    expect(new Set(rows()).size).toBe(rows().length)
    for (const row of rows()) seen.add(row)
  }
  // 72 are still unread after the two were opened, so 74 is reached only if none was skipped.
  expect(seen.size).toBe(74)
  await user.click(screen.getByText('Mark all read'))
  await screen.findByText('Nothing new')
  // The filter is still "New" after the connection returns, hence the same empty text.
  await goOffline()
  await screen.findByText(/^Your alerts are worked out on the server/)
  await goOnline()
  await screen.findByText('Nothing new')
})

it('opens the bill of an alert at once, however long marking it as read takes', async () => {
  const { send, make } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const { id: productId } = await make('/products', {
    name: 'Lamp',
    hsnCode: '9405',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
  })
  // With one lamp at 10000 paise and no GST, the bill comes to the ₹100.00 that the alert names.
  const [invoiceDate, dueDate] = ['2026-12-22T05:00:00Z', '2026-12-24T06:00:00Z']
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate, dueDate, lines })
  await send(`POST /invoices/${bill.id}/issue`, {})
  const onOpenInvoice = vi.fn()
  const user = showScreen(<NotificationsScreen onBack={vi.fn()} onOpenInvoice={onOpenInvoice} />)
  const alert = await screen.findByText('Asha is to pay ₹100.00')
  // Kept before the stub replaces it, so that other requests still get answers.
  const answering = globalThis.fetch
  // Marking as read never settles here. A screen that awaited it would not have called
  // onOpenInvoice by the check below, which does not wait.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.endsWith('/read') ? new Promise(() => {}) : answering(url, init),
  )
  await user.click(alert)
  expect(onOpenInvoice).toHaveBeenCalledWith(bill.id)
})
