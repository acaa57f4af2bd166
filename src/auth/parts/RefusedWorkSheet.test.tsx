/*
 * Drives the sheet of unsettled work from outside, through a test shop that can lose and regain
 * its signal. The first test has a cash advance refused and walks through the three ways of
 * leaving until it is entered again. The others take cash for a bill offline, change that bill on
 * the server meanwhile, and then check what the phone says of the money. In the tests that end in
 * a sign-out, the proof is that the session token is gone. Amounts are in paise throughout, so
 * 590_00 is ₹590.00.
 */
import type { ReactNode } from 'react'
import { act, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { until } from '#test/until'
import { api } from '#/net/client'
import { type Again, enteredAgain, setFindForm } from '#/net/keep/again'
import { keptRefusals } from '#/net/keep/store'
import { newPress } from '#/net/requestHeaders'
import { getToken } from '#/net/session'
import { StrandedPayments } from '#/sell/issued/list/StrandedPayments'
import { useCounterSignOut } from '#/sell/till/seat/useCounterSignOut'
import { eq } from '#/store/clauses'
import { database, invoices, payments } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { recordCashPayment } from '#/store/writes/payments'
import { AuthProvider } from '../AuthProvider'
import { useOtherShop } from '../session/useOtherShop'
import { useSignOut } from '../session/useSignOut'
import { RefusedWorkSheet } from './RefusedWorkSheet'

type Way = 'signOut' | 'tillOut' | 'otherShop'

/** The three ways in which a phone leaves its shop. */
function showWays(beside?: ReactNode) {
  // Empty until Ways has rendered, and filled anew at each render, so a test must call showWays
  // first and read ways[way] at the moment of leaving instead of keeping an old function.
  const ways = {} as Record<Way, () => void>
  function Ways() {
    const signOut = useSignOut()
    const tillOut = useCounterSignOut()
    const { go } = useOtherShop(() => ['', ''])
    Object.assign(ways, {
      signOut: () => void signOut(),
      tillOut,
      // The call rejects, so this way never brings back another shop; the test only needs it to
      // try to leave.
      otherShop: () => void go(() => Promise.reject(new Error('It went.'))),
    })
    return <RefusedWorkSheet />
  }
  const user = showScreen(
    <AuthProvider>
      <Ways />
      {beside}
    </AuthProvider>,
  )
  return { ways, user }
}

it('shows cash that the server refused to whoever leaves, until it is entered again', async () => {
  const { make, shop, goOffline, goOnline } = await openShop('mandi', '2026-12-22T06:00:00Z')
  const farmer = await make('/contacts', { displayName: 'Ramesh Patel', type: 'VENDOR' })
  // The date lies two days after the clock that the shop was opened with. 1_275_00 paise is the
  // ₹1,275.00 that the sheet has to show.
  const advance = { amountPaise: 1_275_00, source: 'CASH', paidOn: '2026-12-24' }
  const give = async (body: object) =>
    api.post(`/mandi/farmers/${farmer.id}/advance`, body, await newPress())
  await api.get(`/mandi/farmers/${farmer.id}`)
  await goOffline()
  await give(advance)
  await goOnline()

  const { ways, user } = showWays()
  // One refusal serves all three rounds: closing the sheet must neither settle it nor let the
  // phone go, or the next way would find nothing to show.
  for (const way of ['signOut', 'tillOut', 'otherShop'] as const) {
    act(() => ways[way]())
    // Leaving the till asks for a confirmation first; the other two ways go straight to the sheet.
    if (way === 'tillOut') await user.click(await screen.findByText('Sign out'))
    await screen.findByText(/Farmer advance · Ramesh Patel · ₹1,275\.00/)
    await user.click(screen.getByText('Close'))
    await waitFor(() => expect(screen.queryByText(/Ramesh Patel/)).toBeNull())
    // Closing only hides the sheet, so the refused advance must still be in the store.
    expect(await keptRefusals(shop.id)).toHaveLength(1)
  }

  let again: Again | undefined
  // Stands in for the screen that would open the entry form: it catches what would be filled in,
  // so that the test can compare it with the body that was refused.
  setFindForm(() => (found) => void (again = found))
  act(() => ways.signOut())
  await user.click(await screen.findByText('Enter it again'))
  await until(() => expect(again?.body).toEqual(advance))
  setFindForm(null)
  // The same advance goes out with the day of the shop's clock, and its answer is handed over
  // together with the caught entry. That settles the refusal, so the next sign-out goes through.
  await enteredAgain(again!, await give({ ...again?.body, paidOn: '2026-12-22' }))
  act(() => ways.signOut())
  // The text of the page goes along as the message, so a failure shows what stood in the way.
  await until(async () => expect(await getToken(), pageText(document.body)).toBeNull())
})

/** A bill of ₹3,186 that this phone has read, and money that it takes for all of it without a signal. */
async function paidOffline(displayName: string) {
  const shop = await openShop('retail')
  onTestFinished(() => database.reset())
  const { make, send, goOffline, goOnline } = shop
  const contactId = (await make('/contacts', { displayName, stateCode: '24' })).id
  // Five fans at ₹540 make ₹2,700; 18% GST adds ₹486, which gives the ₹3,186 that is paid below.
  const item = { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 1800, sellingPricePaise: 540_00 }
  const productId = (await make('/products', item)).id
  const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '5' }] })
  await make(`/invoices/${id}/issue`, {})
  // The bill must be in the phone's own database before the signal goes, because it is looked up
  // there by its server id and taken as found.
  await syncNow()
  await goOffline()
  const bill = (await invoices.query(eq('server_id', id)).fetch())[0]!
  const payment = await recordCashPayment(bill, 3_186_00)
  // It was made out long before.
  await database.write(() => bill.update({ created_at: Date.now() - 86_400_000 }))
  return { ...shop, id, productId, bill, payment, goOnline, send }
}

// The ending depends on the customer: what is left over is kept for a named one, while for a
// walk-in the words ask to give it back or correct the payment.
it.each([
  ['Kiran', /^₹590\.00 more than bill \S+ had to pay\. It is kept for Kiran\.$/],
  ['Walk-in Customer', /had to pay\. Give it back, or correct the payment\.$/],
])(
  'a bill that was lowered meanwhile takes what it can of the money of %s, and says so',
  async (name, words) => {
    const { send, goOnline, id, productId, bill, payment } = await paidOffline(name)
    const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${id}`)
    // At ₹440 the five fans come to ₹2,200 plus ₹396 GST, so ₹2,596. Of the ₹3,186 paid, ₹590
    // finds no use.
    const lines = [{ id: data.lines[0]?.id, productId, quantity: '5', unitPricePaise: 440_00 }]
    const lowered = await send(`PATCH /invoices/${id}`, { lines }, { 'X-Edit-Reason': 'Agreed' })
    expect(lowered.data).toMatchObject({ totalPaise: 2_596_00 })
    await goOnline()
    const onOpen = vi.fn<(id: string) => void>()
    const { ways, user } = showWays(<StrandedPayments onOpen={onOpen} />)
    await syncNow()
    await user.click(await screen.findByText(words))
    // The list opens the bill by its id on the phone, not by the server's id that the requests
    // here use.
    expect(onOpen).toHaveBeenCalledWith(bill.id)
    expect((await send(`GET /invoices/${id}`)).data).toMatchObject({ balanceDuePaise: 0 })
    expect((await payments.find(payment.id)).unappliedPaise).toBe(590_00)
    // Another sync must not wipe the notice: it still has to be there for the press on OK that
    // removes it.
    await syncNow()
    await user.click(screen.getByText('OK'))
    await waitFor(() => expect(screen.queryByText(words)).toBeNull())
    act(() => ways.signOut())
    await until(async () => expect(await getToken(), pageText(document.body)).toBeNull())
  },
)

it('tells whoever signs out at once of money that its bill had no use for, and holds up nobody', async () => {
  const { send, goOnline, id, productId } = await paidOffline('Kiran')
  const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${id}`)
  const lines = [{ id: data.lines[0]?.id, productId, quantity: '5', unitPricePaise: 440_00 }]
  await send(`PATCH /invoices/${id}`, { lines }, { 'X-Edit-Reason': 'Agreed' })
  await goOnline()
  const { ways } = showWays()
  act(() => ways.signOut())
  await screen.findByText(/^₹590\.00 more than bill \S+ had to pay\. It is kept for Kiran\.$/)
  // Nothing is pressed between the notice and the sign-out, so the money is told of without
  // holding anybody up.
  await until(async () => expect(await getToken(), pageText(document.body)).toBeNull())
})

it('shows money that no bill takes to whoever leaves, with its bill', async () => {
  const { send, goOnline, id, bill } = await paidOffline('Kiran')
  // A cancelled bill takes nothing at all, so the whole ₹3,186 stays unapplied, and here the sheet
  // does open.
  await send(`POST /invoices/${id}/cancel`, { reason: 'Not fetched' })
  await goOnline()
  const { ways, user } = showWays()
  act(() => ways.signOut())
  await screen.findByText('₹3,186.00 cash not applied')
  screen.getByText(`${bill.displayNumber} · Kiran`)
  await user.click(screen.getByText('Try again'))
  await screen.findByText('Nothing of it is left on this phone. You can go on now.')
})
