/*
 * Drives the orders screen as a user would, against a server that runs inside the test, and then
 * checks both the words on the screen and what the server has stored. Most cases start from
 * `open`, which makes a customer, an item and one order and shows that order; two build their own
 * shop because their amounts depend on other prices, bills or payments. What the phone itself has
 * stored matters too: the cases about a phone number and about a cashier's price reset its
 * database first and call syncNow where it has to know the records.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { orders } from '#server/core/orders/salesOrders'
import { payments } from '#server/core/payments/payments'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { goUnasked, setAtTheTill } from '#/sell/till/staff/atTheTill'
import { syncNow } from '#/store/sync/syncNow'
import { database } from '#/store/database'
import { dotted } from '#/ui/dotted'
import { SalesOrdersScreen } from './SalesOrdersScreen'

async function open() {
  const opened = await openShop()
  const { make } = opened
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar' })
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const tradeFields = { shade: 'Dark' }
  // Ordered at ₹90 although the item sells at ₹100, so a test can tell an agreed rate from the
  // item's price. The order form has no box for the shade, which makes it the field to watch for
  // loss.
  const lines = [{ productId, quantity: '4', unitPricePaise: 90_00, tradeFields }]
  const { id } = await make('/sales-orders', { contactId, lines })
  const onOpenInvoice = vi.fn<(id: string) => void>()
  const none = vi.fn<() => void>()
  const user = showScreen(
    <SalesOrdersScreen visit={{}} onBack={none} onOpenInvoice={onOpenInvoice} openId={id} />,
  )
  // Presses the buttons one after another, waiting for each to appear, since one press often
  // brings up the next. Where several share a name the last one counts: in 'Cancel order', 'Cancel
  // order' the second press has to reach the button that the first one brought up.
  const press = async (...labels: string[]) => {
    for (const label of labels) {
      const found = await screen.findAllByRole('button', { name: label })
      await user.click(found.at(-1)!)
    }
  }
  return { ...opened, id, user, press, onOpenInvoice }
}

it('takes an advance once, and says so when more was typed after a lost answer', async () => {
  const { shop, user, press, goOffline, goOnline } = await open()
  await press('Take advance')
  const amount = () => screen.findByPlaceholderText('Amount ₹')
  await user.type(await amount(), '100')
  const answered = globalThis.fetch
  // The request goes through before the error is thrown, so the server books the advance while the
  // phone sees a failure. Throwing first would test a request that never arrived, which is another
  // case.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    if (init?.method === 'POST') throw new TypeError('Network request failed')
    return answer
  })
  await press('Save advance')
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answered)
  await press('OK')
  // Most answers are lost because the connection goes.
  await goOffline()
  await screen.findAllByText(/Reconnect/)
  await goOnline()
  // The field is not cleared, so the 0 is added to the 100 typed earlier and the second press asks
  // for ₹1,000. The message must still name the ₹100.00 that was booked, and no second payment may
  // appear.
  await user.type(await amount(), '0')
  await press('Save advance')
  await screen.findByText(/^Your first press was booked: ₹100\.00/)
  expect(payments(shop).list()).toHaveLength(1)
})

it('asks for nothing more once an order is called off', async () => {
  const { user, press } = await open()
  await press('Take advance')
  await user.type(await screen.findByPlaceholderText('Amount ₹'), '100')
  await press('Save advance')
  await screen.findByText('Balance to pay')
  await press('Cancel order', 'Cancel order')
  await screen.findAllByText('Cancelled')
  // The advance has to stay on view after the order is cancelled, as the money was taken all the
  // same; only the request for the rest goes away.
  screen.getByText('Advance taken')
  expect(screen.queryByText('Balance to pay')).toBeNull()
})

it('offers to give back what its bill leaves of an advance, and no bill for it', async () => {
  const { make, send } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar' })
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const lines = [{ productId, quantity: '4' }]
  const { id } = await make('/sales-orders', { contactId, lines })
  // Four at ₹100 with 5% GST make a bill of ₹420, so an advance of ₹500 leaves the ₹80.00 looked
  // for below. A smaller advance would be used up and leave nothing to give back.
  await send(`POST /sales-orders/${id}/advance`, { amountPaise: 500_00, source: 'UPI' })
  const { data } = await send<{ invoiceId: string }>(`POST /sales-orders/${id}/convert-to-invoice`)
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  const none = vi.fn<() => void>()
  showScreen(<SalesOrdersScreen visit={{}} onBack={none} onOpenInvoice={none} openId={id} />)
  await screen.findByText('₹80.00 not yet set against a bill')
  screen.getByRole('button', { name: 'Give the advance back' })
  expect(screen.queryByText('Apply advance to the bill')).toBeNull()
})

it('keeps what the form does not show of a line, and goes on to the bill', async () => {
  const { shop, id, user, press, onOpenInvoice } = await open()
  // This phone has no such item (any more).
  await screen.findByText('Tea')
  await press('Confirm order', 'Edit')
  await user.type(await screen.findByPlaceholderText('Note (optional)'), 'No sugar')
  await press('Save changes')
  await screen.findByText('No sugar')
  const order = orders(shop).get(id)
  // The total shows that the agreed rate outlived an edit of the note: 4 × ₹90 is ₹360, and 5% GST
  // brings it to ₹378. At the item's own ₹100 it would be ₹420.
  expect(order).toMatchObject({ workStep: 'CONFIRMED', notes: 'No sugar', totalPaise: 378_00 })
  expect(order.lines[0]?.tradeFields).toEqual({ shade: 'Dark' })
  await press('Make a bill from this', 'Make draft bill', 'Open the bill')
  const { invoiceId } = orders(shop).get(id)
  // Two calls with the same id: the bill opened is the one the order itself points to, and opening
  // it again makes no second one.
  expect(onOpenInvoice.mock.calls).toEqual([[invoiceId], [invoiceId]])
})

it('adds up, with the rates of the customer’s list, and asks before its goods are billed again', async () => {
  const { make, send, shop } = await openShop()
  const list = await make('/price-lists', { name: 'Contractor' })
  const lock = { name: 'Lock', hsnCode: '8301', sellingPricePaise: 95_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', lock)
  await send(`POST /price-lists/${list.id}/items`, {
    items: [{ productId, pricePaise: 84_50, minQuantity: 1 }],
  })
  const site = { displayName: 'Site', stateCode: '24', priceListId: list.id }
  const { id: contactId } = await make('/contacts', site)
  const lines = [{ productId, quantity: '3' }]
  const { id } = await make('/sales-orders', { contactId, lines })
  // This bill comes to ₹336, which fits the item's own price and not the list's: 3 × ₹95 is ₹285,
  // and 18% GST makes it ₹336.30 before rounding. Of the ₹436 paid below, ₹100 is therefore left
  // on account.
  const bill = await make('/invoices', { contactId, invoiceDate: new Date().toISOString(), lines })
  await send(`POST /invoices/${bill.id}/issue`, {})
  // ₹336 pay that bill.
  await make('/payments', { contactId, source: 'UPI', amountPaise: 436_00 })

  const none = vi.fn<() => void>()
  const user = showScreen(
    <SalesOrdersScreen visit={{}} onBack={none} onOpenInvoice={none} openId={id} />,
  )
  await screen.findByText('3 PCS × ₹84.50')
  // The goods, the tax and the rounding: 253.50 + 45.62 - 0.12 gives ₹299.00. Less the ₹100 on
  // account, that is the ₹199.00 still to pay.
  for (const text of ['₹253.50', '₹45.62', '-₹0.12']) screen.getByText(text)
  const valueOf = (label: string) => screen.getByText(label).nextSibling?.textContent
  expect(['Paid on account', 'Balance to pay'].map(valueOf)).toEqual(['₹100.00', '₹199.00'])
  await user.click(screen.getByRole('button', { name: 'Make a bill from this' }))
  await screen.findByText(/^3 PCS Lock are on INV\/26-27\/0001 already\./)
  // The warning alone must not make a bill, so the order still points to none.
  expect(orders(shop).get(id).invoiceId).toBeNull()
})

it('says that a customer has no number only once this phone has read him', async () => {
  // Starts with an empty phone. Before the first sync it can't tell a customer without a number
  // from one it hasn't read, so the screen must not claim that the number is missing.
  await database.reset()
  const { send } = await open()
  await screen.findByText(/^WhatsApp opens/)
  await act(() => syncNow())
  await screen.findByText(/^No mobile number is saved/)
  const { data } = await send<{ items: { id: string }[] }>('GET /contacts')
  await send(`PATCH /contacts/${data.items[0]?.id}`, { phone: '9825012345' })
  await act(() => syncNow())
  await screen.findByText(/^WhatsApp opens/)
})

it('asks a manager for the price that a cashier orders at, and not again for one that was agreed', async () => {
  await database.reset()
  const { shop, id, user, press } = await open()
  await act(() => syncNow())
  act(() => {
    setAtTheTill({ id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true })
    goUnasked((action) => action !== 'void', 500)
  })
  // The person at the till and the rule for asking live outside the screen, so they are put back
  // even if the test fails; otherwise later tests would run as this cashier.
  onTestFinished(() => {
    setAtTheTill(null)
    goUnasked(() => false)
  })
  const { result: question } = renderHook(useQuestion)
  const rate = async (text: string) => {
    const box = await screen.findByLabelText(/^Rate ₹.* Tea$/)
    await user.clear(box)
    await user.type(box, text)
  }
  // Only the note changes here. The rate of ₹90 is below the item's ₹100, yet the save must go
  // through unasked because the order already had it.
  await press('Edit')
  await user.type(await screen.findByPlaceholderText('Note (optional)'), 'Friday')
  await press('Save changes')
  await screen.findByText('Friday')
  await press('Edit')
  await rate('50')
  await press('Save changes')
  // The discount covers the whole line: ₹50 off each of 4 makes ₹200.00. The old price named is
  // the item's ₹100, not the ₹90 agreed before.
  const about = dotted(['Hotel Sagar', 'Tea: ₹100.00 → ₹50.00', 'Discount: ₹200.00'])
  await waitFor(() => expect(question.current?.about).toBe(about))
  // A null answer refuses the price. The form stays open with its draft, which is why the rate can
  // be typed again without pressing Edit.
  act(() => answerQuestion(null))
  await rate('96')
  await press('Save changes')
  await screen.findByText('4 PCS × ₹96')
  expect(orders(shop).get(id).lines[0]?.unitPricePaise).toBe(96_00)
})
