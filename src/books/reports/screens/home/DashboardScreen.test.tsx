/*
 * Tests the home screen by the words it shows, mostly against a shop that `openShop` sets up and
 * the server's own functions fill. Bills and payments are made first, then synced, then the screen
 * is shown and read. Several tests close the screen and open it again, to see what is kept on the
 * phone, what is asked anew, and what another member gets to see. The clock, the caches, the
 * current trade and the phone's database are shared, so they are set or cleared around each test.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { createDraft, issueBill } from '#server/core/bills/bills'
import { cancelBill } from '#server/core/bills/cancel'
import type { Business } from '#server/core/business/business'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { allocate } from '#server/core/payments/apply'
import { takePayment } from '#server/core/payments/take'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { refreshSeller } from '#/billing/seller'
import { clearDeviceCache } from '#/net/cache/deviceCache'
import { setSession } from '#/net/session'
import { setActive } from '#/platform/appState.node'
import { noteUse } from '#/platform/lastUse'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { database, invoices } from '#/store/database'
import { rereadBusiness } from '#/store/sync/business'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { setCurrentTrade } from '#/trade/useTrade'
import { DashboardScreen } from './DashboardScreen'

/**
 * 11:30 in the morning in India, on a Saturday.
 */
const NOW = '2026-04-25T06:00:00Z'

// Only the date is faked: delays and `waitFor` still run on real timers, while the date stands
// still until a test moves it.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  clearQueryCache()
  setCurrentTrade(null)
  await clearDeviceCache()
  await database.reset()
})

/**
 * The screens that may be opened in the tests that use `showHome`; a test names further ones to
 * bring in the parts that depend on them.
 */
const BUILT = ['collection', 'invoices', 'recordPayment']

const showHome = (alsoBuilt: readonly string[] = []) =>
  showScreen(
    <DashboardScreen
      onNewInvoice={() => {}}
      onOpenInvoices={() => {}}
      onOpenInvoice={() => {}}
      canOpen={(key) => [...BUILT, ...alsoBuilt].includes(key)}
      onSelect={() => {}}
    />,
  )

type Shop = Awaited<ReturnType<typeof openShop>>['shop']

/** A month and the next, with nights on which it is another day in London. */
function sellTwoMonths(shop: Shop): void {
  // Rupees become paise and per cent becomes basis points: 250 is kept as 25000 and 18 as 1800.
  const add = (name: string, rupees: number, gst: number) =>
    products(shop).add({
      name,
      hsnCode: '3924',
      isActive: true,
      sellingPricePaise: rupees * 100,
      defaultGstRateBps: gst * 100,
    }).id
  const [bucket, oats] = [add('Bucket', 250, 18), add('Oats', 100, 5)]
  const party = { displayName: 'Kiran', type: 'CUSTOMER', stateCode: '24', isActive: true } as const
  const contactId = contacts(shop).add(party).id
  // Times are given as Indian clock time. The id of the issued bill is returned, so that a payment
  // can be set against it or the bill cancelled.
  const sell = (at: string, line: object, due?: string) => {
    const draft = createDraft(shop, {
      contactId,
      invoiceDate: `${at}:00+05:30`,
      dueDate: due ? `${due}T12:00:00+05:30` : null,
      lines: [line as { quantity: string }],
    })
    return issueBill(shop, draft.id).id
  }
  // The whole payment goes to the one bill, so nothing is left over as an advance.
  const pay = (invoiceId: string, rupees: number, source: 'CASH' | 'UPI', at: string) => {
    const amountPaise = rupees * 100
    const receivedAt = `${at}:00+05:30`
    const { id } = takePayment(shop, { source, amountPaise, contactId, receivedAt })
    allocate(shop, id, [{ invoiceId, amountPaise }])
  }
  // 2 × ₹250 plus 18% is ₹590, sold in March, never paid, and due on 15 April.
  sell('2026-03-31T23:20', { productId: bucket, quantity: '2' }, '2026-04-15')
  // 3 × ₹250 plus 18% is ₹885, paid in full. A quarter past midnight on 1 April in India is 18:45
  // on 31 March in UTC, so a month cut by UTC would lose both the bill and its payment.
  const atNight = sell('2026-04-01T00:15', { productId: bucket, quantity: '3' })
  pay(atNight, 885, 'CASH', '2026-04-01T00:15')
  // 10 × ₹100 less 25% is ₹750, and 5% on top makes ₹787.50, which the bill rounds to ₹788. With
  // ₹300 paid, ₹488 stays open.
  const half = { productId: oats, quantity: '10', discountBps: 2500 }
  pay(sell('2026-04-24T11:00', half, '2026-04-30'), 300, 'UPI', '2026-04-24T11:00')
  // This bill of ₹295 is cancelled, and the sums expected below leave it out.
  cancelBill(shop, sell('2026-04-14T11:00', { productId: bucket, quantity: '1' }), null)
}

const sellOffline = (rupees: number) =>
  act(() =>
    database.write(() => {
      // Written straight into the phone's database as pending, so the sale counts here before the
      // server has heard of it.
      invoices.create({
        customer_id: 'somebody',
        invoice_date: Date.now(),
        total_paise: rupees * 100,
        is_estimate: true,
        sync_status: 'pending',
      })
    }),
  )

it('says of two months what the books say, offline too, and of today what the phone knows', async () => {
  const { shop, goOffline } = await openShop('kirana', NOW)
  sellTwoMonths(shop)
  await syncNow()
  const user = showHome()

  // April's sales: 885 + 788.
  await screen.findByText('₹1,673.00')
  // March had sold nothing by its 25th, and collected nothing.
  expect(screen.getAllByText('nothing to compare with')).toHaveLength(2)
  // It stands there a second time as soon as the list of who is late has come.
  screen.getAllByText('₹1,185.00')
  // All that is still owed: 590 from March and 488 from April.
  screen.getByText('₹1,078.00')
  await screen.findByText('10 days overdue · 1 bill')
  screen.getByText('₹0.00')
  screen.getByText('0 invoices · from this phone')
  // Cash is 885 of the 1,185 collected in April, which is 74.7% and rounds to 75%.
  await screen.findByText('₹885.00 · 75%', {}, { timeout: 5000 })
  await user.click(screen.getByRole('button', { name: 'Fri: ₹788.00' }))
  await screen.findByText('Fri · Sales ₹788.00 · Paid on bills ₹300.00')

  await goOffline()
  await sellOffline(394)
  // ₹394 is half of the ₹788 sold yesterday.
  await screen.findByText('▼ 50% vs yesterday · 1 invoice · from this phone')
  await screen.findByText('1 awaiting sync')

  // Opened anew without a connection.
  cleanup()
  // The device cache is left alone here, so the figures that come back without a connection must
  // come from it.
  clearQueryCache()
  showHome()
  await screen.findByText('₹1,673.00')
  await screen.findByText('₹885.00 · 75%')
  expect(screen.getAllByText(/^As of 25 Apr, 11:30 am · you are offline$/)).toHaveLength(4)
  // Nothing was kept of this month, and the other one's figures do not stand for it.
  await user.click(screen.getByRole('radio', { name: 'Last month' }))
  await screen.findByText(/they will fill in when you are back online/)
  expect(screen.queryByText('₹1,673.00')).toBeNull()

  // Six in the morning of 26 April in India. Becoming active again must make the screen take up
  // the new day, to which yesterday's sale of ₹394 does not belong.
  vi.setSystemTime(new Date('2026-04-26T00:30:00Z'))
  act(() => setActive(true))
  await screen.findByText('0 invoices · from this phone')
})

it('shows a cashier the takings of this phone, and no figure of the books', async () => {
  const { shop, join, goOffline } = await openShop('kirana', NOW)
  sellTwoMonths(shop)
  await syncNow()
  showHome()
  // The owner's figures are read first, so that there is something on the phone which the cashier
  // must not be shown.
  await screen.findByText('₹1,673.00')
  cleanup()

  await setSession(join(shop, 'staff').token, 'for tests')
  // Two minutes pass, so what the owner read is no longer fresh when the cashier opens the screen.
  vi.setSystemTime(Date.now() + 120_000)
  showHome()
  await screen.findByText('Nothing needs you right now.')
  await waitFor(() => expect(screen.queryByText('This month')).toBeNull())
  await goOffline()
  await screen.findByText('0 invoices · from this phone')
  expect(screen.queryByText('₹1,673.00')).toBeNull()
  expect(screen.queryByText('Top items')).toBeNull()
})

it('asks a grocer once a day for the cash in the drawer, and brings it to the server later', async () => {
  const { goOffline, goOnline, send } = await openShop('kirana', NOW)
  setCurrentTrade('kirana')
  await goOffline()
  showHome()
  // A hand is on "New Invoice" already.
  noteUse()
  // Pending updates get a chance to run first; otherwise the question might be missing only
  // because it had not come yet.
  await act(async () => {})
  await database.write(() => {})
  expect(screen.queryByLabelText('Cash in the drawer')).toBeNull()
  cleanup()
  const user = showHome()
  // The comma is refused and the form stays open with a hint. The plain 2500.5 is taken, and
  // reaches the server as 250050 paise.
  await user.type(await screen.findByLabelText('Cash in the drawer'), '2,500')
  await user.click(screen.getByText('Save'))
  await screen.findByText(/^Type the cash in rupees/)
  await user.clear(screen.getByLabelText('Cash in the drawer'))
  await user.type(screen.getByLabelText('Cash in the drawer'), '2500.5')
  await user.click(screen.getByText('Save'))
  await waitFor(() => expect(screen.queryByText('Cash in the drawer')).toBeNull())

  await goOnline()
  await waitFor(async () =>
    expect((await send('GET /cash-day')).data).toMatchObject({
      counted: { day: '2026-04-25', countedPaise: 250_050 },
    }),
  )
  cleanup()
  // Another phone of the shop hears of it, and asks nobody.
  const kept = () => database.kv.get('kirana_cash_open_v1')
  // Without this note the phone has to learn from the server that today's cash was counted.
  await database.kv.remove('kirana_cash_open_v1')
  showHome()
  // Waiting for the note to return makes the next check mean something: by then the phone knows
  // the answer.
  await waitFor(async () => expect(await kept()).toContain('"countedDay":"2026-04-25"'))
  expect(screen.queryByLabelText('Cash in the drawer')).toBeNull()
})

it('says that nothing needs the owner only when everything was read', async () => {
  await openShop('kirana', NOW)
  // Kept so that paths without a prepared answer still reach the shop's server.
  const server = globalThis.fetch
  // Read anew on each request through the function in `answers`, so giving it another value
  // changes the next reply.
  let licences: object = { success: false, error: 'The server is being repaired.' }
  const due = { form: 'GSTR3B', periodLabel: 'Mar 2026', filed: false, optional: false }
  const late = { ...due, key: 'late', dueDate: '2026-04-20', overdue: true, toPayPaise: 2340_00 }
  // Two of the four are to be shown: the late one, and the one due today. The third is filed, and
  // the last is past its day without being marked overdue, so no GSTR-1 may appear.
  const calendar = [
    late,
    { ...due, key: 'today', form: 'CMP08', dueDate: '2026-04-25', overdue: false },
    { ...due, key: 'filed', form: 'GSTR1', dueDate: '2026-05-11', filed: true, overdue: false },
    { ...due, key: 'past', form: 'GSTR1', dueDate: '2026-04-24', overdue: false },
  ]
  const answers = new Map<string, () => object>([
    ['/documents/expiring', () => licences],
    ['/gst-compliance/calendar', () => ({ success: true, data: { items: calendar } })],
    ['/inventory-items/stock-value', () => ({ success: true, data: { itemsNegative: 2 } })],
  ])
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = [...answers].find(([path]) => url.includes(path))?.[1]()
    if (!answer) return server(url, init)
    // An answer that carries `error` goes out as a 500, which leaves its source unknown; a 403
    // would have counted as known.
    return Response.json(answer, { status: 'error' in answer ? 500 : 200 })
  })
  const screens = ['documents', 'gstCompliance', 'inventory']
  // The reorder screen has to be open too, or stock below zero is not asked for.
  const showAll = () => showHome([...screens, 'stockPro:reorder'])

  showAll()
  await screen.findByText('2 item(s) are sold below zero stock')
  screen.getByText('GSTR-3B Mar 2026 — overdue since 20 Apr · ₹2,340.00 to pay')
  screen.getByText('CMP-08 Mar 2026 — due 25 Apr')
  expect(screen.queryByText(/^GSTR-1 /)).toBeNull()
  cleanup()

  // Emptied in place, because the prepared answer holds on to this very array.
  calendar.length = 0
  answers.set('/inventory-items/stock-value', () => ({ success: true, data: { itemsNegative: 0 } }))
  vi.setSystemTime(Date.now() + 120_000)
  const user = showAll()
  await waitFor(() => expect(screen.queryByText(/^GSTR-3B Mar/)).toBeNull())
  await waitFor(() => expect(screen.queryByText(/below zero/)).toBeNull())
  await screen.findByText('Could not load. Tap to try again.')
  // The other sources have nothing to report, but the documents failed, so the all-clear must
  // wait.
  expect(screen.queryByText('Nothing needs you right now.')).toBeNull()

  const licence = { id: '1', name: 'Drug licence', status: 'EXPIRED', daysUntilExpiry: -3 }
  licences = { success: true, data: [licence] }
  await user.click(screen.getByText('Could not load. Tap to try again.'))
  await screen.findByText('Drug licence — Expired 3 days ago')
  cleanup()

  licences = { success: true, data: [] }
  vi.setSystemTime(Date.now() + 120_000)
  showAll()
  await screen.findByText('Nothing needs you right now.')
  cleanup()

  // A shop that does not count its stock sells all of it below zero.
  answers.set('/inventory-items/stock-value', () => ({ success: true, data: { itemsNegative: 9 } }))
  vi.setSystemTime(Date.now() + 120_000)
  // The reorder screen is left out this time, so the 9 items below zero are not mentioned.
  showHome(screens)
  await screen.findByText('Nothing needs you right now.')
})

it('names what the bills of a new shop lack, to whoever may type it', async () => {
  const { shop } = await openShop('pharmacy', NOW)
  // Changes the record on the server, then rereads the business and the seller, since the hint
  // depends on both copies held by the phone.
  const say = async (changes: Partial<Business>) => {
    shop.records<Business>('business').change(shop.id, changes)
    await act(async () => {
      await rereadBusiness()
      await refreshSeller()
    })
  }
  await say({ gstin: '24AAKFS4821M1ZW', address: null, drugLicenseNumber: null })
  setCurrentTrade('pharmacy')
  showHome(['business'])
  await screen.findByText('Missing on your bills: Address, Drug licence number')
  await say({ address: '4 Lake Road, Anand' })
  await screen.findByText('Missing on your bills: Drug licence number')
  const gone = () => waitFor(() => expect(screen.queryByText(/^Missing on/)).toBeNull())
  await say({ drugLicenseNumber: '20-GJ-1' })
  await gone()
  await say({ drugLicenseNumber: null })
  await screen.findByText(/^Missing on/)
  // At a till it is the person behind the PIN who counts.
  const priya = { id: 's2', name: 'Priya', posRole: 'cashier', pin: null, isActive: true } as const
  // Registered before anybody is put at the till, so the till is emptied even if a check in
  // between fails.
  onTestFinished(() => act(() => setAtTheTill(null)))
  act(() => setAtTheTill(priya))
  await gone()
  act(() => setAtTheTill(null))
  await screen.findByText(/^Missing on/)
  // With this section another licence is asked for, and the drug licence, still empty, is no
  // longer named.
  act(() => holdTrade({ industryType: 'retail', sections: ['agri'] }))
  await screen.findByText('Missing on your bills: Fertiliser, pesticide or seed licence')
  // One of the three licences is enough to end the hint.
  await say({ seedLicenceNo: 'GJ-S-7' })
  await gone()
  await say({ address: null })
  await screen.findByText('Missing on your bills: Address')
  // The address is still missing, yet without a GSTIN nothing is asked for.
  await say({ gstin: null })
  await gone()
})

// Each row holds a title, the boxes parted by spaces, and the buttons expected in the order in
// which the test looks for them.
it.each([
  ['a cashier', 'billing.read billing.write payments.write', 'New Invoice, Got paid'],
  ['a stock keeper', 'billing.read purchases.write', 'Scan Document'],
  ['a waiter', 'catalog.read', 'Tables · take orders'],
])('offers %s what they may begin, as soon as the owner allows it', (_who, boxes, tiles) => {
  // The screen is first shown with no boxes and gets them while it stands, so it has to follow the
  // change. As `canOpen` allows everything, only the boxes can hide a button.
  holdTrade({ industryType: 'restaurant', myBoxes: [] })
  showScreen(
    <DashboardScreen
      onNewInvoice={() => {}}
      onOpenInvoices={() => {}}
      onOpenInvoice={() => {}}
      onScanDocument={() => {}}
      canOpen={() => true}
      onSelect={() => {}}
    />,
  )
  act(() => holdTrade({ industryType: 'restaurant', myBoxes: boxes.split(' ') }))
  const offered = ['New Invoice', 'Tables · take orders', 'Scan Document', 'Got paid'].filter(
    (name) => screen.queryByRole('button', { name }) !== null,
  )
  expect(offered.join(', ')).toBe(tiles)
  // "₹0.00 · 0 invoices" was told to a waiter while the shop sold.
  const seesBills = boxes.includes('billing.read')
  expect(screen.queryByText('Sales today') !== null).toBe(seesBills)
  expect(screen.queryByText('Recent Invoices') !== null).toBe(seesBills)
})
