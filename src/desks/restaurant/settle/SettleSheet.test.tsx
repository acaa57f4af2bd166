/*
 * Settles orders through the sheet as a user would, with a shop from `openShop` as the server, and
 * checks what is billed, refused or asked for. The tests make an order, show `SettleSheet` with
 * its rows, press the buttons and look at the screen or at the invoices on the phone and the
 * server. Two of them replace `fetch` to lose or hold back answers, and put the former one back
 * before they count the bills. The database is reset after each test, so an unfiltered query sees
 * only that test's rows.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { until } from '#test/until'
import { showScreen } from '#test/showScreen'
import { preferences } from '#/billing/preferences'
import { refreshSeller } from '#/billing/seller'
import { eq } from '#/store/clauses'
import { customers, database, invoices, products, restItems, restOrders } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { addCustomer } from '#/store/writes/parties'
import { priceOrder } from '../bills/priceOrder'
import { addDish } from '../orders/dishes'
import { openOrder } from '../orders/openOrder'
import { applyRestaurant } from '../sync/applyRestaurant'
import { pushRestaurant } from '../sync/pushRestaurant'
import { SettleSheet } from './SettleSheet'

const NOW = '2026-12-22T14:30:00Z'
const SLOW = { timeout: 12_000 }

// Registered once for all tests here, before the first `syncNow`, so that a sync also pushes and
// applies the restaurant's rows.
addSyncSteps({ pushRestaurant, applyRestaurant })

// Only `Date` is faked, and it stands still at `NOW`. Timers stay real, since `waitFor`, the
// `findBy` queries and timeouts in the code under test need time to pass.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  await database.reset()
})

/** An order of a shop that sells one dish. */
async function takeaway() {
  const { make, send } = await openShop('restaurant', NOW)
  // GST is in basis points and prices are in paise: 500 is 5% and 100_00 is ₹100.00, so one thali
  // comes to ₹105.00 on a bill.
  const dish = { name: 'Thali', hsnCode: '996331', defaultGstRateBps: 500 }
  await make('/products', { ...dish, sellingPricePaise: 100_00 })
  await syncNow()
  const [thali] = await products.query().fetch()
  if (!thali) throw new Error('The dish is not on the phone.')
  const { id } = await openOrder({ orderType: 'TAKEAWAY' })
  return { make, send, thali, id }
}

// The first press is made on rows that are out of date and must be refused without a bill. The
// second sheet gets the rows as they are after that refusal and bills only what is left: 1 thali,
// ₹100.00 + 5% = ₹105.00.
it('does not bill what another till has just cancelled', async () => {
  const { send, thali, id } = await takeaway()
  await addDish({ id }, thali, '2')
  await addDish({ id }, thali, '1')
  await syncNow()
  // A function, not a list: each `settle` has to read the rows as they stand at that moment.
  const dishes = () => restItems.query(eq('order_id', id)).fetch()
  const cancelled = { id: (await dishes())[0]?.id, status: 'VOID', voidReason: 'Spilled' }
  // Goes straight to the server, as from another till. No sync follows, so the phone still holds
  // both dishes when the sheet opens.
  await send('POST /restaurant/sync', { orders: [], kots: [], items: [cancelled] })

  const onSettled = vi.fn()
  const settle = async () => {
    const sheet = { visible: true, app: null, online: true, onClose: vi.fn(), onSettled }
    const order = await restOrders.find(id)
    const user = showScreen(<SettleSheet {...sheet} order={order} items={await dishes()} />)
    await user.click(screen.getByRole('radio', { name: 'Take the payment later, on the bill' }))
    await user.click(screen.getByRole('button', { name: 'Make the bill and free the table' }))
  }
  await settle()
  await screen.findByText(/^This order has just changed/, undefined, SLOW)
  expect(onSettled).not.toHaveBeenCalled()
  // The first sheet has to go, or two buttons of the same name would be on the screen and
  // `getByRole` would throw.
  cleanup()
  await settle()
  await waitFor(() => expect(onSettled).toHaveBeenCalledOnce(), SLOW)
  expect((await invoices.query().fetch()).map((bill) => bill.totalPaise)).toEqual([105_00])
})

// `warned` is filled in the order of the steps: nothing chosen, UPI, coupon typed, cash, cash
// handed over. Only the third and fourth are true: a coupon alone with a way of paying brings the
// warning, and typing the cash handed over ends it.
it('warns of a payment for a total from which a coupon is still to come off', async () => {
  const { thali, id } = await takeaway()
  await addDish({ id }, thali, '2')
  const sheet = { visible: true, app: null, online: true, onClose: vi.fn(), onSettled: vi.fn() }
  const items = await restItems.query(eq('order_id', id)).fetch()
  const user = showScreen(
    <SettleSheet {...sheet} order={await restOrders.find(id)} items={items} />,
  )
  const isWarned = () => screen.queryByText(/not taken off the total above yet/) !== null
  const warned = [isWarned()]
  await user.click(screen.getByRole('radio', { name: 'Paid by UPI' }))
  warned.push(isWarned())
  await user.type(screen.getByLabelText('Coupon code'), 'DIWALI50')
  warned.push(isWarned())
  await user.click(screen.getByRole('radio', { name: 'Paid in cash' }))
  warned.push(isWarned())
  // The change to give back is told then.
  await user.type(screen.getByLabelText('Cash handed over in rupees'), '500')
  warned.push(isWarned())
  expect(warned).toEqual([false, false, true, true, false])
})

// Three sheets follow one another for the same order: one whose answer is lost, one offline, and
// one online with another way of paying. The last press must bring back the first bill, 2 ×
// ₹100.00 + 5% = ₹210.00 by UPI, and not make a second one in cash.
it('after a lost answer it asks the server again, whatever was typed, and bills the table once', async () => {
  const { send, thali, id } = await takeaway()
  await addDish({ id }, thali, '2')
  const onSettled = vi.fn()
  const show = async (online: boolean) =>
    showScreen(
      <SettleSheet
        visible
        order={await restOrders.find(id)}
        items={await restItems.query(eq('order_id', id)).fetch()}
        app={null}
        online={online}
        onClose={vi.fn()}
        onSettled={onSettled}
      />,
    )
  const settle = () => screen.getByRole('button', { name: 'Make the bill and free the table' })

  const server = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The server handles the request before the error is thrown, so the bill exists there while
    // the phone sees only a broken connection.
    const answer = await server(url, init)
    if (url.endsWith('/settle')) throw new TypeError('lost')
    return answer
  })
  const first = await show(true)
  await first.type(screen.getByLabelText(/^Tip in rupees/), '20')
  await first.click(screen.getByRole('radio', { name: 'Paid by UPI' }))
  await first.click(settle())
  await screen.findByText(/^The answer got lost/, undefined, SLOW)
  cleanup()

  // The form is empty again, and the line is gone: this phone alone would bill the table a second time.
  await show(false)
  await screen.findByText(
    'The server may have billed this table already. Connect, and press again.',
  )
  expect(settle()).toHaveProperty('disabled', true)
  cleanup()

  vi.stubGlobal('fetch', server)
  const again = await show(true)
  await again.click(screen.getByRole('radio', { name: 'Paid in cash' }))
  await again.click(settle())
  await waitFor(() => expect(onSettled).toHaveBeenCalledOnce(), SLOW)
  await screen.findByText(
    'Your first press was booked: ₹210.00 by UPI. If it was paid otherwise, correct the payment on the bill.',
  )
  // Counted on the server, where a second bill would show even if the phone knew of only one.
  const { data } = await send<{ items: { totalPaise: number }[] }>('GET /invoices')
  expect(data.items.map(({ totalPaise }) => totalPaise)).toEqual([210_00])
  expect((await restOrders.find(id)).status).toBe('BILLED')
})

// In the first case each request fails at once; in the second it gets no answer at all, so only a
// time limit in the code can end the wait. Both must come to one bill: 4 × ₹135.00 + 2 × ₹50.00 =
// ₹640.00, and with 5% GST ₹672.00.
it.each([
  ['fails', true],
  ['swallows everything', false],
])(
  'a table is paid on a network that %s, and is in the books once',
  async (_, isTold) => {
    const { make, send } = await openShop('restaurant', NOW)
    const dish = { hsnCode: '996331', defaultGstRateBps: 500 }
    await make('/products', { ...dish, name: 'Thali', sellingPricePaise: 135_00 })
    await make('/products', { ...dish, name: 'Lassi', sellingPricePaise: 50_00 })
    await syncNow()
    const { id } = await openOrder({ orderType: 'TAKEAWAY' })
    for (const [name, qty] of [
      ['Thali', '4'],
      ['Lassi', '2'],
    ] as const) {
      await addDish({ id }, (await products.query(eq('name', name)).fetch())[0]!, qty)
    }
    await syncNow()
    const [order, items] = [await restOrders.find(id), await restItems.query().fetch()]
    const server = globalThis.fetch
    const late: (() => Promise<unknown>)[] = []
    vi.stubGlobal(
      'fetch',
      (url: string, init?: RequestInit) =>
        new Promise((answer, fail) => {
          // The request is kept, not sent, so that it can reach the server later. In the failing
          // case the promise is already rejected by then, and the late answer changes nothing for
          // its caller.
          late.push(() => server(url, init).then(answer))
          if (isTold) fail(new TypeError('Failed to fetch'))
        }),
    )
    const onSettled = vi.fn()
    const sheet = { visible: true, app: null, online: true, onClose: vi.fn(), onSettled }
    const user = showScreen(<SettleSheet {...sheet} order={order} items={items} />)
    const settle = () =>
      user.click(screen.getByRole('button', { name: 'Make the bill and free the table' }))
    await user.click(screen.getByRole('radio', { name: 'Paid in cash' }))
    const tip = screen.getByLabelText(/^Tip in rupees/)
    // With a tip the order cannot be billed without the server, as the message below says. Once
    // the field is cleared, the next press can be.
    await user.type(tip, '30')
    await settle()
    await screen.findByText(
      "The server doesn't answer. Leave out tip, charges, coupon and points to bill now.",
      undefined,
      SLOW,
    )
    for (const ok of screen.getAllByRole('button', { name: 'OK' })) await user.click(ok)
    await user.clear(tip)
    // `performance.now` is not faked and goes on, while `Date` stands still and would measure 0.
    // The second press may not take 6 seconds, though the server is still out of reach.
    const pressedAt = performance.now()
    await settle()
    await waitFor(() => expect(onSettled).toHaveBeenCalledOnce(), SLOW)
    expect(performance.now() - pressedAt).toBeLessThan(6000)

    // What was under way gets there after all, and then the line is back.
    vi.stubGlobal('fetch', server)
    // Sends what was held back, in the order in which it was asked for. None of it may add a
    // second bill to the one the phone has made.
    for (const arrive of late) await arrive()
    const inBooks = async () =>
      (await send<{ items: object[] }>('GET /invoices')).data.items as Record<string, unknown>[]
    // Not awaited: `until` repeats its check until the books hold the one bill, paid in full.
    void syncNow()
    await until(async () =>
      expect(await inBooks()).toMatchObject([{ totalPaise: 672_00, balanceDuePaise: 0 }]),
    )
    expect((await invoices.query().fetch()).map((bill) => bill.totalPaise)).toEqual([672_00])
  },
  60_000,
)

// The order carries only a phone number, written with a space, and must still be matched to the
// contact. 2 × ₹100.00 + 5% = ₹210.00 is more than the ₹150.00 the shop lends him, so the button
// is off before a way of paying is picked, and paying by UPI turns it on.
it('lets a guest whom the shop knows by his number pay later only as far as it lends', async () => {
  const { send, make, thali } = await takeaway()
  await send('PUT /business-preferences', { creditLimitAction: 'BLOCK' })
  await preferences.refresh()
  const guest = { displayName: 'Kiran', phone: '9825012345', stateCode: '24' }
  await make('/contacts', { ...guest, creditLimitPaise: 150_00 })
  await syncNow()
  const { id } = await openOrder({ orderType: 'TAKEAWAY', customerPhone: '98250 12345' })
  await addDish({ id }, thali, '2')
  const [order, items] = [
    await restOrders.find(id),
    await restItems.query(eq('order_id', id)).fetch(),
  ]
  const priced = await priceOrder(order, items)
  const sheet = { visible: true, app: null, online: true, onClose: vi.fn(), onSettled: vi.fn() }
  const user = showScreen(<SettleSheet {...sheet} order={order} items={items} priced={priced} />)
  await screen.findByText(/They pay now, or the owner lets it through\.$/)
  const settle = () => screen.getByRole('button', { name: 'Make the bill and free the table' })
  expect(settle()).toHaveProperty('disabled', true)
  await user.click(screen.getByRole('radio', { name: 'Paid by UPI' }))
  expect(settle()).toHaveProperty('disabled', false)
})

// 480 × ₹100.00 = ₹48,000.00, and 5% GST brings the bill to ₹50,400.00. The sheet is offline
// throughout, so both the bill and the address have to be made on the phone.
it('asks for the address of whoever gives a party of fifty thousand rupees, and bills it', async () => {
  const { thali, id } = await takeaway()
  await refreshSeller()
  await addDish({ id }, thali, '480')
  const host = await addCustomer({ name: 'Kusum', phone: '9825011223' })
  // The order was opened without a customer; the phone number on its row is what ties it to the
  // host.
  await database.write(async () => {
    ;(await restOrders.find(id)).update({ customer_phone: host.phone })
  })
  const [order, items] = [await restOrders.find(id), await restItems.query().fetch()]
  const onSettled = vi.fn()
  const sheet = { visible: true, app: null, online: false, onClose: vi.fn(), onSettled }
  const priced = await priceOrder(order, items)
  const user = showScreen(<SettleSheet {...sheet} order={order} items={items} priced={priced} />)
  // What the form lacks is said, and typed.
  await user.click(await screen.findByText('By amount'))
  // Each bill has its own payment chips, so the label occurs more than once, and the first belongs
  // to Bill 1. The amounts are left empty, which the press then has to report.
  await user.click(screen.getAllByRole('radio', { name: 'Paid by UPI' })[0]!)
  await user.click(screen.getByRole('button', { name: 'Make the bill and free the table' }))
  await screen.findByText('Type what each guest will pay.')
  await user.click(screen.getByText('One bill'))
  // No save button is pressed for the city: making the bill has to store it too, which the last
  // check reads from the customer.
  await user.type(await screen.findByPlaceholderText('City', undefined, SLOW), 'Nadiad')
  await user.click(screen.getByRole('radio', { name: 'Paid by UPI' }))
  await user.click(screen.getByRole('button', { name: 'Make the bill and free the table' }))
  await waitFor(() => expect(onSettled).toHaveBeenCalledOnce(), SLOW)
  expect((await invoices.query().fetch()).map((bill) => bill.totalPaise)).toEqual([50_400_00])
  expect((await customers.find(host.id)).billingAddress).toMatchObject({ city: 'Nadiad' })
})
