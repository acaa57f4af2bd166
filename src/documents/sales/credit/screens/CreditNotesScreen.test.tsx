/*
 * Runs the credit note screen against a server inside the test, from a paid bill to the money
 * given back. `paidBill` sets up a shop with one issued and settled bill; `takeBack` and `takeOff`
 * then fill in the form as a user would. What happened is checked in two places: the words on the
 * screen or in the mocked `alert`, and the server's own `creditNotes` and `bills`. The trade held
 * by `holdTrade` and a stubbed `fetch` are shared beyond a single test, so whoever changes them
 * also puts them back.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import { creditNotes } from '#server/core/notes/creditNotes'
import { chooseAccess } from '#server/frame/access'
import { setSession } from '#/net/session'
import type { AlertButton } from '#/platform/alert'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { CreditNotesScreen } from './CreditNotesScreen'

/**
 * `vi.mock` is lifted above the imports, and its factory needs this mock by then, so it has to be
 * hoisted as well.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

// The push is awaited first, so that it is not still at work on a database that is being emptied.
// Clearing the query cache keeps answers of one test's shop out of the next.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

/**
 * Waits for the dialog of that title, then presses its last button, which has to be the one that
 * agrees. Only the latest call counts and nothing here clears older ones, so the click that opens
 * the dialog must come before this.
 */
async function agree(title: string): Promise<void> {
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe(title))
  await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.())
}

/**
 * Two phones with serials A1 and A2 at ₹500.00 and no GST make a bill of ₹1000.00, paid in full.
 * One phone brought back is therefore worth exactly ₹500.00, the sum that the tests below look
 * for. `tradeFields` go onto the bill unchanged.
 */
async function paidBill(displayName = 'Asha Patel', tradeFields?: object) {
  const shop = await openShop('retail')
  const { make, send } = shop
  const contactId = (await make('/contacts', { displayName })).id
  const item = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 500_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', { ...item, tracksSerials: true })).id
  const lines = [{ productId, quantity: '2', serialNumbers: ['A1', 'A2'] }]
  const invoiceDate = '2026-12-20T06:00:00.000Z'
  const { id } = await make('/invoices', { contactId, invoiceDate, tradeFields, lines })
  // The bill is issued before the payment is allocated to it; until then it is a draft.
  await send(`POST /invoices/${id}/issue`, {})
  const payment = await make('/payments', { source: 'UPI', amountPaise: 1000_00, contactId })
  const allocations = [{ invoiceId: id, amountPaise: 1000_00 }]
  await send(`POST /payments/${payment.id}/allocate`, { allocations })
  return { ...shop, fromInvoice: { serverId: id, label: 'INV-1' } }
}

/** The server does what it is asked, and its answer never comes. */
function loseAnswersOf(path: string): () => void {
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The real answer is awaited before the error is thrown, so the write is already done on the
    // server when the screen hears of a failure. Only a POST whose address ends in `path` is lost;
    // everything else passes through.
    const answer = await reach(url, init)
    if (init?.method === 'POST' && url.endsWith(path)) {
      throw new TypeError('Network request failed')
    }
    return answer
  })
  // Gives back the `fetch` that stood when the loss began, which the caller must do before
  // pressing again.
  return () => vi.stubGlobal('fetch', reach)
}

it('takes one phone back and gives its money back once, though two answers get lost', async () => {
  const { shop, fromInvoice, goOffline, goOnline } = await paidBill()
  const user = showScreen(<CreditNotesScreen fromInvoice={fromInvoice} onBack={() => {}} />)
  await user.type(await screen.findByPlaceholderText('Qty returned'), '1')
  await user.click(screen.getByText('Create draft'))
  // One piece is typed and no serial chosen, so no draft is written. The serials are asked for
  // before the reason, which is missing too at this point.
  expect(alert.mock.lastCall?.[1]).toBe(
    'Choose which pieces are coming back — one serial for each.',
  )
  await user.click(screen.getByText('A2'))
  screen.getByText('Which pieces are coming back? 1 of 1')
  await user.click(screen.getByText('Create draft'))
  expect(alert.mock.lastCall?.[0]).toBe('Add a reason')
  await user.click(screen.getByText('Other — type your own'))
  await user.type(screen.getByPlaceholderText('Type the reason'), 'Broken')

  // Going offline must not cost what was typed: the quantity is still there beneath the notice,
  // and the same form goes on once the shop is online.
  await goOffline()
  await screen.findByText(/Reconnect to take a return/)
  expect(screen.getByDisplayValue('1')).toBeTruthy()
  await goOnline()

  // The first press writes the draft and loses the answer; the second sends it again with answers
  // restored. The screen has to end up on the one draft, from which it can be issued.
  const answerAgain = loseAnswersOf('/credit-notes')
  await user.click(screen.getByText('Create draft'))
  await screen.findByText(/not confirmed yet. Press again/)
  answerAgain()
  await user.click(screen.getByText('Create draft'))
  await user.click(await screen.findByText('Issue credit note'))
  await agree('Issue this credit note?')
  // Two requests reached the server and one note stands.
  expect(creditNotes(shop).count()).toBe(1)

  await screen.findByText('Asha Patel had paid this bill, so ₹500.00 is owed back.')
  const payAgain = loseAnswersOf('/pay-back')
  await user.click(screen.getByText('Pay ₹500.00 back…'))
  await agree('Pay it back')
  // The same loss for the money: the refund has been made, and the screen only knows that it is
  // not confirmed.
  await screen.findByText(/not confirmed yet. Press again/)
  payAgain()
  await user.click(screen.getByText('Pay ₹500.00 back…'))
  await agree('Pay it back')
  await screen.findByText('₹500.00 paid back to Asha Patel.')
  // Of ₹1000.00 paid, ₹500.00 went back, which leaves 500_00 as paid. A refund made twice would
  // leave less. With 500_00 credited, 1000 − 500 − 500 leaves nothing due.
  expect(bills(shop).get(fromInvoice.serverId)).toMatchObject({
    creditedPaise: 500_00,
    paidPaise: 500_00,
    balanceDuePaise: 0,
  })
})

/**
 * Returns the phone A2 and issues the note, and also answers the question about issuing. A test
 * that wants the words of that question has to look them up among the earlier calls.
 */
async function takeBack(user: ReturnType<typeof showScreen>) {
  await user.type(await screen.findByPlaceholderText('Qty returned'), '1')
  await user.click(screen.getByText('A2'))
  await user.click(screen.getByText('Other — type your own'))
  await user.type(screen.getByPlaceholderText('Type the reason'), 'Broken')
  await user.click(screen.getByText('Create draft'))
  await user.click(await screen.findByText('Issue credit note'))
  await agree('Issue this credit note?')
}

it('asks how much goes back to whom, where a finance company may have paid some of it', async () => {
  const { shop, fromInvoice } = await paidBill('Asha Patel', { emiFinancer: 'Tapti Finance' })
  const user = showScreen(<CreditNotesScreen fromInvoice={fromInvoice} onBack={() => {}} />)
  await takeBack(user)
  // `takeBack` has already agreed, so the dialog is searched for by its title instead of being
  // taken as the last call.
  const asked = alert.mock.calls.find(([title]) => title === 'Issue this credit note?')
  expect(asked?.[1]).toContain('₹500.00 goes back to Asha Patel or Tapti Finance.')
  await screen.findByText(/^₹500.00 is owed back. What Tapti Finance has paid of it is theirs/)
  // The button repeats the typed amount with `.00` behind it, so `amount` has to be in whole
  // rupees.
  const give = async (amount: string) => {
    await user.type(screen.getByPlaceholderText('Amount'), amount)
    await user.click(screen.getByText(`Pay ₹${amount}.00 back…`))
    // Either of two parties may be owed the money, so the question must not say that it goes to
    // the customer.
    expect(alert.mock.lastCall?.[1]).not.toContain('Asha')
    await agree('Pay it back')
  }
  // With no amount typed there is nothing to pay, and the button stays disabled.
  expect(screen.getByRole('button', { name: 'Pay ₹0.00 back…' })).toHaveProperty('disabled', true)
  // Paid back in two parts: 500 − 120 leaves ₹380.00 owed, and the 380 that follows settles it.
  await give('120')
  await screen.findByText(/^₹380.00 is owed back.*₹120.00 already paid back.$/)
  await give('380')
  await screen.findByText('₹500.00 already paid back.')
  expect(bills(shop).get(fromInvoice.serverId).balanceDuePaise).toBe(0)
})

const MONEY_OFF = /^Or money off, nothing comes back/

/**
 * Money off without goods: no quantity and no serial is entered. It stops at the question about
 * issuing, which the caller reads or agrees to.
 */
async function takeOff(user: ReturnType<typeof showScreen>, rupees: string, why: string) {
  await user.type(await screen.findByPlaceholderText(MONEY_OFF), rupees)
  await user.click(await screen.findByText('Other — type your own'))
  await user.type(screen.getByPlaceholderText('Type the reason'), why)
  await user.click(screen.getByText('Create draft'))
  await user.click(await screen.findByText('Issue credit note'))
}

it('promises no store credit to whoever has no name here', async () => {
  const { fromInvoice } = await paidBill('Walk-in customer')
  await takeBack(showScreen(<CreditNotesScreen fromInvoice={fromInvoice} onBack={() => {}} />))
  // The pay button is waited for first; otherwise store credit could be missing merely because the
  // screen was not drawn yet.
  await screen.findByText('Pay ₹500.00 back…')
  expect(screen.queryByText('Adjust on next bill')).toBeNull()
})

it('gives a cloth trader’s customer something off, of which nothing comes back', async () => {
  const { shop, fromInvoice } = await paidBill()
  // Registered before the trade is changed, so that it is reset even when the test fails halfway.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'garments', sections: ['textile'] })
  const user = showScreen(<CreditNotesScreen fromInvoice={fromInvoice} onBack={() => {}} />)
  await takeOff(user, '20', 'Paid early')
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch(/^₹20.00 goes back to Asha Patel/))
  // Money off is kept as a line of quantity 0 that has an amount of its own: 20 typed in rupees is
  // 20_00 paise.
  expect(creditNotes(shop).list()).toMatchObject([
    { totalPaise: 20_00, lines: [{ quantity: '0', amountPaise: 20_00 }] },
  ])
})

it('lets anybody’s customer off the last rupees of a bill, which can still be put right', async () => {
  const { shop, make, send, fromInvoice } = await paidBill()
  const { contactId } = bills(shop).get(fromInvoice.serverId)
  const chana = { description: 'Chana', hsnCode: '0713', quantity: '7', gstRateBps: 0 }
  // 7 × ₹90.00 is ₹630.00, and ₹600.00 of it gets paid below. The ₹30.00 left over is what the
  // credit note takes off.
  const lines = [{ ...chana, unitPricePaise: 90_00 }]
  const { id: serverId } = await make('/invoices', { contactId, lines })
  await send(`POST /invoices/${serverId}/issue`, {})
  const { id } = await make('/payments', { source: 'CASH', amountPaise: 600_00, contactId })
  await send(`POST /payments/${id}/allocate`, {
    allocations: [{ invoiceId: serverId, amountPaise: 600_00 }],
  })
  const owing = { serverId, label: 'INV-2' }
  const user = showScreen(<CreditNotesScreen fromInvoice={owing} onBack={() => {}} />)
  await takeOff(user, '30', 'Let go')
  await agree('Issue this credit note?')
  await waitFor(() => expect(bills(shop).get(serverId).balanceDuePaise).toBe(0))
  // The note is issued by now and can still be edited; its amount comes back into the field in
  // rupees.
  await user.click(await screen.findByText('Edit'))
  expect(await screen.findByPlaceholderText(MONEY_OFF)).toHaveProperty('value', '30')
})

it('tells a manager before the return who can pay its money back, and keeps it for the next bill', async () => {
  const { shop, make, send, join, fromInvoice } = await paidBill()
  const { boxes, role } = ACCESS_PRESETS.find(({ id }) => id === 'manager')!
  const manager = join(shop, role, 'leela')
  // The server learns the manager's boxes here and the screen learns them from `holdTrade` below.
  // Both have to be given the same ones, or the screen would offer what the server does not
  // expect.
  chooseAccess(shop, manager.id, { boxes })
  // The session changes before the screen is shown, so that the screen works as the manager from
  // its first request.
  await setSession(manager.signIn('phone-1').accessToken, 'for tests')
  holdTrade({ industryType: 'retail', myBoxes: boxes })
  onTestFinished(() => holdTrade({}))
  const user = showScreen(<CreditNotesScreen fromInvoice={fromInvoice} onBack={() => {}} />)
  await screen.findByText(/^Only the owner, or somebody who may give refunds/)
  // The steps of `takeBack` without its last one, so that the question is still open when its full
  // text is compared.
  await user.type(await screen.findByPlaceholderText('Qty returned'), '1')
  await user.click(screen.getByText('A2'))
  await user.click(screen.getByText('Other — type your own'))
  await user.type(screen.getByPlaceholderText('Type the reason'), 'Broken')
  await user.click(screen.getByText('Create draft'))
  await user.click(await screen.findByText('Issue credit note'))
  await waitFor(() =>
    expect(alert.mock.lastCall?.[1]).toBe(
      'The goods go back on your shelf, and ₹500.00 goes back to Asha Patel. It gets its number now and cannot be cancelled after. Only the owner, or somebody who may give refunds, can pay the money back.',
    ),
  )
  await agree('Issue this credit note?')
  await user.click(await screen.findByText('Keep ₹500.00 as store credit…'))
  // Somebody who may not give refunds is offered no way of paying out, only store credit.
  expect(screen.queryByText('Cash')).toBeNull()
  await agree('Keep as store credit')
  await waitFor(() => expect(screen.queryByText('Pay it back')).toBeNull())

  const { contactId } = bills(shop).get(fromInvoice.serverId)
  const lines = [{ description: 'Case', hsnCode: '4202', quantity: '1', unitPricePaise: 700_00 }]
  const next = await make('/invoices', { contactId, lines: [{ ...lines[0], gstRateBps: 0 }] })
  await send(`POST /invoices/${next.id}/issue`, {})
  await send('POST /store-credit/apply', { invoiceId: next.id })
  // The ₹500.00 kept as store credit goes against a new bill of ₹700.00 and leaves ₹200.00 due.
  expect(bills(shop).get(next.id).balanceDuePaise).toBe(200_00)
})

it('begins with the bill on this phone, and shows the draft that was written, while no read is answered', async () => {
  const { shop, fromInvoice } = await paidBill()
  // Whatever is still to be synced is finished while reads are answered; after the stub below it
  // would wait for good.
  await pushNowAndWait()
  const reach = globalThis.fetch
  // A read gets a promise that never settles, which is neither an answer nor an error. A call
  // without a method is a GET and hangs as well, while writes go through.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    (init?.method ?? 'GET') === 'GET' ? new Promise(() => {}) : reach(url, init),
  )
  const user = showScreen(<CreditNotesScreen fromInvoice={fromInvoice} onBack={() => {}} />)
  // Both phones come back, so there is no choice of serials to make, unlike with a quantity of 1.
  await user.type(await screen.findByPlaceholderText('Qty returned'), '2')
  await user.click(screen.getByText('Other — type your own'))
  await user.type(screen.getByPlaceholderText('Type the reason'), 'Broken')
  await user.click(screen.getByText('Create draft'))
  // The draft can only be drawn from what the write returned and what the phone holds, as no read
  // will ever bring it.
  await screen.findByText('Issue credit note')
  screen.getByText(/against /)
  expect(creditNotes(shop).list()).toMatchObject([{ status: 'DRAFT', totalPaise: 1000_00 }])
  // Reads have to work again before `afterEach` pushes.
  vi.stubGlobal('fetch', reach)
})
