/*
 * Plays the payment inbox the way a user does, against a shop whose server functions a test can
 * also call directly. Most tests begin with shopWithMoney, which puts two unpaid bills and one
 * unapplied payment into the books, then click through the screen and read the payment back from
 * the server. Dialogs do not appear: the alert function is replaced by a mock, and agree presses
 * the button that a user would press. The database, the query cache and the held trade outlive a
 * single test, so they are put back after use.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { giveBackHeld, holdMoney } from '#server/core/held/heldMoney'
import type { Payment } from '#server/core/payments/payments'
import type { Saved } from '#server/frame/records'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { AlertButton } from '#/platform/alert'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { PaymentInboxScreen } from './PaymentInboxScreen'

/**
 * vi.mock is lifted above the imports, so the mock it hands out has to be created in vi.hoisted to
 * exist by then.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

// Sends what the test left behind before the tables are emptied, so that the next test starts with
// no rows and no cached answers of this one.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

/** Presses the last button of the dialog that asks. */
async function agree(title: string): Promise<void> {
  // The dialog opens after an answer or a render, so its title is waited for first. The title also
  // makes sure that it is the expected question that gets answered.
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe(title))
  await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.())
}

/**
 * Two bills of ₹300.00 stand against one payment of ₹500.00 by the same customer. The money covers
 * one bill and part of the other, and nothing is applied yet.
 */
async function shopWithMoney() {
  const shop = await openShop()
  const { make, send } = shop
  const contactId = (await make('/contacts', { displayName: 'Asha Patel' })).id
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 300_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', soap)).id
  for (let bill = 0; bill < 2; bill++) {
    const invoiceDate = '2026-12-20T06:00:00.000Z'
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate,
      lines: [{ productId, quantity: '1' }],
    })
    await send(`POST /invoices/${id}/issue`, {})
  }
  const payment = { source: 'UPI', amountPaise: 500_00, payerName: 'Asha Patel', contactId }
  const { id } = await make('/payments', payment)
  // Reads the payment from the server at the moment of the call, so a test compares what was
  // booked and not what the screen shows.
  const now = async () => (await send<Saved<Payment>>(`GET /payments/${id}`)).data
  return { ...shop, id, now }
}

// The figures: ₹300 and ₹100 go on the bills and ₹100 stays free. A refund of ₹150 then uses up
// the free ₹100 and takes the other ₹50 back from the second bill, which keeps ₹50. So 300 + 50 +
// 150 make up the ₹500 again.
it('splits a payment over bills, and gives back what is typed once though the answer gets lost', async () => {
  const { id, now } = await shopWithMoney()
  const user = showScreen(<PaymentInboxScreen paymentId={id} onBack={() => {}} />)
  await user.click(await screen.findByText('Split across bills…'))
  const boxes = await screen.findAllByPlaceholderText('₹ 0')
  expect(boxes).toHaveLength(2)
  await user.type(boxes[0]!, '300')
  await user.type(boxes[1]!, '100')
  screen.getByText('₹400.00 applied · ₹100.00 left')
  await user.click(screen.getByText('Apply to these bills'))
  await agree('Apply this split?')
  expect(alert.mock.lastCall?.[1]).toBe('₹400.00 across 2 bills, ₹100.00 stays unapplied.')
  await screen.findByText('₹100.00 not applied to any bill yet')

  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await reach(url, init)
    // The request has already reached the server when this throws. The refund is booked while the
    // phone sees a failed connection, which is the case where a second press could book it twice.
    if (url.endsWith('/refund')) throw new TypeError('Network request failed')
    return answer
  })
  await user.click(screen.getByText('Record a refund…'))
  await user.type(screen.getByPlaceholderText('Amount (₹), up to ₹500.00 *'), '150')
  await user.type(screen.getByPlaceholderText('Why — e.g. paid twice *'), 'Paid twice')
  await user.type(screen.getByPlaceholderText('Reference (optional)'), 'UTR 7')
  await user.click(screen.getByRole('radio', { name: 'Cash' }))
  await user.click(screen.getByText('Record refund'))
  await agree('Record this refund?')
  await screen.findByText(/not confirmed yet. Press again/)
  vi.stubGlobal('fetch', reach)
  // The same refund is pressed again over a working connection, and has to end as the one that was
  // already booked.
  await user.click(screen.getByText('Record refund'))
  await agree('Record this refund?')
  await screen.findByText(/^Refunded ₹150.00 on 22 Dec 2026 — Paid twice · UTR 7/)
  await user.click(screen.getByText('History'))
  // findByText fails on two matches, so this also shows that the history holds a single refund.
  await screen.findByText(/^Version \d · Refunded$/)
  screen.getByText('Reason: Paid twice')
  // toMatchObject compares the length of arrays too: a second refund in the list would fail here.
  expect(await now()).toMatchObject({
    unappliedAmountPaise: 0,
    status: 'MATCHED',
    refunds: [{ amountPaise: 150_00, source: 'CASH' }],
    allocations: [{ amountPaise: 300_00 }, { amountPaise: 50_00 }],
  })
})

// The transfer of ₹18,333 is ₹567 short of the bill of ₹18,900, and carries no contact. What links
// the two is the payer's name, which the bill has as its emiFinancer.
it('begins with the bills that name the payer, and says where a finance company’s fee belongs', async () => {
  const { make, id: own } = await shopWithMoney()
  const { id: contactId } = await make('/contacts', { displayName: 'Rekha Vora' })
  const fridge = { name: 'Fridge', hsnCode: '8418', defaultGstRateBps: 0 }
  const { id: productId } = await make('/products', fridge)
  const lines = [{ productId, quantity: '1', unitPricePaise: 18_900_00 }]
  const tradeFields = { emiFinancer: 'Tapti Finance' }
  const { id: billId } = await make('/invoices', { contactId, lines, tradeFields })
  await make(`/invoices/${billId}/issue`, {})
  const paid = { source: 'BANK', amountPaise: 18_333_00, payerName: 'Tapti Finance' }
  const { id: transfer } = await make('/payments', paid)
  // Opens the split for one payment and returns how many bills it offers and whether the hint
  // about a fee is there. It cleans up after itself, because two screens at once would mix their
  // boxes.
  const seen = async (paymentId: string) => {
    const user = showScreen(<PaymentInboxScreen paymentId={paymentId} onBack={() => {}} />)
    await user.click(await screen.findByText('Split across bills…'))
    const { length } = await screen.findAllByPlaceholderText('₹ 0')
    const isTold = screen.queryByText(/^Did the finance company keep a fee\?/) !== null
    cleanup()
    return [length, isTold]
  }
  expect(await seen(transfer)).toEqual([1, true])
  // The customer's own payment is offered the two bills of that customer, not the one for the
  // fridge, and no hint about a fee.
  expect(await seen(own)).toEqual([2, false])
})

it('says whom to ask before anybody gives money back who may not record it', async () => {
  const { id } = await shopWithMoney()
  const { boxes } = ACCESS_PRESETS.find(({ id: preset }) => preset === 'cashier')!
  holdTrade({ industryType: 'kirana', myBoxes: boxes })
  // holdTrade keeps its value outside the database, so the reset in afterEach does not undo it.
  onTestFinished(() => holdTrade({}))
  showScreen(<PaymentInboxScreen paymentId={id} onBack={() => {}} />)
  // Waiting for this sentence first means that the missing buttons below are looked for on a drawn
  // screen.
  await screen.findByText(/^Only the owner, or somebody who may give refunds/)
  screen.getByText('Split across bills…')
  expect(screen.queryByText(/^Record a refund|^Cancel this receipt/)).toBeNull()
})

// A correction has to reach three places: the open payment, the row in the list and the server's
// books.
it('puts right how money came that is on no bill', async () => {
  const { id, now } = await shopWithMoney()
  const user = showScreen(<PaymentInboxScreen paymentId={id} onBack={() => {}} />)
  await user.click(await screen.findByText('Correct'))
  await user.click(await screen.findByRole('radio', { name: 'Cash' }))
  await user.click(screen.getByText('Save'))
  // On the payment, and in the list that stands beside it on a tablet.
  await waitFor(() => expect(screen.getAllByText(/^Cash · /)).toHaveLength(2))
  expect((await now()).source).toBe('CASH')
  // Once it is cancelled, nobody is told to put it on a bill for its receipt.
  await user.click(screen.getByText('Cancel this receipt'))
  await agree('Cancel this receipt of ₹500.00?')
  await screen.findByText('CANCELLED')
  expect(screen.queryByText(/^Make a receipt|^A receipt names/)).toBeNull()
})

// The same deposit is opened twice, before and after the shop gives it back, and the advice has to
// go with the money.
it('advises on a deposit only while the shop holds it', async () => {
  const { shop } = await openShop()
  const deposit = { kind: 'rental-deposit', sourceId: 'booking' } as const
  const money = { contactId: null, amountPaise: 500_00, source: 'CASH', reference: 'R-1' } as const
  const { id } = holdMoney(shop, deposit, money)
  const advice = /^Use this money or give it back/
  const seen = async (status: string) => {
    showScreen(<PaymentInboxScreen paymentId={id} onBack={() => {}} />)
    // PaymentView writes the status in capitals, so this waits for the payment itself and not for
    // its row in the list.
    await screen.findByText(status)
    const isTold = screen.queryByText(advice) !== null
    cleanup()
    return isTold
  }
  expect(await seen('ON HOLD')).toBe(true)
  giveBackHeld(shop, deposit, { reason: 'Goods are back' })
  expect(await seen('REFUNDED')).toBe(false)
})

it('opens the payment of the route once, not again over what is open when the connection returns', async () => {
  const { id, make, goOffline, goOnline } = await shopWithMoney()
  await make('/payments', { source: 'CASH', amountPaise: 70_00, payerName: 'Bharat' })
  const user = showScreen(<PaymentInboxScreen paymentId={id} onBack={() => {}} />)
  await screen.findByText('₹500.00 not applied to any bill yet')
  // The list and the payment can both have a way back. The payment is drawn after the list, so the
  // last one closes it.
  await user.click(screen.getAllByLabelText('Back').at(-1)!)
  await user.click(await screen.findByText('Bharat'))
  await screen.findByText('₹70.00 not applied to any bill yet')
  await goOffline()
  await goOnline()
  // Nothing visible marks the end of this wait, since the test is about something that must not
  // happen. The pause gives a late answer time to replace the open payment.
  await act(async () => new Promise((done) => setTimeout(done, 200)))
  screen.getByText('₹70.00 not applied to any bill yet')
})
