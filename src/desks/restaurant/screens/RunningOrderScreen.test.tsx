/*
 * Runs the order screen against a test shop with a local database and a server that answers its
 * requests. The tests put records on the server, sync them to the phone, act through the screen or
 * the order functions, and sync again to bring both sides together. They cover dishes added after
 * a bill, rights to bill, a lost connection with a split bill, and charging a room.
 */
import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import type { ReactElement } from 'react'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { eq } from '#/store/clauses'
import { database, products, restOrders, restTables } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { holdTrade } from '#/trade/currentTrade'
import { addDish } from '../orders/dishes'
import { openOrder } from '../orders/openOrder'
import { sendKot } from '../orders/tickets'
import { applyRestaurant } from '../sync/applyRestaurant'
import { pushRestaurant } from '../sync/pushRestaurant'
import { KitchenScreen } from './KitchenScreen'
import { RunningOrderScreen } from './RunningOrderScreen'
import { TablesScreen } from './TablesScreen'

const NOW = '2026-12-22T14:30:00Z'
/**
 * Passed to the slower lookups, which wait for database reads and syncs.
 */
const SLOW = { timeout: 12_000 }

// Without these steps syncNow would not carry restaurant orders either way.
addSyncSteps({ pushRestaurant, applyRestaurant })

// Only Date is faked. Timers keep running, so findBy and waitFor can still poll.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  // Clears the phone's records, so no order or table reaches the next test.
  await database.reset()
})

it('leads a waiter who had no signal to what he ordered after the bill', async () => {
  const { make, send } = await openShop('restaurant', NOW)
  const dish = { hsnCode: '996331', defaultGstRateBps: 500, sellingPricePaise: 100_00 }
  await make('/products', { ...dish, name: 'Thali' })
  await make('/products', { ...dish, name: 'Kheer' })
  await make('/restaurant/tables', { name: 'T1', seats: 4, areaId: null })
  await syncNow()
  const named = async (name: string) => (await products.query(eq('name', name)).fetch())[0]!
  const [table] = await restTables.query().fetch()
  const order = await openOrder({ orderType: 'DINE_IN', tableId: table!.id })
  await addDish(order, await named('Thali'), '1')
  await syncNow()

  // Stays on this phone for now: the server knows only the Thali when the next line settles the
  // order there, as another phone would.
  await addDish(order, await named('Kheer'), '2')
  await send(`POST /restaurant/orders/${order.id}/settle`, { split: 'NONE' })
  // Brings the Kheer to an order that is closed by now, which is how it ends up on a new order for
  // the same table.
  await syncNow()
  const user = showScreen(
    <RunningOrderScreen orderId={order.id} onBack={vi.fn()} onBilled={vi.fn()} />,
  )
  await screen.findByText('1 × Thali', undefined, SLOW)
  expect(screen.queryByText('2 × Kheer')).toBeNull()
  await user.click(await screen.findByText('Open the new order', undefined, SLOW))
  await screen.findByText('2 × Kheer', undefined, SLOW)
})

it('offers no bill to who looks after the stock: the server takes none from him', async () => {
  await openShop('restaurant', NOW)
  const order = await openOrder({ orderType: 'TAKEAWAY' })
  // Registered before the rights are changed, so they are put back even if an expectation fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ myBoxes: ['catalog.read', 'inventory.write'] })
  showScreen(<RunningOrderScreen orderId={order.id} onBack={vi.fn()} onBilled={vi.fn()} />)
  await screen.findByRole('button', { name: 'Send KOT' })
  expect(screen.queryByText('Discount & service charge')).toBeNull()
  // Changes the rights under the mounted screen, without showing it again, so the buttons must
  // follow by themselves. act lets React finish that update first.
  act(() => holdTrade({ myBoxes: ['billing.write'] }))
  await screen.findByText('Discount & service charge')
})

it('cooks and bills two guests, after a line that hung', async () => {
  const { make, send } = await openShop('restaurant', NOW)
  for (const [name, sellingPricePaise] of [
    ['Thali', 210_00],
    ['Special thali', 280_00],
  ]) {
    await make('/products', { name, sellingPricePaise, hsnCode: '996331', defaultGstRateBps: 500 })
  }
  await make('/restaurant/tables', { name: 'T1', seats: 4, areaId: null })
  await syncNow()
  const [table] = await restTables.query().fetch()
  const order = await openOrder({ orderType: 'DINE_IN', tableId: table!.id })
  for (const [name, qty] of [
    ['Thali', '2'],
    ['Special thali', '1'],
  ] as const) {
    await addDish(order, (await products.query(eq('name', name)).fetch())[0]!, qty)
  }
  const onBilled = vi.fn()
  // Takes the last screen down first, so that texts from two screens are not found together.
  const show = (screens: ReactElement) => {
    cleanup()
    return showScreen(screens)
  }
  const asOrder = <RunningOrderScreen orderId={order.id} onBack={vi.fn()} onBilled={onBilled} />
  const asTables = (
    <TablesScreen onBack={vi.fn()} onOpenOrder={vi.fn()} onKitchen={vi.fn()} onBills={vi.fn()} />
  )
  const unheard = 'Not in the kitchen yet: no connection. Tell them.'

  // Kept so that the working fetch can be put back once the line is up again.
  const server = globalThis.fetch
  vi.stubGlobal('fetch', async () => Promise.reject(new TypeError('The line hangs.')))
  // The label may be found twice, in the head and among the buttons. Both send the same dishes, so
  // the first will do.
  await show(asOrder).click((await screen.findAllByText('Send KOT (2)', undefined, SLOW))[0]!)
  await screen.findAllByText('KOT 1')
  // Five seconds pass before the screen is shown again, so the ticket is no longer one sent just
  // now.
  vi.setSystemTime(Date.parse(NOW) + 5000)
  show(asOrder)
  // Each dish, and the head, which stays in sight over a long menu.
  expect(await screen.findAllByText(unheard, undefined, SLOW)).toHaveLength(3)
  expect(screen.queryByText(/sent to the kitchen/)).toBeNull()
  show(asTables)
  await screen.findByText(unheard, undefined, SLOW)
  vi.stubGlobal('fetch', server)
  await syncNow()
  await waitFor(() => expect(screen.queryByText(unheard)).toBeNull(), SLOW)

  const user = show(asOrder)
  await user.click(await screen.findByRole('button', { name: 'Settle' }, SLOW))
  await user.click(await screen.findByRole('radio', { name: 'By dishes' }))
  for (const [bill, qty] of [
    [1, '0'],
    [2, '1'],
  ]) {
    // Backspace removes the one digit in the field before the new one is typed. Bill 1 ends with
    // no special thali and bill 2 with one, which leaves both plain thalis on bill 1.
    await user.type(screen.getByLabelText(`Special thali on bill ${bill}`), `{Backspace}${qty}`)
  }
  const guest = (bill: number) => within(screen.getByRole('group', { name: `Bill ${bill}` }))
  // Two thalis at ₹210 make ₹420, and 5% GST adds ₹21, so ₹441. The special thali is ₹280 and ₹14,
  // so ₹294.
  await guest(1).findByText('₹441.00')
  await guest(2).findByText('₹294.00')
  await user.click(guest(1).getByRole('radio', { name: 'Paid by UPI' }))
  await user.click(guest(2).getByRole('radio', { name: 'Paid in cash' }))
  await user.click(screen.getByRole('button', { name: 'Make the bill and free the table' }))
  await waitFor(() => expect(onBilled).toHaveBeenCalledOnce(), SLOW)
  const { data } = await send<{ items: { source: string; amountPaise: number }[] }>('GET /payments')
  // Keyed by the way of paying, because the order in which the server lists payments does not
  // matter here.
  expect(Object.fromEntries(data.items.map((paid) => [paid.source, paid.amountPaise]))).toEqual({
    CASH: 294_00,
    UPI: 441_00,
  })
  show(<KitchenScreen onBack={vi.fn()} />)
  await screen.findByText('Billed', undefined, SLOW)
  // At 61 minutes past the start the billed order has left the kitchen screen, which still listed
  // it before.
  vi.setSystemTime(Date.parse(NOW) + 61 * 60_000)
  show(<KitchenScreen onBack={vi.fn()} />)
  await screen.findByText(/^Nothing waiting/, undefined, SLOW)
})

it('puts a meal on a room once it is sure whose that is', async () => {
  const { make, send } = await openShop('restaurant', NOW)
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'restaurant', sections: ['rooms'] })
  const night = { name: 'Night', sacCode: '996311', sellingPricePaise: 1640_00 }
  const { id: serviceItemId } = await make('/service-items', { ...night, defaultGstRateBps: 500 })
  // Two guests are checked in, so that a charge to the wrong one is possible at all.
  for (const [number, displayName] of [
    ['201', 'Om'],
    ['203', 'Meera'],
  ]) {
    const { id: contactId } = await make('/contacts', { displayName, stateCode: '24' })
    const { id: roomId } = await make('/rooms', { number, serviceItemId, maxGuests: 2 })
    const days = { checkInOn: '2026-12-22', checkOutOn: '2026-12-24' }
    const stay = await make('/room-stays', { contactId, roomId, guests: 1, ...days })
    await send(`POST /room-stays/${stay.id}/status`, { status: 'CHECKED_IN' })
  }
  const thali = { name: 'Thali', hsnCode: '996331', defaultGstRateBps: 500 }
  await make('/products', { ...thali, sellingPricePaise: 210_00 })
  await syncNow()
  const order = await openOrder({ orderType: 'TAKEAWAY' })
  await addDish(order, (await products.query(eq('name', 'Thali')).fetch())[0]!, '1')
  // A dish that is still NEW would keep Charge to room disabled.
  await sendKot(order)
  await syncNow()
  // Reads the record again at each call, as the screen's work changes it in the database.
  const status = async () => (await restOrders.find(order.id)).status
  const user = showScreen(
    <RunningOrderScreen orderId={order.id} onBack={vi.fn()} onBilled={vi.fn()} />,
  )
  // Picks a guest and answers the question that follows. The pattern ties each name to its own
  // room, so Om with room 203 would fail.
  const pick = async (guest: RegExp, answer: string) => {
    await user.click(await screen.findByRole('button', { name: guest }, SLOW))
    const question = within(await screen.findByRole('alertdialog'))
    question.getByText(/^(Om .* room 201|Meera .* room 203)\. This cannot be taken back\.$/)
    await user.click(question.getByRole('button', { name: answer }))
  }
  await user.click(await screen.findByRole('button', { name: 'Charge to room' }, SLOW))
  // Saying no leaves the order open and the picker in place, which is why Meera can be picked next
  // without opening the sheet again.
  await pick(/Om/, 'Not now')
  expect(await status()).toBe('OPEN')
  await pick(/Meera/, 'Charge to room')
  await waitFor(async () => expect(await status()).toBe('BILLED'), SLOW)
})
