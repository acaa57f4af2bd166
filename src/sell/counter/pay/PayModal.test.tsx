/*
 * Drives the payment sheet as a cashier would and checks what is told, which bills and payments
 * are written, and what is handed back. Till plays the sale screen and keeps its cart in kv, so a
 * test can take the page down and open it again like a till that was restarted. The usual order is
 * keep, then open, then presses, because the cart is read once on mount. The database, the session
 * and the sample records are made anew before each test, while trade, cashier and printer settings
 * are put back by the tests that change them.
 */
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { useState } from 'react'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { preferences } from '#/billing/preferences'
import { sellerCopy } from '#/billing/seller'
import { DRAWER_KICK } from '#/devices/print/escpos'
import { printBytes } from '#/devices/print/printers'
import { savePrinter, setCashDrawer } from '#/devices/print/printerSettings'
import { showScreen } from '#test/showScreen'
import { setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { like } from '#/store/clauses'
import { customers, database, invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { addProduct, updateProduct } from '#/store/writes/items'
import { addCustomer, updateCustomer } from '#/store/writes/parties'
import * as paymentWrites from '#/store/writes/payments'
import { holdTrade } from '#/trade/currentTrade'
import { qrOf } from '#/sell/till/floor/qr'
import { hydrate, kv, kvSaved } from '#/sell/till/kv'
import { type CounterCart, EMPTY_CART } from '#/sell/till/rules/cart'
import { defaultRules } from '#/sell/till/rules/defaultPosConfig'
import type { PosRules } from '#/sell/till/rules/posConfig'
import { readCart } from '#/sell/till/rules/readCart'
import { upiLink } from '#/sell/till/rules/upiLink'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { Ways } from '#/ui/page/ways'
import { PaidBox } from '../sale/PaidBox'
import { PayModal } from './PayModal'
import type { PaidSale } from './PaidSale'

// With syncing replaced by nothing, a bill stays just as the sheet wrote it until a test changes
// it.
vi.mock('#/store/sync/syncNow', () => ({ syncNow: async () => {} }))
vi.mock('#/devices/print/printers', () => ({ printBytes: vi.fn(async () => ({ ok: true })) }))

const KEY = 'ql.pos.cart.shop'
/**
 * Five soaps at 2000 paise are 10,000, and 18 percent tax on top adds 1,800.
 */
const TOTAL = 11_800
const RAVI = { id: 'ravi', name: 'Ravi', posRole: 'manager', pin: null, isActive: true } as const
/**
 * Shaped like a JWT: only the middle part holds data, and the letters around it fill the places of
 * header and signature.
 */
const token = `x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`

/**
 * These are shared by Till and the tests. The callbacks set sale and closed, so a test that opens
 * a second till must allow for what the first one left there.
 */
let soap: Product
let meena: Customer
let sale: PaidSale | null
let closed: boolean

/** Keeps the cart as the sale screen does, so that it outlives the page. */
function Till({ rules, totalPaise }: { rules: PosRules; totalPaise: number }) {
  // Something must be kept under KEY before this mounts, since JSON.parse throws on an empty
  // string.
  const [cart, setCart] = useState(() => readCart(JSON.parse(kv.getItem(KEY) ?? '')) ?? EMPTY_CART)
  const change = (next: CounterCart) => {
    kv.setItem(KEY, JSON.stringify(next))
    setCart(next)
  }
  return (
    <PayModal
      cart={cart}
      products={new Map([[soap.id, soap]])}
      inclusiveDefault={false}
      totalPaise={totalPaise}
      rules={rules}
      storeId="store"
      staffId="ravi"
      sessionId="shift"
      upi="asha@upi"
      shopName="Asha Kirana"
      extra={{}}
      onCustomer={(customerId) => change({ ...cart, customerId })}
      onBill={(bill) => change({ ...cart, bill })}
      onPaid={(paid) => {
        // The cart is left as it is, so a test can reopen the till on a cart that has been paid
        // for.
        sale = paid
      }}
      onCode={() => {}}
      onClear={async () => {
        change(EMPTY_CART)
        return true
      }}
      onClose={() => {
        closed = true
      }}
    />
  )
}

/**
 * Replaces the whole saved cart, and whatever is given wins over the five soaps. The total is not
 * worked out from it: draw is told that separately, which lets a test reach a threshold without a
 * matching cart.
 */
const keep = (cart: Partial<CounterCart>) =>
  kv.setItem(
    KEY,
    JSON.stringify({
      ...EMPTY_CART,
      lines: [{ key: 'k', productId: soap.id, qty: '5' }],
      ...cart,
    }),
  )

/**
 * Offers all four ways to pay unless the given rules, spread last, say otherwise.
 */
function draw(rules: Partial<PosRules> = {}, totalPaise = TOTAL): void {
  const payModes = ['CASH', 'UPI', 'CARD', 'CREDIT'] as const
  const all = { ...defaultRules('kirana'), payModes: [...payModes], ...rules }
  showScreen(<Till rules={all} totalPaise={totalPaise} />)
}

/**
 * The empty act lets promises that are already pending settle, so that first reads can reach the
 * page. draw alone skips this wait.
 */
async function open(...given: Parameters<typeof draw>): Promise<void> {
  draw(...given)
  await act(async () => {})
}

const button = (name: string | RegExp) => screen.getByRole('button', { name })
/**
 * Looks at aria-disabled, and an absent attribute counts as on. A button that is not there throws
 * instead of passing for off.
 */
const isOff = (name: string | RegExp) => button(name).getAttribute('aria-disabled') === 'true'
/**
 * Waits for the button to appear, unlike button, which throws at once.
 */
const press = async (name: string | RegExp) =>
  userEvent.click(await screen.findByRole('button', { name }))
const choose = (name: string) => userEvent.click(screen.getByRole('radio', { name }))
const tick = (name: string | RegExp) => userEvent.click(screen.getByRole('switch', { name }))
const type = (label: string, text: string) => userEvent.type(screen.getByLabelText(label), text)
/**
 * Reduced to source and amount, so one comparison shows both what was taken and that nothing else
 * was.
 */
const taken = async () =>
  (await payments.query().fetch()).map(({ source, amountPaise }) => [source, amountPaise])
const billCount = () => invoices.query().count()

// keep comes last because the cart line needs the id of the soap just added.
beforeEach(async () => {
  await database.reset()
  await hydrate([KEY])
  await setSession(token, 'refresh')
  await sellerCopy.take(async () => ({
    stateCode: '24',
    registrationType: 'regular',
    gstin: '24AAAAA0000A1Z5',
  }))
  setNetworkState({ connected: true, reachable: true })
  sale = null
  closed = false
  soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 2000,
    gstRateBps: 1800,
  })
  meena = await addCustomer({ name: 'Meena', phone: '9800000000' })
  keep({})
})

// The limit itself is refused already: 20,000,000 paise are exactly ₹2,00,000.
it('takes no two lakh rupees in cash for an ornament, and writes nothing', async () => {
  act(() => holdTrade({ industryType: 'jewellery' }))
  // The trade is shared by the whole module. Putting it back here happens even if the test fails,
  // so the next one does not start as a jeweller.
  onTestFinished(() => act(() => holdTrade({})))
  // With an address on the customer, the sheet has no cause to ask for one, and the cash rule is
  // what speaks.
  await updateCustomer(meena, { billingAddress: { city: 'Anand' } })
  keep({ customerId: meena.id })
  await open({}, 20_000_000)
  await type('Cash given', '200000')
  await press(/^Save sale/)
  expect(await screen.findByText(/^Cash of ₹2,00,000 or more on one bill/)).toBeTruthy()
  expect([await billCount(), sale]).toEqual([0, null])

  // Nor on two bills of one day.
  cleanup()
  keep({ customerId: meena.id })
  // Neither sum reaches the limit alone, but ₹1,20,000 now and ₹80,000 earlier make exactly
  // ₹2,00,000. The earlier payment is written after the sheet has opened, so the sale must also
  // notice money that came in meanwhile.
  await open({}, 12_000_000)
  const now = Date.now()
  const earlier = {
    contact_id: meena.id,
    amount_paise: 8_000_000,
    source: 'CASH',
    received_at: now,
  }
  await database.write(() => payments.create({ ...earlier, status: 'UNMATCHED', allocations: '' }))
  await type('Cash given', '120000')
  await press(/^Save sale/)
  expect(await screen.findByText(/^Cash of ₹2,00,000 or more from one customer/)).toBeTruthy()
  expect(await billCount()).toBe(0)
})

// The whole ₹500 is unapplied, so all of it is told. Changing to Walk-in must take the words away
// again, as the advance belongs to Meena.
it('tells what this customer has paid ahead on an order, and nobody else', async () => {
  const taken = { contact_id: meena.id, amount_paise: 50_000, unapplied_paise: 50_000 }
  const order = { is_advance: true, reference: 'SO/26-27/0003', status: 'UNMATCHED' }
  await database.write(() =>
    payments.create({ ...taken, ...order, source: 'CASH', received_at: Date.now() }),
  )
  keep({ customerId: meena.id })
  await open()
  await screen.findByText(/^₹500.00 advance taken on SO\/26-27\/0003\./)
  await press('Walk-in')
  await waitFor(() => expect(screen.queryByText(/advance taken on/)).toBeNull())
})

// The number is how many cart lines remain. Yes says that the goods are for the order, so the cart
// is emptied and they cannot be billed twice; No leaves the one line. Both lead on to the sale
// orders.
it.each([
  ['Yes', 0],
  ['No', 1],
])(
  'leaves goods in the cart for no second bill, once they are for the order: %s',
  async (is, left) => {
    const taken = { contact_id: meena.id, amount_paise: 50_000, unapplied_paise: 50_000 }
    const order = { is_advance: true, reference: 'SO/26-27/0003', status: 'UNMATCHED' }
    await database.write(() =>
      payments.create({ ...taken, ...order, source: 'CASH', received_at: Date.now() }),
    )
    act(() => holdTrade({ industryType: 'garments' }))
    onTestFinished(() => act(() => holdTrade({})))
    keep({ customerId: meena.id })
    const go = vi.fn<() => void>()
    const rules = { ...defaultRules('garments'), payModes: ['CASH' as const] }
    showScreen(
      <Ways value={{ open: go, mayShow: () => true }}>
        <Till rules={rules} totalPaise={TOTAL} />
      </Ways>,
    )
    await press('Sale orders')
    // The question comes first: going on before the answer would leave the cart undecided.
    expect(go).not.toHaveBeenCalled()
    await press(is)
    await waitFor(() => expect(go).toHaveBeenCalledWith({ name: 'salesOrders' }))
    expect(readCart(JSON.parse(kv.getItem(KEY) ?? ''))?.lines).toHaveLength(left)
  },
)

// Exactly ₹2,00,000 asks for nothing and one paisa more does. Another ID quiets the notice for
// this sale, while a PAN is kept on the customer in capitals.
it('asks a jeweller for the PAN above two lakh rupees, until the customer has one', async () => {
  act(() => holdTrade({ industryType: 'jewellery' }))
  onTestFinished(() => act(() => holdTrade({})))
  const asksPan = () => screen.queryByText(/needs the customer's PAN/) !== null
  await open({}, 20_000_000)
  expect(asksPan()).toBe(false)
  cleanup()
  await open({}, 20_000_001)
  expect(asksPan()).toBe(true)
  await type('Customer ID if no PAN', 'dl 12')
  expect(asksPan()).toBe(false)
  cleanup()
  keep({ customerId: meena.id })
  await open({}, 20_000_001)
  await type('PAN', 'abcde1234f')
  await press('Save on this customer')
  await waitFor(() => expect(asksPan()).toBe(false))
  expect((await customers.find(meena.id)).pan).toBe('ABCDE1234F')

  // Whoever is in a hurry types it, and takes the money.
  cleanup()
  const asha = await addCustomer({ name: 'Asha', billingAddress: { city: 'Anand' } })
  // Ten thousand soaps are 20,000,000 paise, and 18 percent tax makes 23,600,000, so the bill
  // agrees with the total told. Credit is the one way to pay, which keeps the cash limit out of
  // this part.
  keep({ customerId: asha.id, lines: [{ key: 'k', productId: soap.id, qty: '10000' }] })
  await open({ payModes: ['CREDIT'] }, 23_600_000)
  await type('PAN', 'PQRST')
  await press(/^Save sale/)
  await screen.findByText('PAN must be 10 characters, like AAAAA0000A')
  expect([await billCount(), sale]).toEqual([0, null])
  // Typing adds to the five characters already there, which gives the ten that a PAN needs. The
  // same press then saves the customer and the sale.
  await type('PAN', '6789k')
  await press(/^Save sale/)
  await waitFor(() => expect(sale).toMatchObject({ totalPaise: 23_600_000 }))
  expect((await customers.find(asha.id)).pan).toBe('PQRST6789K')
})

// Here the threshold itself counts: 4,999,999 paise pass and 5,000,000 do not. The account holds a
// cashier's rights, so the test also shows that these are enough to fill in an address.
it('asks for the address before a tax invoice of fifty thousand rupees, and keeps it', async () => {
  const { boxes: myBoxes } = ACCESS_PRESETS.find(({ id }) => id === 'cashier')!
  act(() => holdTrade({ industryType: 'kirana', myBoxes }))
  onTestFinished(() => act(() => holdTrade({})))
  const asksAddress = () => screen.queryByText(/needs the customer’s address/) !== null
  const rules: Partial<PosRules> = { askCustomer: 'never', payModes: ['CREDIT'] }
  await open(rules, 4_999_999)
  expect(asksAddress()).toBe(false)
  cleanup()
  await open(rules, 5_000_000)
  expect(asksAddress()).toBe(true)
  await type('Find a customer by name or phone', 'Meena')
  await press(/^Meena/)
  // Naming the customer is not enough, since Meena has no address yet.
  expect(asksAddress()).toBe(true)
  await userEvent.type(await screen.findByPlaceholderText('City'), 'Anand')
  await press('Save on this customer')
  await waitFor(() => expect(asksAddress()).toBe(false))
  expect((await customers.find(meena.id)).billingAddress).toMatchObject({ city: 'Anand' })

  // With the cash counted the reason is out of sight: the press says it, and saves what was typed.
  cleanup()
  const asha = await addCustomer({ name: 'Asha' })
  // 2,500 soaps are 5,000,000 paise, and 18 percent tax brings the bill to 5,900,000.
  keep({ customerId: asha.id, lines: [{ key: 'k', productId: soap.id, qty: '2500' }] })
  await open(rules, 5_900_000)
  await press(/^Save sale/)
  // Two, because the standing notice and the answer to the press use the same words.
  await waitFor(() => expect(screen.getAllByText(/needs the customer’s address/)).toHaveLength(2))
  expect([await billCount(), sale]).toEqual([0, null])
  await type('City', 'Thrissur')
  await press('State')
  await userEvent.click(screen.getByRole('radio', { name: '32 · Kerala' }))
  await press(/^Save sale/)
  await waitFor(() => expect(sale).toMatchObject({ totalPaise: 5_900_000 }))
  expect(await customers.find(asha.id)).toMatchObject({
    billingAddress: { city: 'Thrissur' },
    // The bill is sent with the tax of that state.
    stateCode: '32',
  })
})

// Without the right to write payments, the ways that would record one are gone, and credit is
// left.
it('sells on credit alone where the account may take no money', async () => {
  act(() => holdTrade({ industryType: 'kirana', myBoxes: ['billing.write'] }))
  onTestFinished(() => act(() => holdTrade({})))
  await open()
  expect(screen.getAllByRole('radio').map((mode) => mode.textContent)).toEqual(['On credit'])
})

// The right is taken away while the sheet is open and the search still stands, so the button has
// to follow the change without reopening.
it('adds no customer whom the server would refuse, and their bill with them', async () => {
  const holds = (myBoxes: string[]) => act(() => holdTrade({ industryType: 'pharmacy', myBoxes }))
  onTestFinished(() => act(() => holdTrade({})))
  holds(['billing.write', 'payments.write', 'contacts.write'])
  await open()
  await type('Find a customer by name or phone', 'Kiran')
  await screen.findByRole('button', { name: '+ Add new' })
  holds(['billing.write', 'payments.write'])
  expect(screen.queryByRole('button', { name: '+ Add new' })).toBeNull()
})

// draw does not wait as open does, and fireEvent acts at once, so both presses come before the
// first reads have settled. The sale must not depend on them.
it('saves a sale that a quick cashier presses before any customer is read', async () => {
  draw()
  fireEvent.click(button('Exact'))
  fireEvent.click(button(/^Save sale/))
  await waitFor(() => expect(sale).toMatchObject({ totalPaise: TOTAL }))
  expect(await billCount()).toBe(1)
})

// Unreadable text is not called too little: it gives neither words nor change, yet saving stays
// off. For ₹500 against ₹118 the change is ₹382.
it('takes cash and tells the change', async () => {
  await open()
  for (const [cash, short, change] of [
    ['100', true, null],
    ['abc', false, null],
    ['118', false, 'Change to give: ₹0.00'],
    ['500', false, 'Change to give: ₹382.00'],
  ] as const) {
    await userEvent.clear(screen.getByLabelText('Cash given'))
    await type('Cash given', cash)
    expect([
      screen.queryByText('The cash given is less than the total.') !== null,
      screen.queryByText(/^Change to give/)?.textContent ?? null,
      isOff(/^Save sale/),
    ]).toEqual([short, change, change === null])
  }
  await press('Save sale ₹118.00')
  await waitFor(() => expect(sale).toMatchObject({ changePaise: 38_200, totalPaise: TOTAL }))
  const [payment] = await payments.query().fetch()
  // The payment is the ₹118 of the bill and not the ₹500 handed over. It also carries the shift in
  // which it was taken.
  expect([await taken(), payment?.counterSessionId]).toEqual([[['CASH', TOTAL]], 'shift'])
  const [walkIn] = await customers.query(like('name', 'walk%')).fetch()
  // A walk-in sale still has a customer record behind it, and the payment points to that one.
  expect(payment?.contactId).toBe(walkIn?.id)
})

// Two sales run against one mock, the card sale first. A single call at the end therefore shows
// that the card sale opened nothing and the cash sale opened the drawer once.
it('opens the drawer once for a sale with cash in it, and for no other', async () => {
  await savePrinter({ id: 'p', name: 'Printer', width: 58, kind: 'ble' })
  await setCashDrawer(true)
  onTestFinished(() => setCashDrawer(false))
  const opened = vi.mocked(printBytes).mockClear()
  await open()
  await choose('Card')
  await tick(/^I have received/)
  await press(/^Save sale/)
  await waitFor(() => expect(sale).not.toBeNull())
  cleanup()
  keep({})
  await open()
  await type('Cash given', '500')
  await press(/^Save sale/)
  await waitFor(() => expect(opened).toHaveBeenCalled())
  expect(opened.mock.calls.map(([bytes]) => [...bytes])).toEqual([DRAWER_KICK])
})

it('writes a bill with its payments or nothing, and after a failure no second one', async () => {
  // The payment fails once, in the middle of the sale. The bill must go with it, and the typed
  // cash must stay for another try.
  const create = vi.spyOn(paymentWrites, 'createPayment').mockImplementationOnce(() => {
    throw new Error('The storage is full.')
  })
  await open()
  await press('Exact')
  await press(/^Save sale/)
  expect(await screen.findByText('The storage is full.')).toBeTruthy()
  expect([await billCount(), sale, screen.getByLabelText('Cash given')]).toMatchObject([
    0,
    null,
    { value: '118' },
  ])
  create.mockRestore()
  await press(/^Save sale/)
  await waitFor(() => expect(sale).not.toBeNull())
  // The second press writes one bill and one payment, so nothing of the failed try was left
  // behind.
  expect([await billCount(), await taken()]).toEqual([1, [['CASH', TOTAL]]])
})

it('finds a sale that was saved just before the till went off, with the change to give', async () => {
  await open()
  await press('₹500.00')
  await press(/^Save sale/)
  await waitFor(() => expect(sale).not.toBeNull())
  const told = sale
  // Emptied so that only the reopened till can fill it. kvSaved is awaited before the page goes,
  // because the new till has nothing but the saved cart to go by.
  sale = null
  await kvSaved()
  cleanup()

  await open()
  // Nothing is pressed this time: the sheet finds the finished sale by itself and hands back the
  // same change, with no second bill or payment.
  await waitFor(() => expect(sale).toEqual(told))
  expect([await billCount(), await taken()]).toEqual([1, [['CASH', TOTAL]]])
})

// Follows one bill over two openings of the till: saved unpaid when the code is shown, given its
// number in between, and paid on the second opening.
it('shows a QR code without a signal, and goes on with its bill after the till went off', async () => {
  setNetworkState({ connected: false, reachable: false })
  const shows = async (note: string) => {
    // The expected drawing is made from the same link, so the test fails if the payee, the sum or
    // the note differs.
    const qr = await qrOf(upiLink('asha@upi', 'Asha Kirana', TOTAL, note))
    await waitFor(() =>
      expect(screen.getByLabelText('Payment QR').innerHTML).toContain(String(qr?.path)),
    )
  }
  keep({ customerId: meena.id })
  await open()
  await choose('UPI')
  await press('Show QR')
  expect(await screen.findByText(/is saved and unpaid until you press Received\.$/)).toBeTruthy()
  await shows('Orvanta')
  await press('Cancel')
  // Cancel closes the sheet but keeps the bill, which is what the second opening goes on with.
  expect(closed).toBe(true)
  await kvSaved()
  cleanup()

  const [bill] = await invoices.query().fetch()
  // Syncing does nothing here, so the test itself gives the bill its number. The code shown
  // afterwards must carry that number as its note.
  await database.write(() => bill?.update({ invoice_number: 'INV-7', sync_status: 'synced' }))
  await open()
  // The bill is made out to Meena already, so there is no search to change her for somebody else.
  expect(screen.queryByLabelText('Find a customer by name or phone')).toBeNull()
  expect(screen.getByText('Customer: Meena')).toBeTruthy()
  await choose('UPI')
  await shows('INV-7')
  await press('Received')
  await waitFor(() => expect(sale).toMatchObject({ mode: 'UPI', duePaise: 0 }))
  // Still one bill: Received pays the one saved earlier.
  expect([await billCount(), await taken()]).toEqual([1, [['UPI', TOTAL]]])
  expect((await payments.query().fetch())[0]?.contactId).toBe(meena.id)
})

// Even where the shop does not ask for customers, choosing credit brings the search up, for a debt
// needs somebody who owes it. No payment is written, and the whole total stays due.
it('sells on credit to a named customer only', async () => {
  await open({ askCustomer: 'never' })
  expect(screen.queryByText('Customer: Walk-in')).toBeNull()
  await choose('On credit')
  expect(
    screen.getByText('Credit needs a named customer. Pick the customer who will pay later.'),
  ).toBeTruthy()
  expect(isOff(/^Save sale/)).toBe(true)
  await type('Find a customer by name or phone', '98000')
  await press('Meena · 9800000000')
  await press(/^Save sale/)
  await waitFor(() => expect(sale).toMatchObject({ mode: 'CREDIT', duePaise: TOTAL }))
  const [bill] = await invoices.query().fetch()
  expect([bill?.customerId, await taken()]).toEqual([meena.id, []])
})

it('tells whoever picks a reseller while paying that the counter has not their prices', async () => {
  await database.write(() => meena.update({ price_list_id: 'dealers' }))
  await open()
  const words = 'Has prices of their own. The counter sells at the usual ones.'
  expect(screen.queryByText(words)).toBeNull()
  await type('Find a customer by name or phone', '98000')
  await press('Meena · 9800000000')
  await screen.findByText(words)
})

// The limit is one paisa below the total, so the sale is over it by the least possible. The same
// cart is then tried with a warning, with a block, with cash and with the owner at the till.
it('leaves nothing unpaid beyond the customer’s limit where the shop says so', async () => {
  await updateCustomer(meena, { creditLimitPaise: TOTAL - 1 })
  keep({ customerId: meena.id })
  onTestFinished(() => act(() => setAtTheTill(null)))
  setAtTheTill(RAVI)
  await open()
  await choose('On credit')
  // Told, and sold all the same.
  await screen.findByText('This customer is over the credit limit or has overdue bills.')
  expect(isOff(/^Save sale/)).toBe(false)
  // The setting changes while the sheet is open, and the save button must follow at once.
  await act(() => preferences.take(async () => ({ creditLimitAction: 'BLOCK' })))
  expect(isOff(/^Save sale/)).toBe(true)
  // What is paid at once is no credit.
  await choose('Cash')
  await type('Cash given', '118')
  expect(isOff(/^Save sale/)).toBe(false)
  // The owner alone may go on, and says why.
  await choose('On credit')
  expect(screen.queryByRole('switch', { name: 'Bill anyway' })).toBeNull()
  act(() => setAtTheTill({ ...RAVI, posRole: 'admin' }))
  await tick('Bill anyway')
  await userEvent.type(screen.getByPlaceholderText('Why? (kept on the bill)'), 'ok')
  // Two letters are no reason yet. The longer text, added to them, is accepted and ends up in the
  // options of the bill.
  expect(isOff(/^Save sale/)).toBe(true)
  await userEvent.type(screen.getByPlaceholderText('Why? (kept on the bill)'), ', pays on Friday')
  await press(/^Save sale/)
  await waitFor(() => expect(sale).toMatchObject({ mode: 'CREDIT', duePaise: TOTAL }))
  const [bill] = await invoices.query().fetch()
  expect(bill?.billOptions).toContain('"creditOverrideReason":"ok, pays on Friday"')
})

// The customer has ₹50 with the shop. A sale of ₹118 can use all of it and one of ₹30 only ₹30.
// Nothing is told where credit is not offered, or in practice mode.
it.each<[Partial<PosRules>, number, string | null]>([
  [{}, TOTAL, '₹50.00'],
  [{}, 30_00, '₹30.00'],
  [{ payModes: ['CASH'] }, TOTAL, null],
  [{ practiceMode: true }, TOTAL, null],
])('names the customer’s money with the shop where all is paid now: %o, %i', async (...given) => {
  const [rules, totalPaise, told] = given
  const ahead = { contact_id: meena.id, invoice_id: null, allocations: '[]' }
  await database.write(() =>
    payments.create({ ...ahead, amount_paise: 5_000, unapplied_paise: 5_000 }),
  )
  keep({ customerId: meena.id })
  await open(rules, totalPaise)
  const words = /^This customer’s money with the shop pays (.+) of this sale/
  if (!told) {
    // Gives the reads time to finish. Without it the words would be absent merely because nothing
    // had been read yet, and the check would prove nothing.
    await act(() => payments.query().fetch())
    expect(screen.queryByText(words)).toBeNull()
    return
  }
  expect(words.exec((await screen.findByText(words)).textContent)?.[1]).toBe(told)
})

// After ₹60 in cash, ₹58 of the ₹118 are open, and the ₹50 on account leave ₹8. With all of it on
// credit, ₹68 remain.
it('asks for nothing that the customer had paid on account, before the sale and after', async () => {
  const ahead = { contact_id: meena.id, invoice_id: null, allocations: '[]' }
  await database.write(() =>
    payments.create({ ...ahead, amount_paise: 5_000, unapplied_paise: 5_000 }),
  )
  keep({ customerId: meena.id })
  await open()
  await tick('Split payment')
  await type('Cash', '60')
  await tick('Rest on credit')
  await screen.findByText('Stays unpaid: ₹8.00')
  await tick('Split payment')
  await choose('On credit')
  await screen.findByText('Already paid on account: ₹50.00')
  await press(/^Save sale/)
  // The finished sale still names the full total as due; the ₹50 are taken off where PaidBox tells
  // what stays unpaid.
  await waitFor(() => expect(sale).toMatchObject({ mode: 'CREDIT', duePaise: TOTAL }))
  cleanup()
  const nothing = () => {}
  showScreen(
    <PaidBox
      sale={sale!}
      printAfterPay="never"
      onRecord={nothing}
      onPrint={nothing}
      onCode={nothing}
      onClose={nothing}
    />,
  )
  await screen.findByText('Stays unpaid: ₹68.00')
  screen.getByText('Already paid on account: ₹50.00')
})

// The reference decides the advice. An advance on a sale order is used by billing from that order,
// while one with another reference pays whatever is put on credit.
it.each([
  ['SO/26-27/0004', /make the bill there: only the rest is to pay\.$/],
  ['Tapti Finance · Booking Meena', /put that much on credit: the advance pays it by itself\.$/],
])('tells how an advance on %s is used', async (reference, words) => {
  const ahead = { contact_id: meena.id, invoice_id: null, allocations: '[]', is_advance: true }
  await database.write(() =>
    payments.create({ ...ahead, reference, amount_paise: 5_000, unapplied_paise: 5_000 }),
  )
  keep({ customerId: meena.id })
  await open()
  await screen.findByText(words)
})

// Walks through the states of a split in turn: one part only, parts that fall short, the rest on
// credit, a part that cannot be read, and parts that fit.
it('splits a payment, with a rest on credit or without', async () => {
  keep({ customerId: meena.id })
  await open()
  await tick('Split payment')
  expect(isOff(/^Save sale/)).toBe(true)
  await type('Cash', '100')
  expect(screen.getByText('Use two different ways to pay, or turn Split off.')).toBeTruthy()
  // ₹100 and ₹10 are two ways but only ₹110, so the complaint changes from the ways to the sum.
  // Credit then takes the remaining ₹8.
  await type('UPI', '10')
  expect(screen.getByText('The parts must add up to exactly ₹118.00.')).toBeTruthy()
  await tick('Rest on credit')
  expect(screen.getByText('Stays unpaid: ₹8.00')).toBeTruthy()
  expect(isOff(/^Save sale/)).toBe(false)
  // Ten rupees and a half are not to vanish from the bill.
  await type('UPI', ',50')
  expect(screen.getByText(/^Type the amount in rupees, like/)).toBeTruthy()
  expect(isOff(/^Save sale/)).toBe(true)
  await tick('Rest on credit')
  await userEvent.clear(screen.getByLabelText('UPI'))
  // ₹100 and ₹18 fit exactly, yet saving waits until somebody confirms that the money has come.
  await type('UPI', '18')
  expect(isOff(/^Save sale/)).toBe(true)
  expect(screen.getByText('Tick above once the money is here.')).toBeTruthy()
  await tick('I have received all the parts')
  expect(screen.queryByText('Tick above once the money is here.')).toBeNull()
  await press(/^Save sale/)
  await waitFor(() => expect(sale).toMatchObject({ mode: 'CASH', split: true, changePaise: 0 }))
  expect(await taken()).toEqual([
    ['CASH', 10_000],
    ['UPI', 1800],
  ])
})

// The page is told ₹117 while the cart comes to ₹118. The first press takes no money and names the
// right sum, and cash must be given again because ₹117 is now too little.
it('takes nothing for a bill that comes to another total than the customer was told', async () => {
  await open({}, TOTAL - 100)
  await press('Exact')
  await press('Save sale ₹117.00')
  expect(await screen.findByText('The bill comes to ₹118.00')).toBeTruthy()
  expect([sale, await taken()]).toEqual([null, []])
  await press('Exact')
  await press('Save sale ₹118.00')
  await waitFor(() => expect(sale).toMatchObject({ totalPaise: TOTAL }))
  // One bill after two presses: the second try does not add another.
  expect([await billCount(), await taken()]).toEqual([1, [['CASH', TOTAL]]])
})

it('asks whether the card has paid the sum that the bill comes to, and not the one before', async () => {
  await open({}, TOTAL - 100)
  await choose('Card')
  await tick('I have received ₹117.00')
  await press('Save sale ₹117.00')
  await screen.findByRole('button', { name: 'Save sale ₹118.00' })
  // The tick was given for ₹117 and does not count for ₹118, so the cashier has to look at the
  // card payment again.
  expect(isOff('Save sale ₹118.00')).toBe(true)
  await tick('I have received ₹118.00')
  await press('Save sale ₹118.00')
  await waitFor(async () => expect(await taken()).toEqual([['CARD', TOTAL]]))
})

it('sells at the price that the customer was told, though the owner changes it meanwhile', async () => {
  await open()
  await press('Exact')
  // Five soaps at the new ₹99 would come to ₹584.10 with tax. The sale keeps to the ₹118 that was
  // on the page.
  await act(() => updateProduct(soap, { sellingPricePaise: 9900 }))
  await press('Save sale ₹118.00')
  await waitFor(() => expect(sale).toMatchObject({ totalPaise: TOTAL }))
  expect(await taken()).toEqual([['CASH', TOTAL]])
})

// Practice follows the same rules as a real sale up to the save, and being asked for a customer is
// one of them. Choosing Walk-in counts as an answer.
it('writes nothing in practice, and waits for a customer where one is always asked for', async () => {
  await open({ practiceMode: true, askCustomer: 'always' })
  await choose('UPI')
  await tick('I have received ₹118.00')
  expect(screen.getByText('Choose a customer or Walk-in first.')).toBeTruthy()
  expect(isOff(/^Save sale/)).toBe(true)
  await press('Walk-in')
  await press(/^Save sale/)
  expect(sale).toMatchObject({ invoiceId: null, number: null, totalPaise: TOTAL })
  // The one customer is Meena from the setup: practice does not write a walk-in record either.
  expect([await billCount(), await customers.query().count()]).toEqual([0, 1])
})
