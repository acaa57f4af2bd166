/*
 * Plays the form that records money received, and checks on the server what was booked and which
 * bills it paid. A large part is about lost answers: the fetch from shopWithBill lets the server
 * do its work and then fails, so pressing again must not book the money twice. The rest covers
 * whose bills get the money, tax that the customer keeps back, cash rules, advances, hints for
 * certain trades and finding the right customer. Results arrive through a mocked alert, which
 * dialog waits for and answerDialog answers and clears, so the two have to alternate. Shift, trade
 * and the person at the till live outside the database, and the tests that set them undo it.
 */
import { act, cleanup, renderHook, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { bills } from '#server/core/bills/bills'
import { setRegistered } from '#server/core/business/registrations'
import { gateways } from '#server/core/collect/gateways'
import type { Contact } from '#server/core/parties/parties'
import type { Payment } from '#server/core/payments/payments'
import type { Saved } from '#server/frame/records'
import { chooseAccess } from '#server/frame/access'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { CardMemory, InCard } from '#/assistant/actions/parts/CardMemory'
import { MoneyCard } from '#/assistant/actions/money/MoneyCard'
import { prefilledRoute } from '#/assistant/guide/flow/prefilledRoute'
import type { MoneyAction } from '#/assistant/rules/cardOf'
import { outstandingPaise, paidByInvoice } from '#/billing/paymentState'
import { refreshSeller } from '#/billing/seller'
import { setSession } from '#/net/session'
import type { AlertButton } from '#/platform/alert'
import { CollectOnline } from '#/sell/issued/cards/CollectOnline'
import { keepShift } from '#/sell/till/shift/keptShift'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { database, invoices, payments } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { recordCashPayment } from '#/store/writes/payments'
import { holdTrade } from '#/trade/currentTrade'
import { Ways } from '#/ui/page/ways'
import { RecordPaymentScreen } from './RecordPaymentScreen'

/**
 * Created in vi.hoisted because the vi.mock below is lifted above the imports and needs it there
 * already.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

// dialog counts calls from nought, so a call left over from the test before would break it.
beforeEach(() => alert.mockClear())
// Unsent writes go out first; then the cache and the tables are emptied, so the next test finds
// nothing of this shop on the phone.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

/** A shop with a bill of ₹952 that only this phone knows. */
async function shopWithBill() {
  const shop = await openShop()
  await refreshSeller()
  const buyer = await addCustomer({ name: 'Asha Patel', stateCode: '24' })
  const item = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 952_00,
    gstRateBps: 0,
  })
  // Written on the phone alone, so bill.id is the phone's own id. The server's id is there after a
  // push, and tests that need it push first.
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
  // The server's payments, not the phone's: this is where money booked twice would show up as a
  // second item.
  const booked = async () =>
    (await shop.send<{ items: Saved<Payment>[] }>('GET /payments')).data.items

  /** The server does what such a request asks for, and its answers get lost. */
  const lose = (path: RegExp | null) => void (lost = path)
  // The path whose answers get lost at present, or null for none. lose closes over it, so a test
  // can switch the fault on and off between two presses.
  let lost: RegExp | null = null
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await reach(url, init)
    // Thrown after the request went through, so the server has booked what the phone believes has
    // failed. Reads are spared, which lets the form look up what became of its request.
    if (init?.method === 'POST' && lost?.test(url)) throw new TypeError('Network request failed')
    return answer
  })
  return { ...shop, bill, booked, lose }
}

/**
 * Exactly one call: a second dialog on top of the first fails here too.
 */
const dialog = () => waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
async function answerDialog(text: string): Promise<void> {
  // Read before mockClear, which forgets the call and its buttons. The clearing lets the next
  // dialog() wait for a new alert.
  const buttons = alert.mock.lastCall?.[2]
  alert.mockClear()
  await act(async () => buttons?.find((button) => button.text === text)?.onPress?.())
}

// Loses first the answer to the payment and then the answer to putting it on the bill. Of ₹1,200
// the bill takes its ₹952, and ₹248 stay unapplied.
it('puts money that was taken for a bill on that bill, once, though every answer gets lost', async () => {
  const { bill, booked, lose } = await shopWithBill()
  const onBack = vi.fn<() => void>()
  const prefill = { invoiceId: bill.id, amountPaise: 1200_00 }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={onBack} />)
  // The pattern ends at /payments, so a request to /allocate is not caught by it; that one gets
  // its turn further down.
  lose(/\/payments$/)
  await user.click(screen.getByText('Record ₹1,200.00'))
  await screen.findByText(/not confirmed yet. Press again/)
  // The second press gets past the payment, which is already booked, and now fails one step later.
  lose(/\/allocate$/)
  await user.click(screen.getByText('Record ₹1,200.00'))
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(/is not confirmed yet. Try again/)
  lose(null)
  await answerDialog('Try again')
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(
    /^₹1,200.00 saved, ₹952.00 of it on bill .+\n\n₹248.00 is not yet applied to a bill.$/,
  )
  await answerDialog('Done')
  expect(onBack).toHaveBeenCalledTimes(1)

  // Three attempts were made, so the empty rest is the proof that they ended in a single payment.
  const [payment, ...others] = await booked()
  expect(others).toEqual([])
  expect(payment).toMatchObject({
    amountPaise: 1200_00,
    unappliedAmountPaise: 248_00,
    allocations: [{ amountPaise: 952_00 }],
  })
  // Brings the phone's own books level with the server. There the bill must come to 0 outstanding
  // and not to minus ₹248, as only the applied part counts.
  await pushNowAndWait()
  const paid = paidByInvoice(await payments.query().fetch())
  expect(outstandingPaise(await invoices.find(bill.id), paid)).toBe(0)
})

// The milk bills of ₹620 and ₹640 add up to the ₹1,260 that was paid. Going by age alone, all of
// it would have gone on the older bill of ₹1,350 and left ₹90 there.
it('puts money for two months of milk on both bills, though groceries are owed for longer', async () => {
  const { make, shop } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Patel', stateCode: '24' })
  // Makes a bill on the server and issues it, with the day in December setting its age.
  const owed = async (day: string, unitPricePaise: number) => {
    const goods = { description: 'Goods', hsnCode: '0401', gstRateBps: 0, quantity: '1' }
    const lines = [{ ...goods, unitPricePaise }]
    const invoiceDate = `2026-12-${day}T06:00:00Z`
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const ids = [await owed('01', 1350_00), await owed('02', 620_00), await owed('03', 640_00)]
  // slice(1) leaves out the oldest bill, so the form is told of the two for milk and not of the
  // groceries.
  const prefill = { contactId, invoiceIds: ids.slice(1), amountPaise: 1260_00, mode: 'CASH' }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  await user.click(screen.getByText('Record ₹1,260.00'))
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(/^₹1,260.00 saved and put on bill /)
  expect(ids.map((id) => bills(shop).get(id).balanceDuePaise)).toEqual([1350_00, 0, 0])
})

// The lamp costs ₹1,000 and the old phone counts for ₹300, so ₹700 can be paid in money. When
// ₹1,000 comes in, ₹300 is left over, and the message has to say why.
it('says that an old phone pays the rest of its bill, where all of that came in money', async () => {
  const { make } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Patel', stateCode: '24' })
  const lamp = { description: 'Lamp', hsnCode: '9405', gstRateBps: 0, unitPricePaise: 1000_00 }
  const { id: invoiceId } = await make('/invoices', {
    contactId,
    lines: [{ ...lamp, quantity: '1' }],
    tradeFields: { oldModel: 'Galaxy A14', oldItemRs: '300' },
  })
  await make(`/invoices/${invoiceId}/issue`, {})
  await pushNowAndWait()
  const prefill = { contactId, invoiceIds: [invoiceId], amountPaise: 1000_00, mode: 'CASH' }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  await user.click(screen.getByText('Record ₹1,000.00'))
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(
    /₹700.00 of it on bill .+\n\n₹300.00 is not yet applied to a bill.\n\nOld goods .+ take them off the bill.$/,
  )
})

// After a lost answer the amount goes from ₹500 to ₹400. That is other money, not a retry, so both
// are booked: ₹900 in all, which still fits on the bill of ₹952.
it('books a changed amount as another payment, and both go on the bill and into the drawer', async () => {
  const { bill, booked, lose, shop, make } = await shopWithBill()
  const shift = await make('/pos-counter-sessions', { stationName: 'Counter 1' })
  // The shift is what ties cash to a drawer. It is kept per shop outside the database, so it is
  // taken away again when the test ends.
  keepShift(shop.id, shift.id)
  onTestFinished(() => keepShift(shop.id, null))
  const prefill = { invoiceId: bill.id, amountPaise: 500_00, mode: 'CASH' }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  lose(/\/payments$/)
  await user.click(screen.getByText('Record ₹500.00'))
  await screen.findByText(/not confirmed yet. Press again/)
  lose(null)
  const amount = screen.getByLabelText('Amount')
  await user.clear(amount)
  await user.type(amount, '400')
  // This press does not yet record the ₹400. It first finds out that the ₹500 was booked and says
  // so, and the user presses once more knowing it.
  await user.click(screen.getByText('Record ₹400.00'))
  await screen.findByText(/Your first press was booked: ₹500.00/)
  await user.click(screen.getByText('Record ₹400.00'))
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(/^₹400.00 saved and put on bill/)
  // Both payments must carry the shift, also the one whose answer was lost, or the count of the
  // drawer would be short by it.
  const inDrawer = { status: 'MATCHED', counterSessionId: shift.id }
  expect(await booked()).toMatchObject([
    { amountPaise: 400_00, ...inDrawer },
    { amountPaise: 500_00, ...inDrawer },
  ])
})

// The phone holds ₹300 in cash that the server has not confirmed. Until that is settled, neither
// the form nor the online link may ask for money, as the server's balance could still lack the
// ₹300.
it('asks nobody again for money that this phone has taken and cannot send', async () => {
  const { bill, booked, lose, shop } = await shopWithBill()
  // The online card works with the server's id of the bill, which exists after this push.
  await pushNowAndWait()
  setRegistered(shop, 'collect')
  const gateway = { provider: 'razorpay', mode: 'test', keyIdMasked: '••' } as const
  gateways(shop).add({ ...gateway, isActive: true, lastTestOk: true })
  const { serverId } = await invoices.find(bill.id)
  await recordCashPayment(await invoices.find(bill.id), 300_00)
  // From here on the phone gets no confirmation for its ₹300, so it has to treat the money as not
  // sent.
  lose(/\/payments$/)
  const prefill = { invoiceId: bill.id, amountPaise: 952_00 }
  const user = showScreen(
    <>
      <RecordPaymentScreen prefill={prefill} onBack={() => {}} />
      <CollectOnline serverInvoiceId={serverId ?? ''} owedPaise={652_00} customerPhone={null} />
    </>,
  )
  // Asks for the full ₹952 although ₹300 of it is already paid, which the form has to refuse
  // without saving.
  await user.click(screen.getByText('Record ₹952.00'))
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(/Nothing was saved: try again once it has synced/)
  await user.click(await screen.findByText('Collect online'))
  await screen.findByText(/No link was made: try again once it has synced/)
  // With answers coming through again, the card can settle the cash first and then make its link
  // for the rest, 952 − 300 = ₹652.
  lose(null)
  await user.click(screen.getByText('Collect online'))
  await screen.findByText('₹652.00 · Waiting for payment')
  expect(await booked()).toMatchObject([{ amountPaise: 300_00 }])
})

// ₹900 goes on the salesman's own bills by age: ₹700 in full and ₹200 of the ₹300, which leaves
// ₹100. Counting the older bill of ₹500 as well would have given 0, 300 and 300.
it('puts what a salesman was paid on his own bills, and not on an older one of a colleague', async () => {
  const { shop, make, send, join, lose } = await shopWithBill()
  const { id: contactId } = await make('/contacts', { displayName: 'Gopal', stateCode: '24' })
  const lamp = await make('/products', { name: 'Lamp', hsnCode: '9405', defaultGstRateBps: 0 })
  const salesman = join(shop, 'sales', 'ravi')
  // Limits him to his own records, which is what makes the older bill none of his business.
  chooseAccess(shop, salesman.id, { recordScope: 'OWN' })
  const sell = async (unitPricePaise: number, day: string, by?: string) => {
    const lines = [{ productId: lamp.id, quantity: '1', unitPricePaise }]
    const invoiceDate = `2026-${day}T06:00:00Z`
    const draft = { contactId, lines, invoiceDate, salespersonUserId: by }
    const { id } = await make('/invoices', draft)
    await make(`/invoices/${id}/issue`, {})
    // Returns a function and not a figure, so the balance is read after the payment and not when
    // the bill is made.
    return async () =>
      (await send<{ balanceDuePaise: number }>(`GET /invoices/${id}`)).data.balanceDuePaise
  }
  const bills = [
    await sell(500_00, '10-05'),
    await sell(700_00, '11-05', salesman.id),
    await sell(300_00, '11-20', salesman.id),
  ]
  // The phone's own bill goes up before the session changes hands, so it is not sent in the
  // salesman's name.
  await pushNowAndWait()
  const session = salesman.signIn('phone-2')
  await setSession(session.accessToken, session.refreshToken)
  await pushNowAndWait()

  const prefill = { amountPaise: 900_00, party: 'Gopal', contactId }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  // Loses the answer to the allocation as well: trying again must find the same bills and not move
  // on to further ones.
  lose(/\/allocate$/)
  await user.click(screen.getByText('Record ₹900.00'))
  await dialog()
  lose(null)
  await answerDialog('Try again')
  await dialog()
  expect(alert.mock.lastCall?.[1]).toMatch(/^₹900.00 saved and put on bill \S+, \S+\.$/)
  expect(await Promise.all(bills.map((left) => left()))).toEqual([500_00, 0, 100_00])
})

// Asks for the same form twice, without a bill and with one. The bill already answers both
// questions, so they must disappear.
it('asks nothing that the bill knows: whether it shows its GST, and whose it is', async () => {
  const { bill } = await shopWithBill()
  const asked = async (prefill: Readonly<Record<string, unknown>>) => {
    const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
    await user.type(screen.getByPlaceholderText('Customer name (optional)'), 'New India')
    await user.click(screen.getByLabelText('Customer deducted TDS'))
    // Appears when the tax part is open. Only after it does the absence of a question mean
    // anything.
    await screen.findByText('Whole amount (GST not shown separately)')
    const questions = [/does the bill show GST separately/, /^Choose the customer, so that/]
    const found = questions.map((question) => screen.queryByText(question) !== null)
    cleanup()
    return found
  }
  expect(await asked({ amountPaise: 952_00 })).toEqual([true, true])
  expect(await asked({ amountPaise: 952_00, invoiceId: bill.id })).toEqual([false, false])
})

// The amount and the way of paying are the same both times. What differs is the unit number on the
// bill, which turns it into the sale of a flat with another tax section and a limit on cash.
it('knows what the buyer of a flat keeps back, and how little of it may be paid in cash', async () => {
  const { bill } = await shopWithBill()
  const ask = async () => {
    const prefill = { invoiceId: bill.id, amountPaise: 23_600_00, mode: 'CASH' }
    const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
    // The form has to know the bill before tax is switched on, because the section is chosen from
    // what the bill says.
    await screen.findByText(/^This money goes on the bill/)
    await user.click(screen.getByLabelText('Customer deducted TDS'))
    // The way of paying is a checked radio too, so the tax section is picked out below by its
    // number.
    const chosen = screen.getAllByRole('radio', { checked: true }).map((one) => one.textContent)
    const law = screen.queryByText(/section 269SS/)
    cleanup()
    return [chosen.find((text) => text?.startsWith('194')), law !== null]
  }
  expect(await ask()).toEqual(['194C Contractor', false])
  // Written straight into the row as JSON, the form in which the bill keeps its trade fields.
  const billOptions = JSON.stringify({ tradeFields: { unitNo: 'A 101' } })
  await database.write(() => bill.update({ bill_options: billOptions }))
  expect(await ask()).toEqual(['194-IA Sale of a flat, house or land', true])
})

// Money paid out has no form here. The screen shows buttons to the places that do, and the route
// has the name of the button in small letters.
it.each(['Expenses', 'Suppliers'])('leads money that is paid out to %s', async (place) => {
  await openShop()
  const open = vi.fn<() => void>()
  const user = showScreen(
    <Ways value={{ open, mayShow: () => true }}>
      <RecordPaymentScreen direction="out" onBack={() => {}} />
    </Ways>,
  )
  await user.click(screen.getByRole('button', { name: place }))
  expect(open).toHaveBeenCalledWith({ name: place.toLowerCase() })
})

// Without a bill there is no unit number to go by, so the trade of the shop has to lead to the
// same section and the same warning.
it('takes the token for a flat, before there is a bill, by the same law', async () => {
  await openShop('realty')
  // openShop sets the trade on the server's side; this sets the one that the phone's screens read.
  holdTrade({ industryType: 'realty' })
  onTestFinished(() => holdTrade({}))
  const prefill = { amountPaise: 51_000_00, mode: 'CASH' }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  await screen.findByText(/section 269SS/)
  await user.click(screen.getByLabelText('Customer deducted TDS'))
  await screen.findByRole('radio', { name: /^194-IA/, checked: true })
})

// Each row changes one thing against the first: the way of paying, the party, or the trade. The
// hint about a fee needs a business with a GSTIN that pays other than in cash, and a restaurant
// gets a hint about a party in its place.
it.each([
  ['garments', 'Kurti Bazaar', 'UPI', ['fee']],
  ['garments', 'Kurti Bazaar', 'CASH', []],
  ['garments', 'Asha', 'UPI', []],
  ['restaurant', 'Kurti Bazaar', 'UPI', ['party']],
  ['transport', 'Kurti Bazaar', 'UPI', []],
] as const)('in a %s shop, tells whoever takes money of %s by %s: %j', async (...told) => {
  const [trade, party, mode, expected] = told
  const { make } = await openShop(trade)
  await refreshSeller()
  await make('/contacts', { displayName: 'Kurti Bazaar', gstin: '24AAACC4175D1Z4' })
  await make('/contacts', { displayName: 'Asha' })
  await pushNowAndWait()
  holdTrade({ industryType: trade, registrationType: 'regular' })
  onTestFinished(() => holdTrade({}))
  showScreen(
    <Ways value={{ open: () => {}, mayShow: () => true }}>
      <RecordPaymentScreen prefill={{ party, mode }} onBack={() => {}} />
    </Ways>,
  )
  // The checked box shows that the name was matched to a contact of the books, on which the hints
  // depend. Without the wait the rows that expect none would pass too early.
  await screen.findByRole('checkbox', { name: party, checked: true })
  const notes = { fee: /^Did a marketplace keep its fee\?/, party: /^For a party to come\?/ }
  const shown = Object.entries(notes).filter(([, text]) => screen.queryByText(text))
  expect(shown.map(([name]) => name)).toEqual(expected)
})

// Five customers share a name: four have a village, one has a phone number alone. The last part
// checks that the choice among them reaches the books.
it('tells namesakes apart by their villages, and finds them by these', async () => {
  const { make, send } = await openShop()
  const called = (displayName: string, city: string | null, phone?: string) =>
    make('/contacts', { displayName, phone, ...(city && { billingAddress: { city } }) })
  const villages = ['Amreli', 'Babra', 'Dhari', 'Lathi']
  for (const city of villages) await called('Suresh Solanki', city)
  await called('Suresh Solanki', null, '9825012345')
  await called('Rajesh Vora', 'Rajkot')
  await called('Mina Dave', 'Rajkot')
  await pushNowAndWait()
  const user = showScreen(
    <RecordPaymentScreen prefill={{ amountPaise: 10_000_00 }} onBack={() => {}} />,
  )
  const from = screen.getByPlaceholderText('Customer name (optional)')
  // Types a search and returns the names offered. Other checkboxes on the form are filtered out by
  // name, and the no-break space becomes a plain one so that texts can be compared.
  const offered = async (typed: string) => {
    await user.clear(from)
    await user.type(from, typed)
    return screen
      .getAllByRole('checkbox')
      .map((one) => one.textContent?.replace('\u00a0', ' ') ?? '')
      .filter((text) => /Suresh|Rajesh|Mina/.test(text))
  }
  // Typed again until the contacts have arrived in the form, as the first try may come before
  // them.
  await waitFor(async () => expect(await offered('suresh')).toHaveLength(5))
  // Compared as sets, since the order of namesakes is not what is tested.
  expect(new Set(await offered('suresh'))).toEqual(
    new Set([...villages, '9825012345'].map((known) => `Suresh Solanki · ${known}`)),
  )
  // Two customers live in Rajkot, but 'raj' finds by name alone. Without a namesake the name also
  // stands without its village.
  expect(await offered('raj')).toEqual(['Rajesh Vora'])
  // The space inside the number must not matter, as people type it in groups.
  expect(await offered('98250 12345')).toEqual(['Suresh Solanki · 9825012345'])
  expect(await offered('suresh babra')).toEqual(['Suresh Solanki · Babra'])
  await user.click(screen.getByText(/Babra/))
  await user.click(screen.getByText('Record ₹10,000.00'))
  await dialog()
  const { data } = await send<{ items: Saved<Payment>[] }>('GET /payments')
  const paidBy = await send<Contact>(`GET /contacts/${data.items[0]?.contactId}`)
  // The name would be the same for all five, so the city is what proves that the right one was
  // booked.
  expect(paidBy.data.billingAddress).toEqual({ city: 'Babra' })
})

// While a new customer is being saved, the name in the field may change. Then the money belongs to
// the name that is typed, and must not carry the id of the customer who arrives later.
it.each([
  ['is theirs', undefined, expect.any(String)],
  ['is of whom is typed meanwhile', 'Bina Dave', null],
])('adds whoever pays ahead and is in no list: the money %s', async (_, other, contactId) => {
  const { booked } = await shopWithBill()
  const user = showScreen(
    <RecordPaymentScreen prefill={{ amountPaise: 6_500_00 }} onBack={() => {}} />,
  )
  await user.type(screen.getByPlaceholderText('Customer name (optional)'), 'Harsh Mehta')
  await user.click(await screen.findByText('New customer'))
  // On a slow line the money would be there before the customer.
  const { promise: arrived, resolve: arrive } = Promise.withResolvers<void>()
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // Holds back the request for the new customer until arrive is called, and lets everything else
    // through.
    if (init?.method === 'POST' && url.endsWith('/contacts')) await arrived
    return reach(url, init)
  })
  await user.click(await screen.findByText('Add customer'))
  await screen.findByText('Sending to the server…')
  const record = screen.getByRole('button', { name: 'Record ₹6,500.00' })
  // Recording waits for the customer: a payment sent now would have no contact to point to.
  expect(record.getAttribute('aria-disabled')).toBe('true')
  if (other) {
    await user.clear(screen.getByPlaceholderText('Customer name (optional)'))
    await user.type(screen.getByPlaceholderText('Customer name (optional)'), other)
  }
  // Lets the new customer through, in the second case after another name was already typed.
  arrive()
  await waitFor(() => expect(record.getAttribute('aria-disabled')).not.toBe('true'))
  await user.click(record)
  await dialog()
  const [payment] = await booked()
  expect(payment).toMatchObject({ payerName: other ?? 'Harsh Mehta', contactId })
})

// The bill is on the phone alone and there is no connection, so the server could not put money on
// it. The form refuses before booking.
it('saves nothing for a bill that does not reach the books', async () => {
  const { bill, booked, goOffline } = await shopWithBill()
  await goOffline()
  const prefill = { invoiceId: bill.id, amountPaise: 500_00 }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  await user.click(screen.getByText('Record ₹500.00'))
  await dialog()
  expect(alert.mock.lastCall?.[0]).toBe('Not synced yet')
  expect(await booked()).toEqual([])
  // The amount stays in the field, so the user can press again later without typing it anew.
  expect(screen.getByLabelText<HTMLInputElement>('Amount').value).toBe('500')
})

// Of ₹1,18,000 with 18% GST, the amount without GST is ₹1,00,000. Tax at 2% of that is ₹2,000, so
// ₹1,16,000 came in. The payment is booked with the full ₹1,18,000 and the tax beside it.
it('says where the money went, and what the customer kept back for the tax office', async () => {
  const { booked, make } = await shopWithBill()
  await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  const wallet = await make('/bank-accounts', { name: 'App', type: 'WALLET' })
  const prefill = { amountPaise: 1_18_000_00 }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('App'))
  await user.click(screen.getByLabelText('Customer deducted TDS'))
  // A function, so every look at the button finds it as it is drawn at that time.
  const record = () => screen.getByRole('button', { name: 'Record ₹1,18,000.00' })
  // The tax depends on whether GST is counted in, so the form cannot be sent until that is
  // answered.
  expect(record().getAttribute('aria-disabled')).toBe('true')
  await user.click(screen.getByText('Amount without 18% GST'))
  await screen.findByText('₹1,16,000.00')
  await user.click(record())
  await dialog()
  const [payment] = await booked()
  expect(payment).toMatchObject({
    amountPaise: 1_18_000_00,
    tdsPaise: 2_000_00,
    tdsSection: '194C',
    tdsRateBps: 200,
    tdsBasePaise: 1_00_000_00,
    bankAccountId: wallet.id,
  })
})

// Tax kept back makes the drawer hold less than the payment says: of ₹500 the 2% are ₹10. A
// cashier needs a manager's word for that.
it('asks a manager before a cashier books cash as tax that the customer kept', async () => {
  const { booked } = await shopWithBill()
  const cashier = { id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true } as const
  act(() => setAtTheTill(cashier))
  onTestFinished(() => setAtTheTill(null))
  // Gives the test the question that waits for a manager, as no dialog for it is drawn here.
  const { result: question } = renderHook(useQuestion)
  const prefill = { amountPaise: 500_00, mode: 'CASH' }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={vi.fn<() => void>()} />)
  await user.click(screen.getByLabelText('Customer deducted TDS'))
  await user.click(screen.getByText('Whole amount (GST not shown separately)'))
  const record = () => user.click(screen.getByRole('button', { name: 'Record ₹500.00' }))
  await record()
  await waitFor(() => expect(question.current?.about).toBe('Customer deducted TDS: ₹10.00'))
  // Null is the answer when no manager agrees. Nothing may be booked by then, and the form has to
  // be able to ask again.
  act(() => answerQuestion(null))
  expect(await booked()).toEqual([])
  await record()
  await waitFor(() => expect(question.current).not.toBeNull())
  act(() => answerQuestion({ ...cashier, posRole: 'manager' }))
  await dialog()
  expect(await booked()).toMatchObject([{ amountPaise: 500_00, tdsPaise: 10_00 }])
})

// The order is for the same product as the bill and has ₹200 paid ahead. Once that is put on the
// bill, 952 − 200 = ₹752 is left to take, and the button follows by itself.
it('offers the advance of an order whose goods are on the bill, and takes the rest', async () => {
  const { bill, send, make } = await shopWithBill()
  // The order is made on the server and needs its ids for the customer and the product, so the
  // bill has to be there first.
  await pushNowAndWait()
  const [booked] = await invoices.query().fetchSaved()
  const { data } = await send<{ contactId: string; lines: { productId: string }[] }>(
    `GET /invoices/${booked?.serverId}`,
  )
  const { contactId } = data
  const lines = [{ productId: data.lines[0]?.productId, quantity: '1' }]
  const order = await make('/sales-orders', { contactId, lines })
  await send(`POST /sales-orders/${order.id}/advance`, { amountPaise: 200_00, source: 'UPI' })
  const prefill = { invoiceId: bill.id, amountPaise: 952_00 }
  const user = showScreen(<RecordPaymentScreen prefill={prefill} onBack={() => {}} />)
  await screen.findByText(/^₹200\.00 advance taken on the order SO\//)
  await user.click(screen.getByText('Apply the advance'))
  await screen.findByText('Record ₹752.00')
})

// The card starts from a spoken name that fits two customers, and from UPI. What the user changes
// on the card must win over what was said, all the way to the books.
it('opens from the card of the guide with the namesake who was picked there, and how they paid', async () => {
  const { make, booked } = await shopWithBill()
  const add = (phone: string) =>
    make('/contacts', { type: 'CUSTOMER', displayName: 'Ramesh Shah', phone })
  await add('9825011111')
  // The id of the second namesake, who is picked by phone number below and must be the one on the
  // payment.
  const { id } = await add('9825022222')
  await pushNowAndWait()
  const onOpenForm = vi.fn<(asItStands: MoneyAction) => void>()
  const said = { action: 'payment', spokenParty: 'Ramesh', amountPaise: 500_00, paidBy: 'UPI' }
  let user = showScreen(
    <InCard value={new CardMemory()}>
      <MoneyCard
        p={{ ...said, need: [], checks: [] } as MoneyAction}
        saved={undefined}
        declined={false}
        onSaved={() => {}}
        onDecline={() => {}}
        onOpenForm={onOpenForm}
        onOpenDoc={() => {}}
      />
    </InCard>,
  )
  await user.click(await screen.findByText(/9825022222/))
  await user.click(screen.getByRole('radio', { name: 'Cash' }))
  await user.click(screen.getByRole('button', { name: 'Open the form' }))
  // Takes what the card handed over and turns it into the route, as the app does between card and
  // form.
  const route = await prefilledRoute(onOpenForm.mock.lastCall![0])
  // Also narrows the type, so the fields of the route can be passed on as props of the form.
  if (route?.name !== 'recordPayment') throw new Error('The form of a payment did not open')

  // Takes the card off the screen, so that the buttons found next belong to the form.
  cleanup()
  user = showScreen(<RecordPaymentScreen {...route} onBack={() => {}} />)
  await user.click(screen.getByText('Record ₹500.00'))
  await waitFor(async () =>
    expect(await booked()).toMatchObject([{ contactId: id, amountPaise: 500_00, source: 'CASH' }]),
  )
})
