/*
 * Renders the bill screen over the phone's store and a stubbed fetch, then reads the buttons, sums
 * and notes a person would see. Before each test the store is reset and given one unpaid bill of
 * ₹1,652.00 with an old item worth ₹500.00, so most expected sums start from those two figures. A
 * test changes stored records, the server's reply or the person's permissions, and waits for the
 * screen to follow. Dialogs are not drawn: the alert mock records them and presses the button that
 * the test has named.
 */
import { act, render, screen, waitFor } from '@testing-library/react'
import { until } from '#test/until'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { holdTrade } from '#/trade/currentTrade'
import { setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { eq } from '#/store/clauses'
import { customers, database, invoiceLines, invoices, payments } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import type { BillCart } from '#/sell/bill/rules/handOver'
import { keepShift } from '#/sell/till/shift/keptShift'
import { goUnasked, setAtTheTill } from '#/sell/till/staff/atTheTill'
import { InvoiceDetailScreen } from './InvoiceDetailScreen'

/**
 * Vitest lifts mock factories above the imports, so the state that the alert mock shares with the
 * tests has to be hoisted with them.
 */
const phone = vi.hoisted(() => ({
  alerts: [] as string[],
  /** What the last dialog said. */
  said: '',
  /** The button that the person presses in each dialog. */
  press: '',
}))
vi.mock('#/platform/alert', () => ({
  // A press that matches no button only records the dialog. That lets a test read a question
  // without agreeing to what it asks.
  alert: (title: string, text: string, buttons: { text: string; onPress?: () => void }[] = []) => {
    phone.alerts.push(title)
    phone.said = text
    buttons.find(({ text }) => text === phone.press)?.onPress?.()
  },
}))
// No real sync runs behind a test, so a payment stays pending or refused until the test or the
// screen changes it.
vi.mock('#/store/sync/syncNow', () => ({ syncNow: async () => {} }))

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}
/**
 * A fixed moment for the records, so that dates and their order do not depend on when the tests
 * run.
 */
const NOW = Date.parse('2026-12-22T06:00:00Z')
const made = { created_at: NOW, updated_at: NOW }
const LIMIT = 'एक बिल पर ₹2,00,000 या उससे ज़्यादा नकद लेने की अनुमति नहीं है (Income-tax section 269ST)।'

const sent: unknown[] = []
/**
 * By default an unsent cash payment that names the bill by its phone id. The extra fields are
 * spread last and win, so a test can move the money to the customer's account by clearing
 * invoice_id, or set it against the bill with allocations.
 */
const payment = (id: string, amount_paise: number, more: object) => ({
  ...made,
  id,
  server_id: '',
  invoice_id: 'b1',
  source: 'CASH',
  status: 'UNMATCHED',
  amount_paise,
  received_at: NOW,
  sync_status: 'pending',
  ...more,
})

beforeEach(async () => {
  // The last dialog's text is not cleared here, so a test that expects silence has to clear it
  // itself.
  Object.assign(phone, { alerts: [], press: '' })
  sent.length = 0
  // Any path but a cancellation answers as an issued bill with no lock and no sums. A cancellation
  // is recorded, then refused with a 409 until its body carries a second reason, which is how the
  // two-step cancellation can be followed from the start.
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit = {}) => {
    if (!new URL(url).pathname.endsWith('/cancel')) return Response.json({ status: 'ISSUED' })
    const reasons = JSON.parse(typeof body === 'string' ? body : '{}') as {
      sentOverrideReason?: string
    }
    sent.push(reasons)
    if (reasons.sentOverrideReason) return Response.json({})
    const error = { message: 'Sent.', details: { code: 'CANCEL_AFTER_SENT', canOverride: true } }
    return Response.json({ ...error, success: false, error }, { status: 409 })
  })
  await database.reset()
  // Only the middle part of the token holds data, the user and the business in base64; the outer
  // parts are fillers.
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  setNetworkState({ connected: true, reachable: true })
  await database.write(() => {
    const synced = { ...made, sync_status: 'synced' }
    // Customer and bill each have a phone id and a server id. Money can therefore point at the
    // same bill as b1 through invoice_id or as s1 through allocations, and both ways have to
    // count.
    customers.create({ ...synced, id: 'c1', server_id: 'sc1', name: 'Meena', type: 'CUSTOMER' })
    // The total is 140,000 + 25,200 = 165,200 paise. With the old item's 50,000 kept apart,
    // 115,200 is left to ask for in cash.
    invoices.create({
      ...synced,
      id: 'b1',
      server_id: 's1',
      customer_id: 'c1',
      invoice_number: 'INV/7',
      invoice_date: NOW,
      subtotal_paise: 140_000,
      tax_paise: 25_200,
      total_paise: 165_200,
      bill_options: JSON.stringify({ tradeFields: { oldWt: 5, oldValuePaise: 50_000 } }),
    })
    const line = { created_at: NOW, invoice_id: 'b1', unit: 'PCS', qty: '1', gst_rate_bps: 1800 }
    // The liquor line is stored first, so a list in stored order would fail the check that it
    // stands last.
    invoiceLines.create({ ...line, id: 'l1', name: 'Rum', is_liquor: true, line_total_paise: 1 })
    invoiceLines.create({ ...line, id: 'l2', name: 'Rice', hsn_code: '1006', line_total_paise: 2 })
  })
})

/**
 * Shared by all tests and spread into the screen by open. Whoever adds a callback has to take it
 * away again, or later tests would see one more action.
 */
const ways = { onReceivePayment: vi.fn<(prefill: object) => void>() }
const open = async () => {
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <InvoiceDetailScreen invoiceId="b1" onBack={() => {}} {...ways} />
    </SafeAreaProvider>,
  )
  // The lines come from the store after the first render, so nothing is pressed before one of them
  // is on screen.
  await screen.findByText('Rice')
  return userEvent.setup()
}

it('takes what the bill owes, and an old item once', async () => {
  const user = await open()
  // Liquor stands last, under its own heading.
  const order = screen.getAllByText(/^(Rice|Rum|Liquor - No GST.*)$/).map((row) => row.textContent)
  // Only the first word is compared, which keeps the rest of the liquor heading out of the check.
  expect(order.map((text) => text.split(' ')[0])).toEqual(['Rice', 'Liquor', 'Rum'])

  // Whoever is in a hurry must not book as cash what lies on the scale.
  await screen.findByRole('button', { name: '₹1,152.00 paid in cash' })
  await user.click(screen.getByRole('button', { name: 'Take old gold as payment' }))
  expect(ways.onReceivePayment).toHaveBeenCalledWith({
    party: 'Meena',
    invoiceId: 'b1',
    amountPaise: 50_000,
    mode: 'OTHER',
    reference: 'Exchange',
  })
  // The screen's callback is a mock and stores nothing, so the exchange payment is written by
  // hand. It covers the old item: 165,200 - 50,000 leaves the same 115,200 as before, but now as
  // the real balance.
  await database.write(() =>
    payments.create(payment('p1', 50_000, { source: 'OTHER', reference: 'Exchange' })),
  )
  expect(await screen.findByText('Part paid ₹500.00 of ₹1,652.00')).toBeDefined()
  // With the old item settled its action is gone, and with money taken on the bill so is the
  // cancellation.
  await user.click(screen.getByRole('button', { name: 'More actions' }))
  expect(screen.queryByText('Take old gold as payment')).toBeNull()
  expect(screen.queryByText('Cancel bill')).toBeNull()
  await user.click(screen.getByText('Payment history'))

  // The shift has to be kept before the cash is taken, because the payment is looked up by it at
  // the end.
  keepShift('b1', 'morning')
  phone.press = 'Yes, paid in cash'
  await user.click(await screen.findByRole('button', { name: '₹1,152.00 paid in cash' }))
  expect(await screen.findByText('Paid')).toBeDefined()
  // The cash is in this till's drawer, which is counted against it.
  expect(await payments.query(eq('counter_session_id', 'morning')).count()).toBe(1)
})

it('asks for no money in place of the old gold that nobody has taken as payment yet', async () => {
  // Of 165,200 paise 115,200 is paid, so the 50,000 left is just what the old item is worth and no
  // cash is asked for.
  const allocations = JSON.stringify([{ invoiceId: 's1', amountPaise: 115_200 }])
  const paid = payment('p1', 115_200, { sync_status: 'synced', allocations })
  await database.write(() => payments.create(paid))
  await open()
  await screen.findByRole('button', { name: 'Take old gold as payment' })
  expect(screen.queryByRole('button', { name: /paid in cash|Receive payment/ })).toBeNull()
})

// In the first case line l2 gets no product and stays behind, and a harvest day still to come is
// kept. In the second no line is skipped, nothing is said, and a harvest day long past is dropped.
it.each([
  ['l2', 'Some lines were not copied. Add them here.', '2099-03-31', '2099-03-31'],
  ['', '', '2020-03-31', undefined],
])('copies goods, and says what it left out: %s', async (work, words, harvestOn, still) => {
  const bill = await invoices.find('b1')
  const tradeFields = { harvestOn, vehicleRegNo: 'GJ01AB1234' }
  await database.write(() => bill.update({ bill_options: JSON.stringify({ tradeFields }) }))
  const rice = await addProduct({
    name: 'Rice',
    hsnCode: '1006',
    unit: 'KGS',
    sellingPricePaise: 100,
  })
  const lines = await invoiceLines.query().fetch()
  await database.write(() => {
    // Being tied to a product is what lets a line be copied. Both lines get the same product, and
    // still count as two in the new cart.
    for (const line of lines) if (line.id !== work) line.update({ product_id: rice.id })
  })
  const onDuplicate = vi.fn<(cart: BillCart) => void>()
  // Registered before the callback is added, so the shared object is restored even when an
  // expectation fails.
  onTestFinished(() => void Object.assign(ways, { onDuplicate: undefined }))
  Object.assign(ways, { onDuplicate })
  const user = await open()
  // Cleared because the second case expects no dialog, and text left by an earlier test would be
  // mistaken for one.
  phone.said = ''
  await user.click(screen.getByRole('button', { name: 'More actions' }))
  await user.click(await screen.findByText('Duplicate'))
  // The cart is handed over only after products are looked up, hence the wait for the call.
  await waitFor(() => expect(onDuplicate.mock.lastCall?.[0].lines).toHaveLength(work ? 1 : 2))
  expect(phone.said).toBe(words)
  // Billed anew for the right customer, a debt until the harvest is not due at once.
  expect(onDuplicate.mock.lastCall?.[0].harvestOn).toBe(still)
})

it('says of goods on a lorry that they need an e-way bill, until they have one', async () => {
  let hasEwayBill = false
  // The reply is built on each request, so changing the flag later changes what the next load is
  // told.
  vi.stubGlobal('fetch', async () => Response.json({ status: 'ISSUED', hasEwayBill }))
  const bill = await invoices.find('b1')
  const line = await invoiceLines.find('l2')
  await database.write(() => {
    bill.update({ invoice_date: Date.now(), bill_options: '{"vehicleNumber":"GJ01AB1234"}' })
    // The line comes to ₹61,360.00 with 18% tax in it, or ₹52,000.00 without, so it is over
    // ₹50,000 either way.
    line.update({ line_total_paise: 61_360_00 })
  })
  await open()
  const words = 'Goods worth more than ₹50,000 need an e-way bill to move.'
  await screen.findByText(words)
  // Changing the flag alone shows nothing. The bill's total is one of the values the server load
  // depends on, so the new total written next brings a second request.
  hasEwayBill = true
  // The server is asked again for what it knows.
  await database.write(() => bill.update({ total_paise: 61_360_00, updated_at: Date.now() }))
  await until(() => expect(screen.queryByText(words)).toBeNull())
})

it('tells who sold it where a till’s people share an account', async () => {
  const bill = await invoices.find('b1')
  await database.write(() => bill.update({ bill_options: '{"counterStaffId":"s2"}' }))
  // Every request gets the staff list, the one for the bill as well. The name appears once s2 from
  // the bill's options is matched with an entry.
  vi.stubGlobal('fetch', async () => Response.json([{ id: 's2', name: 'Priya' }]))
  await open()
  await screen.findByText('Priya')
})

it('asks for no money that was paid on account, without a connection either', async () => {
  // With every request failing, the screen has to reckon from the phone's own records alone.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no route')))
  const ahead = { invoice_id: null, contact_id: 'sc1', sync_status: 'synced' }
  await database.write(() => {
    // Unapplied money on the account, tied to the customer by the server's id while the bill uses
    // the phone's id.
    payments.create(payment('p1', 60_000, { ...ahead, unapplied_paise: 60_000 }))
    // These goods were paid, too, and came back.
    invoices.create({
      ...made,
      id: 'b2',
      server_id: 's2',
      sync_status: 'synced',
      customer_id: 'c1',
      invoice_date: NOW,
      total_paise: 30_000,
      credited_paise: 20_000,
    })
    const allocations = JSON.stringify([{ invoiceId: 's2', amountPaise: 30_000 }])
    // The other bill of 30,000 paise was paid in full and 20,000 of it credited, so 20,000 is
    // ahead. With the 60,000 on account that makes 80,000.
    payments.create(payment('p2', 30_000, { ...ahead, allocations }))
  })
  await open()
  // 165,200 - 80,000 = 85,200. The old item's 50,000 is not added for a bill that the server has;
  // once the server id is removed it is, and 35,200 remains.
  await screen.findByRole('button', { name: '₹852.00 paid in cash' })
  // Of a bill that is not sent yet this phone alone knows the old item.
  await database.write(async () =>
    (await invoices.find('b1')).update({ server_id: null, sync_status: 'pending' }),
  )
  await screen.findByRole('button', { name: '₹352.00 paid in cash' })
})

it('adds up to what is left to pay while an advance is not set against the bill', async () => {
  // The server tells account money and advance apart, ₹25.00 and ₹500.00. The screen shows them as
  // one row, so that the three rows add up: 1,652 - 525 = 1,127.
  const told = { onAccountPaise: 25_00, advancePaise: 500_00, notAskedPaise: 525_00 }
  vi.stubGlobal('fetch', async () => Response.json({ status: 'ISSUED', ...told }))
  await open()
  await screen.findByText('-₹525.00')
  // Reads the figure drawn right after its label, so label and amount have to stay neighbours in
  // the row.
  const beside = (label: string) => screen.getByText(label).nextSibling?.textContent
  expect(['Balance due', 'Paid on account', 'Customer pays now'].map(beside)).toEqual([
    '₹1,652.00',
    '-₹525.00',
    '₹1,127.00',
  ])
})

it('offers to take nothing where an advance pays all that is left', async () => {
  const told = { advancePaise: 1_652_00, notAskedPaise: 1_652_00 }
  vi.stubGlobal('fetch', async () => Response.json({ status: 'ISSUED', ...told }))
  await open()
  await screen.findByText('-₹1,652.00')
  // Both names are searched for, since money can be taken as cash in one press or through the
  // payment form.
  expect(screen.queryByRole('button', { name: /paid in cash|Receive payment/ })).toBeNull()
})

it('asks for what is due after each change of the customer’s money, here and elsewhere', async () => {
  // These two stand for the server's knowledge. Each request adds them up afresh, but the screen
  // learns of a change only when a stored record makes it load again.
  let onAccountPaise = 0
  let oldGoldPaise = 50_000
  vi.stubGlobal('fetch', async () => {
    const notAskedPaise = onAccountPaise + oldGoldPaise
    return Response.json({ status: 'ISSUED', onAccountPaise, notAskedPaise })
  })
  await open()
  // 165,200 - 50,000 = 115,200 paise, with nothing on account yet.
  await screen.findByRole('button', { name: '₹1,152.00 paid in cash' })
  expect(screen.getByText('₹500.00 was handed in against this bill.')).toBeDefined()
  // Another phone takes money on account: it is on no bill.
  onAccountPaise = 60_000
  const ahead = { invoice_id: null, contact_id: 'sc1', sync_status: 'synced' }
  // The stored payment changes what is ahead on this phone, and that starts the new load. Not
  // asked is now 60,000 + 50,000, which leaves 55,200 of 165,200.
  await database.write(() =>
    payments.create(payment('p1', 60_000, { ...ahead, unapplied_paise: 60_000 })),
  )
  await screen.findByRole('button', { name: '₹552.00 paid in cash' })
  // The larger figure is the 55,200 with the old item's 50,000 put back, as it would be if the
  // item were not counted.
  expect(screen.getByText(/₹552.00 is still due, not ₹1,052.00/)).toBeDefined()
  // Money for the bill counts here at once; until it is sent, the server says what was before.
  const own = payment('p2', 165_200, { contact_id: 'sc1', unapplied_paise: 165_200 })
  // Pending and tied to b1, this payment covers the whole bill on the phone before the server has
  // heard of it, so nothing may be asked for.
  await database.write(() => payments.create(own))
  await until(() =>
    expect(screen.queryByRole('button', { name: /paid in cash|Receive payment/ })).toBeNull(),
  )
  onAccountPaise = 0
  // Plays the server's answer to the sent payment: synced, nothing unapplied, and the given part
  // set against the bill.
  const putOn = (amountPaise: number) =>
    database.write(async () =>
      (await payments.find('p2')).update({
        sync_status: 'synced',
        unapplied_paise: 0,
        allocations: JSON.stringify([{ invoiceId: 's1', amountPaise }]),
      }),
    )
  await putOn(165_200)
  await until(() => expect(screen.queryByText('Paid on account')).toBeNull())
  // The old gold went home with the customer again.
  oldGoldPaise = 0
  // Only 100,000 is on the bill now and the server holds nothing back, so 65,200 is asked for. The
  // note about the old item goes, because its 50,000 is more than the zero not asked for.
  await putOn(100_000)
  await screen.findByRole('button', { name: '₹652.00 paid in cash' })
  expect(screen.queryByText('₹500.00 was handed in against this bill.')).toBeNull()
})

it('leaves a finished bill to the manager where a cashier stands at the till', async () => {
  // The till's state lives outside the component, so the change is wrapped in act to let the
  // screen render before it is read.
  const at = (posRole: 'cashier' | 'manager') =>
    act(() => setAtTheTill({ id: posRole, name: 'Ravi', posRole, pin: null, isActive: true }))
  onTestFinished(() => setAtTheTill(null))
  await open()
  // A function and not a stored element, because the button has to be looked up again after each
  // change at the till.
  const cancel = () => screen.queryByRole('button', { name: 'Cancel bill' })
  at('cashier')
  // The action is missing and the note says why; either one alone would leave the cashier without
  // an explanation.
  expect([cancel(), screen.queryByText(/let a manager unlock it/)]).toEqual([
    null,
    expect.anything(),
  ])
  // In a shop whose rules ask for no manager.
  act(() => goUnasked(() => true))
  expect(cancel()).not.toBeNull()
  at('manager')
  expect(cancel()).not.toBeNull()
})

it('gives each refused payment its own way on', async () => {
  await database.write(() => {
    const refused = { sync_status: 'error' }
    // Cash of ₹2,00,000 refused for the legal limit can only be acknowledged, and that marks the
    // payment as deleted. The ₹50.00 refused for another reason can be sent again and goes back to
    // pending.
    payments.create(payment('p1', 20_000_000, { ...refused, sync_error: LIMIT }))
    payments.create(payment('p2', 5000, { ...refused, sync_error: 'The year is closed.' }))
  })
  const user = await open()
  expect(await screen.findByText('₹50.00 cash not applied')).toBeDefined()
  await user.click(screen.getByRole('button', { name: 'OK' }))
  await until(async () => expect((await payments.find('p1')).deletedAt).not.toBeNull())
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await until(async () => expect((await payments.find('p2')).syncState).toBe('pending'))
})

it('gives an advance back with its bill, and cancels none that money was taken for', async () => {
  // With no invoice_id the money counts for the bill only through its allocation, and only up to
  // the amount named there.
  const paid = (amountPaise: number) => ({
    sync_status: 'synced',
    invoice_id: null,
    allocations: JSON.stringify([{ invoiceId: 's1', amountPaise }]),
  })
  await database.write(() => {
    // An advance of 80,000 paise has 60,000 on this bill. With the other payment's 500 that would
    // read 605.00 only if both are counted by allocation: 60,000 + 500 = 60,500.
    payments.create(payment('p1', 80_000, { ...paid(60_000), is_advance: true }))
    payments.create(payment('p2', 500, paid(500)))
  })
  const user = await open()
  expect(await screen.findByText('Part paid ₹605.00 of ₹1,652.00')).toBeDefined()
  const cancel = () => screen.queryByRole('button', { name: 'Cancel bill' })
  expect(cancel()).toBeNull()
  // Once the ordinary payment is cancelled only the advance is left, and an advance alone does not
  // stand in the way of a cancellation.
  await database.write(async () => (await payments.find('p2')).update({ status: 'CANCELLED' }))
  await user.click(await screen.findByText('Wrong price'))
  await user.click(screen.getByRole('button', { name: 'Cancel bill' }))
  // The dialog names the ₹600.00 that was set against the bill, not the whole ₹800.00 of the
  // advance.
  expect(phone.said).toMatch(/The advance of ₹600.00 goes back to the customer’s account\.$/)
})

it.each([
  [null, /^The goods go back into stock and the bill stops/],
  ['DC/7', /^The bill stops[^]+The goods are still out on challan DC\/7\./],
])('says where the goods are after a cancellation (challan %s)', async (onChallan, words) => {
  vi.stubGlobal('fetch', async () => Response.json({ status: 'ISSUED', onChallan }))
  const user = await open()
  await user.click(await screen.findByText('Wrong price'))
  // Pressed again until the words fit, because a dialog opened before the server's reply cannot
  // know of the challan yet. No button in it is pressed, so repeating it cancels nothing.
  await until(async () => {
    await user.click(screen.getByRole('button', { name: 'Cancel bill' }))
    expect(phone.said).toMatch(words)
  })
})

it('cancels for a reason, and a bill that the customer has for a second one', async () => {
  const user = await open()
  phone.press = 'Yes, cancel it'
  await user.click(await screen.findByRole('button', { name: 'Cancel bill' }))
  // Without a reason the press ends at the first alert and no request goes out, although the
  // confirming button is already named.
  expect([phone.alerts, sent]).toEqual([['Say why it is being cancelled'], []])

  await user.click(screen.getByText('Wrong price'))
  await user.click(screen.getByRole('button', { name: 'Cancel bill' }))
  const box = await screen.findByRole('textbox', { name: /at least 10/ })
  // One alert for the missing reason and one to confirm. The server's refusal opens the text box
  // instead of a third.
  expect(phone.alerts).toHaveLength(2)
  const anyway = () => screen.getByRole('button', { name: 'Cancel it anyway' })
  // Ten characters with the space at the end, but only nine once trimmed, so the button stays
  // disabled until the x is typed.
  await user.type(box, '123456789 ')
  expect(anyway().getAttribute('aria-disabled')).toBe('true')
  await user.type(box, 'x')
  await user.click(anyway())
  expect(await screen.findByText('Cancelled')).toBeDefined()
  // The second request repeats the first reason beside the new one; the refused request before it
  // is still in the list.
  expect(sent.at(-1)).toEqual({ reason: 'Wrong price', sentOverrideReason: '123456789 x' })
  expect(screen.queryByRole('button', { name: /paid in cash/ })).toBeNull()
})

/** What the server asks of whoever presses them. */
const BOXES = {
  Edit: 'billing.write',
  Duplicate: 'billing.write',
  'Receive payment': 'payments.write',
  'Return (credit note)': 'billing.adjust',
  'Cancel bill': 'billing.cancel',
}

// Presets that cannot read bills are left out, as they have no business on this screen.
it.each(ACCESS_PRESETS.filter(({ boxes }) => boxes.includes('billing.read')))(
  'offers on a bill what the server takes from them: $label',
  async ({ boxes }) => {
    holdTrade({ industryType: 'retail', myBoxes: boxes })
    // The trade is held outside the component and would carry its permissions into the next test.
    onTestFinished(() => holdTrade({}))
    const nothing = () => undefined
    render(
      <SafeAreaProvider initialMetrics={METRICS}>
        <InvoiceDetailScreen
          invoiceId="b1"
          onBack={nothing}
          onDuplicate={nothing}
          onReceivePayment={nothing}
          onReturn={nothing}
        />
      </SafeAreaProvider>,
    )
    const user = userEvent.setup()
    // Some of the actions are only in the menu, so it has to be open before the labels are
    // counted.
    await user.click(await screen.findByRole('button', { name: 'More actions' }))
    await screen.findByText('Payment history')
    // Both lists are drawn from the same table in the same order, so they can be compared as they
    // are. A label may stand on the screen and in the menu at once, hence a count above zero.
    const offered = Object.keys(BOXES).filter((label) => screen.queryAllByText(label).length > 0)
    const allowed = Object.entries(BOXES).flatMap(([label, box]) =>
      boxes.some((one) => one === box) ? label : [],
    )
    expect(offered).toEqual(allowed)
    expect(screen.queryAllByText('COLLECT ONLINE').length > 0).toBe(
      boxes.includes('payments.write'),
    )
  },
)

it.each([
  [
    'Refund',
    'accountant',
    /^Open this bill in Orvanta and press "Refund" there: the goods and the/,
  ],
  ['Refund', 'manager', /press "Refund" there: the goods go back with it. Only the owner, or/],
  ['Cancel bill', 'manager', /press "Refund" there: the goods go back with it. Only the owner, or/],
] as const)('says at a till where a paid dish is given back: %s, %s', async (press, id, words) => {
  const myBoxes = ACCESS_PRESETS.find((preset) => preset.id === id)!.boxes
  holdTrade({ industryType: 'restaurant', myBoxes })
  onTestFinished(() => holdTrade({}))
  // The bill is paid in full, which is why cancelling it also leads to the words about a refund.
  await database.write(() => payments.create(payment('p1', 165_200, {})))
  const onReturn = vi.fn<() => void>()
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <InvoiceDetailScreen invoiceId="b1" onBack={() => {}} onReturn={onReturn} isReturnElsewhere />
    </SafeAreaProvider>,
  )
  const user = userEvent.setup()
  await screen.findByText('Paid')
  await user.click(await screen.findByRole('button', { name: 'More actions' }))
  await user.click(await screen.findByText(press))
  expect(phone.said).toMatch(words)
  // The callback is passed in and must stay unused: with returns made elsewhere the press only
  // explains where to go.
  expect(onReturn).not.toHaveBeenCalled()
})

it('prints a bill that the server cannot be asked for from the page that draws it here', async () => {
  const onPreview = vi.fn<() => void>()
  onTestFinished(() => setNetworkState({ connected: true, reachable: true }))
  // Offline there is no server document to print, so Print has to lead to the preview callback,
  // and without any alert.
  setNetworkState({ connected: false, reachable: false })
  Object.assign(ways, { onPreview })
  onTestFinished(() => void Object.assign(ways, { onPreview: undefined }))
  const user = await open()
  await user.click(screen.getByRole('button', { name: 'Print' }))
  expect(onPreview).toHaveBeenCalledOnce()
  expect(phone.alerts).toEqual([])
})
