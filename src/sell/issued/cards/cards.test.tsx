/*
 * Runs the cards of an issued bill against a test shop, and in the last case against a stubbed
 * fetch. The helper owed makes a contact, a product and an issued bill, and returns a pay function
 * with which a test changes what is owed. Opened links are caught by a mock, so the tests read the
 * WhatsApp message out of the address instead of leaving the application. The props of a card are
 * changed by hand with rerender, in the place of the screen that would pass new ones.
 */
import { render, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { gateways } from '#server/core/collect/gateways'
import { setRegistered } from '#server/core/business/registrations'
import { AdvanceOnBill } from './AdvanceOnBill'
import { CollectOnline } from './CollectOnline'
import { InstalmentsOnBill } from './InstalmentsOnBill'
import { InvoiceReady } from './InvoiceReady'

/**
 * Vitest moves vi.mock above the imports and constants. The function is made in vi.hoisted so that
 * it exists by the time the factory runs.
 */
const openLink = vi.hoisted(() => vi.fn<(url: string) => Promise<void>>(async () => {}))
vi.mock('#/platform/links', () => ({ openLink }))
// No sync pass runs in these tests; what a card shows after a change has to come from its own
// reads and answers.
vi.mock('#/store/sync/syncNow', () => ({
  syncNow: vi.fn<() => Promise<void>>(),
  pushNowAndWait: vi.fn<() => Promise<boolean>>(),
}))
// Clears the calls but keeps the implementation, so that sentText cannot pick up a message from an
// earlier test.
beforeEach(() => openLink.mockClear())

/**
 * The text of the last link in readable form, or an empty one if no link was opened.
 */
const sentText = (): string => decodeURIComponent(openLink.mock.lastCall?.[0] ?? '')

/** A bill of ₹900 without tax. */
async function owed(header: object = {}) {
  const shop = await openShop()
  const { make } = shop
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  // At a rate of 0 the bill comes to the price itself, so the amounts expected below need no tax
  // worked in.
  const tax = { hsnCode: '8517', defaultGstRateBps: 0, sellingPricePaise: 900_00 }
  const productId = (await make('/products', { name: 'Phone', ...tax })).id
  const lines = [{ productId, quantity: '1' }]
  const bill = { contactId, invoiceDate: '2026-12-22T06:00:00.000Z', lines, ...header }
  const { id } = await make('/invoices', bill)
  await make(`/invoices/${id}/issue`, {})
  // Recording the money does not lower the bill by itself. The second call sets the whole payment
  // against this bill.
  const pay = async (amountPaise: number) => {
    const payment = await make('/payments', { source: 'CASH', amountPaise, contactId })
    const allocations = [{ invoiceId: id, amountPaise }]
    await make(`/payments/${payment.id}/allocate`, { allocations })
  }
  return { ...shop, id, pay }
}

it('sends a payment link, and a new one when the bill owes another amount', async () => {
  const { id, shop, pay, goOffline, goOnline } = await owed()
  setRegistered(shop, 'collect')
  const card = (owedPaise: number) => (
    <CollectOnline serverInvoiceId={id} owedPaise={owedPaise} customerPhone="98250 12345" />
  )
  const { rerender } = render(card(900_00))
  const user = userEvent.setup()
  // The first press comes before the shop has a gateway and must end in a message. The same button
  // is pressed again once one is added, which shows that the failure leaves the card usable.
  await user.click(await screen.findByText('Collect online'))
  await screen.findByText('No payment gateway makes links for your shop yet.')
  gateways(shop).add({
    provider: 'razorpay',
    mode: 'test',
    keyIdMasked: '••',
    isActive: true,
    lastTestOk: true,
  })
  await user.click(screen.getByText('Collect online'))
  await screen.findByText('₹900.00 · Waiting for payment')
  await user.click(screen.getByText('WhatsApp'))
  // The space in 98250 12345 is dropped and 91 put in front. The pattern can hold plain spaces and
  // ₹ because sentText has decoded the address.
  expect(sentText()).toMatch(/^https:\/\/wa\.me\/919825012345\?text=Pay ₹900\.00 for bill .*\/p\//)

  await user.click(screen.getByText('Email link'))
  const address = screen.getByPlaceholderText("Customer's email")
  await user.type(address, 'kiran@shop')
  // An address without a dot after the @ keeps the button off; typing the rest turns it on.
  expect(screen.getByRole('button', { name: 'Send' }).getAttribute('aria-disabled')).toBe('true')
  await user.type(address, '.in')
  await user.click(screen.getByText('Send'))
  await screen.findByText('Invoice with a Pay online button sent to kiran@shop.in.')

  await goOffline()
  screen.getByText(/^A payment link is made by your payment gateway/)
  await goOnline()
  // The payment leaves 900 − 300 = ₹600. The new amount reaches the card through rerender, and the
  // link made for ₹900 no longer fits, so a new one is offered.
  await pay(300_00)
  rerender(card(600_00))
  await user.click(await screen.findByText('Make a new link'))
  await screen.findByText('₹600.00 · Waiting for payment')
  await user.click(screen.getByText('Stop link'))
  await screen.findByText('₹600.00 · Cancelled')
})

it('reminds of what is left of the next instalment', async () => {
  // Three instalments of ₹300 fall due from 22 December. The ₹400 paid covers the first and ₹100
  // of the second, so ₹200 is left for 22 January.
  const tradeFields = { instalments: '3', firstInstalmentOn: '2026-12-22' }
  const { id, pay } = await owed({ tradeFields })
  await pay(400_00)
  const user = showScreen(
    <InstalmentsOnBill
      invoiceId={id}
      status="ISSUED"
      customerName="Kiran"
      phone="9825012345"
      number="INV-1"
    />,
  )
  await screen.findByText('Pay in 3 monthly instalments')
  // The first cell is the full amount of the paid instalment, while the second is only what is
  // left of it.
  expect(screen.getAllByText(/^₹/).map((cell) => cell.textContent)).toEqual([
    '₹300.00',
    '₹200.00',
    '₹300.00',
  ])
  await user.click(screen.getByText('Remind about the instalment'))
  expect(sentText()).toContain('₹200.00 is pending for invoice INV-1, due on 22/01/2027')
})

it('reminds nobody who has just paid', async () => {
  const { id, pay } = await owed({ tradeFields: { instalments: '3' } })
  // The asOf texts mean nothing to the card. They only have to differ from one render to the next
  // to make it read again.
  const card = (asOf: string, isPaid: boolean) => (
    <InstalmentsOnBill
      invoiceId={id}
      status={'ISSUED'}
      asOf={asOf}
      isPaid={isPaid}
      customerName={'Kiran'}
      phone={null}
      number={'INV-1'}
    />
  )
  const { rerender } = render(card('900', false))
  await screen.findByText('Remind about the instalment')
  // The server has no payment at this point, so its rows still have money left. The reminder must
  // go because of isPaid alone.
  rerender(card('0, one to send', true))
  await screen.findByText('Pay in 3 monthly instalments')
  expect(screen.queryByText('Remind about the instalment')).toBeNull()
  await pay(900_00)
  rerender(card('0', true))
  // Now the payment is on the server, and the changed asOf brings in the new states: 900 ÷ 3
  // leaves nothing on any row.
  expect(await screen.findAllByText('Paid')).toHaveLength(3)
})

it('writes that an order is ready, with what is left to pay', async () => {
  await openShop()
  const bill = {
    itemNames: ['Lens', 'Frame'],
    number: 'B7',
    owedPaise: 500_00,
    customerName: 'Asha',
  }
  // Two cards are put up, but the second has a day that is not written in full. As getByText fails
  // on two matches, the press below also proves that only one button is there.
  const user = showScreen(
    <>
      <InvoiceReady {...bill} tradeFields={{ readyOn: '2020-01-31' }} phone="9825012345" />
      <InvoiceReady {...bill} tradeFields={{ readyOn: '2025-3-7' }} phone="9825012345" />
    </>,
  )
  // A day in 2020 is long past, so the message must say that the order is ready and not that it
  // will be.
  await user.click(screen.getByText('WhatsApp: order ready'))
  expect(sentText()).toContain(
    'Namaste Asha, your Lens + Frame (bill B7) is ready for pickup. Balance to pay: ₹500.00.',
  )
})

it('sets an advance against the bill, and shows none that it could not apply', async () => {
  const advance = {
    sourceId: 'o/1',
    sourceNumber: 'SO-4',
    availablePaise: 500_00,
    balanceDuePaise: 900_00,
    stillDuePaise: 400_00,
  }
  const asked: string[] = []
  // Answers by the bill's id in the path: b2 gets a kind that has no word in the list, and b3 an
  // advance that is free. An undefined isFree drops out when the answer is made into JSON, as if
  // it had not been sent.
  vi.stubGlobal('fetch', async (url: string, { method = 'GET' }: RequestInit = {}) => {
    asked.push(`${method} ${new URL(url).pathname}`)
    const kind = url.includes('/b2/') ? 'vehicle-booking' : 'sales-order'
    const isFree = url.includes('/b3/') || undefined
    const data = method === 'GET' ? { advance: { ...advance, kind, isFree } } : null
    return Response.json({ success: true, data })
  })
  const onApplied = vi.fn<() => void>()
  // Only the first card may show. The second has an advance of an unnamed kind, and the third a
  // bill that is not in the ISSUED state.
  const user = showScreen(
    <>
      <AdvanceOnBill invoiceId="b1" status="ISSUED" onApplied={onApplied} />
      <AdvanceOnBill invoiceId="b2" status="ISSUED" onApplied={onApplied} />
      <AdvanceOnBill invoiceId="b1" status="CANCELLED" onApplied={onApplied} />
    </>,
  )
  await screen.findByText('₹500.00 advance taken on the order SO-4.')
  await user.click(screen.getByText('Apply the advance'))
  await waitFor(() => expect(onApplied).toHaveBeenCalledOnce())
  // The slash in o/1 has to be encoded, or the id would be read as two parts of the path.
  expect(asked.at(-1)).toBe('POST /api/v1/sales-orders/o%2F1/apply-advance')
  expect(screen.queryByText('Apply the advance')).toBeNull()

  // That order was called off, and has no bill.
  showScreen(<AdvanceOnBill invoiceId="b3" status="ISSUED" onApplied={onApplied} />)
  await user.click(await screen.findByText('Apply the advance'))
  // A free advance goes to the path of the bill, although its kind, sales-order, has a desk path
  // of its own.
  await waitFor(() => expect(asked.at(-1)).toBe('POST /api/v1/invoices/b3/advance'))
  vi.unstubAllGlobals()
})
