/*
 * Drives the draft bill, charge-more and store credit screens as a user would, then checks the
 * outcome in the server's own books through `bills(shop)` and `salesDebitNotes(shop)`. Each screen
 * test starts from `shopWithDraft`, which sets up one customer and one product and hands back
 * `sell` and `issue` for making and numbering bills. Questions the screens ask go to a mocked
 * `alert`, and `agree` answers them by pressing the last button. One further test calls
 * `hsnShortItems` directly, with no shop or screen.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import { salesDebitNotes } from '#server/core/notes/debitNotes'
import { StoreCreditOnBill } from '#/masters/parties/credit/parts/StoreCreditOnBill'
import { ApiError } from '#/net/errors'
import type { AlertButton } from '#/platform/alert'
import { database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { hsnShortItems } from '../parts/hsnShortItems'
import { ChargeMoreScreen } from './ChargeMoreScreen'
import { DraftInvoiceScreen } from './DraftInvoiceScreen'

/**
 * Vitest moves `vi.mock` above the imports, so the mock its factory returns has to be hoisted as
 * well; an ordinary const would not be set yet when the factory runs.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

// The push is awaited while the database still holds the test's rows; the query cache and the
// database are emptied only after it, so the next test starts from nothing.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

/**
 * Waits until the newest alert has this title, then presses its last button, which is the one that
 * goes ahead. The press runs inside `act` so that the state changes it starts are applied before
 * the test goes on. An alert without buttons is simply left alone.
 */
async function agree(title: string): Promise<void> {
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe(title))
  await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.())
}

/**
 * The figures in the tests follow from this item: 100_00 paise is ₹100.00 and 1800 basis points is
 * 18%, so one piece comes to ₹118.00 with GST.
 */
async function shopWithDraft() {
  const shop = await openShop('retail')
  const { make, send } = shop
  const contactId = (await make('/contacts', { displayName: 'Asha Patel', stateCode: '24' })).id
  const item = { name: 'Tape', hsnCode: '3919', sellingPricePaise: 100_00, defaultGstRateBps: 1800 }
  const productId = (await make('/products', item)).id
  // Makes a draft only; the bill has no number and is not owed until `issue` is called with the id
  // returned here.
  const sell = async (quantity: string) => {
    const lines = [{ productId, quantity }]
    return (await make('/invoices', { contactId, invoiceDate: '2026-12-20T06:00:00Z', lines })).id
  }
  const issue = (id: string) => send(`POST /invoices/${id}/issue`, {})
  return { ...shop, contactId, sell, issue }
}

it('reviews a changed draft, issues it once and opens it on the phone', async () => {
  const { sell, send, make, shop, contactId } = await shopWithDraft()
  // Two pieces come to ₹236.00. The ₹100.00 paid next, not set against any bill, is why the
  // question below speaks of ₹136.00.
  const id = await sell('2')
  await make('/payments', { source: 'UPI', amountPaise: 100_00, contactId })
  await send(`PATCH /invoices/${id}`, { notes: 'Ring twice' })
  // Sends the same notes again on purpose: a change that changes nothing must not count, so the
  // screen still has to say "Revision 1".
  await send(`PATCH /invoices/${id}`, { notes: 'Ring twice' })
  const onIssued = vi.fn<(local: string) => void>()
  const user = showScreen(
    <DraftInvoiceScreen serverInvoiceId={id} onBack={() => {}} onIssued={onIssued} />,
  )
  await screen.findByText('Revision 1')
  // Kept before the stub is put in place, because the stub calls it; looking up `globalThis.fetch`
  // inside the stub would make it call itself.
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await reach(url, init)
    // Thrown after the real request has been answered, so the server has issued the bill while the
    // phone sees a failed network call. Throwing before the request would test a bill that was
    // never issued.
    if (url.endsWith('/issue')) throw new TypeError('Network request failed')
    return answer
  })
  await user.click(screen.getByText('Issue bill'))
  await agree('Issue this bill?')
  // Reads the first call the mock ever had, and nothing in this file clears it, so this test has
  // to come before others that raise an alert.
  expect(alert.mock.calls[0]?.[1]).toContain('Asha Patel will owe ₹136.00.')
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch(/not confirmed yet/))
  vi.stubGlobal('fetch', reach)
  // The phone was told of a failure, yet the server holds an issued bill. The screen must
  // therefore offer to open it instead of issuing it again.
  expect(bills(shop).get(id).status).toBe('ISSUED')
  await user.click(await screen.findByText('Open in Invoices'))
  await waitFor(() => expect(onIssued).toHaveBeenCalledOnce())
})

it('names each item with a short code once', () => {
  const line = (productId: unknown, sourceName: unknown) => ({ productId, sourceName })
  // Covers a repeated product, an empty id, a name that is not text and a line that is null. The
  // repeat collapses into one entry, the empty id and the null are dropped, and the name 7 becomes
  // an empty string.
  const lines = [line('a', 'Tape'), line('a', 'Tape'), line('', 'x'), line('b', 7), null]
  const refusal = (code: string) => new ApiError(422, 'Short', { code, lines })
  expect(hsnShortItems(refusal('GST_HSN_DIGITS_SHORT'))).toEqual([
    { id: 'a', name: 'Tape' },
    { id: 'b', name: '' },
  ])
  expect(hsnShortItems(refusal('OTHER'))).toEqual([])
})

it('charges more on an issued bill, and changes the note afterwards', async () => {
  const { sell, issue, shop } = await shopWithDraft()
  const id = await sell('4')
  await issue(id)
  const user = showScreen(<ChargeMoreScreen serverInvoiceId={id} onBack={() => {}} />)
  // The quantity is left blank, so the extra applies to all 4 invoiced pieces: 4 × ₹10 = ₹40.00
  // before GST.
  await user.type(await screen.findByPlaceholderText('Extra per unit ₹'), '10')
  screen.getByText(/^₹40.00 extra/)
  await user.click(screen.getByText('Create draft'))
  // Needs no waiting: `save` checks the reason before its first `await`, so the alert is raised
  // within the click.
  expect(alert.mock.lastCall?.[0]).toBe('Add a reason')
  await user.type(screen.getByPlaceholderText('Reason (e.g. price revised)'), 'Price revised')
  await user.click(screen.getByText('Create draft'))
  await user.click(await screen.findByText('Issue debit note'))
  await agree('Issue this debit note?')
  await screen.findByText('Added by debit notes')
  // ₹40.00 plus 18% is ₹47.20, and the bill of 4 × ₹118.00 = ₹472.00 then stands at ₹519.20.
  expect(bills(shop).get(id)).toMatchObject({ debitedPaise: 47_20, balanceDuePaise: 519_20 })

  await user.click(await screen.findByText('Edit'))
  const extra = await screen.findByDisplayValue('10')
  await user.clear(extra)
  await user.type(extra, '5')
  await user.click(screen.getByText('Save changes'))
  // 4 × ₹5 plus 18% is ₹23.60. The count below shows that the issued note itself was changed and
  // no second one was added.
  await waitFor(() => expect(bills(shop).get(id).debitedPaise).toBe(23_60))
  expect(salesDebitNotes(shop).count()).toBe(1)
})

it('spends store credit up to what the bill owes', async () => {
  const { sell, issue, make, send, shop, contactId } = await shopWithDraft()
  // 5 pieces make ₹590.00 and 3 make ₹354.00, so the credit from the first bill is larger than the
  // second bill can take.
  const [returned, next] = [await sell('5'), await sell('3')]
  for (const id of [returned, next]) await issue(id)
  const payment = await make('/payments', { source: 'UPI', amountPaise: 590_00, contactId })
  const allocations = [{ invoiceId: returned, amountPaise: 590_00 }]
  // Pays the first bill in full, so that returning all its goods leaves the whole ₹590.00 owed to
  // the customer.
  await send(`POST /payments/${payment.id}/allocate`, { allocations })
  const [line] = bills(shop).get(returned).lines
  const lines = [{ originalInvoiceLineId: line?.id, quantity: '5' }]
  const note = await make('/credit-notes', {
    originalInvoiceId: returned,
    reason: 'Torn',
    lines,
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})

  const onApplied = vi.fn<() => void>()
  const user = showScreen(<StoreCreditOnBill invoiceId={next} onApplied={onApplied} />)
  // What came back is offered on the next bill, also when nobody thought of keeping it.
  await screen.findByText(/^Credit note .* owes ₹590.00$/)
  expect(screen.queryByText('Use store credit')).toBeNull()
  await user.click(screen.getByText('Keep as store credit'))
  await agree('Keep as store credit')
  await user.click(await screen.findByText('Use store credit'))
  screen.getByText('Use ₹354.00')
  const amount = screen.getByPlaceholderText('354')
  // One rupee over the limit, nothing at all, and more than two decimals: all three get the same
  // message.
  for (const wrong of ['355', '0', '12.345']) {
    await user.clear(amount)
    await user.type(amount, wrong)
    screen.getByText('At most ₹354.00 can be used on this bill.')
  }
  await user.clear(amount)
  await user.type(amount, '100')
  await user.click(screen.getByText('Use ₹100.00'))
  await waitFor(() => expect(onApplied).toHaveBeenCalledOnce())
  // ₹354.00 less the ₹100.00 used leaves ₹254.00 due.
  expect(bills(shop).get(next).balanceDuePaise).toBe(254_00)
  expect(screen.queryByText(/store credit/)).toBeNull()
})
