import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '../../scripts/test/shop'
import { showScreen } from '../../scripts/test/showScreen'
import { say } from '#/platform/speech'
import { TakeMoney } from '#/sell/issued/detail/TakeMoney'
import { useIssuedBill } from '#/sell/issued/detail/useIssuedBill'
import { keepShift } from '#/sell/till/shift/keptShift'
import { eq } from '#/store/clauses'
import { database, products, restItems, restOrders } from '#/store/database'
import { registerThisDevice } from '#/store/registerThisDevice'
import { isSyncBusy } from '#/store/sync/busy'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { settleLocal } from '#/desks/restaurant/bills/settleLocal'
import { addDish, addDishes, reduceDish } from '#/desks/restaurant/orders/dishes'
import { openOrder } from '#/desks/restaurant/orders/openOrder'
import { setGuestFlag } from '#/desks/restaurant/orders/orderFacts'
import { sendKot } from '#/desks/restaurant/orders/tickets'
import { wholeBill } from '#/desks/restaurant/rules/tableBill'
import { KitchenScreen } from '#/desks/restaurant/screens/KitchenScreen'
import { TablesScreen } from '#/desks/restaurant/screens/TablesScreen'
import { SettleSheet } from '#/desks/restaurant/settle/SettleSheet'
import { applyRestaurant } from '#/desks/restaurant/sync/applyRestaurant'
import { pushRestaurant } from '#/desks/restaurant/sync/pushRestaurant'

vi.mock('#/platform/speech', () => ({ say: vi.fn(async () => true) }))
/** Whoever is asked whether the guest has paid says yes. */
vi.mock('#/platform/alert', () => ({
  alert: (_title: string, _text: string, buttons: { onPress?: () => void }[] = []) =>
    buttons.at(-1)?.onPress?.(),
}))

const NOW = '2026-12-22T14:30:00Z'
const SLOW = { timeout: 12_000 }
const DAY_MS = 86_400_000
const DISH = { hsnCode: '996331', defaultGstRateBps: 500 }

addSyncSteps({ pushRestaurant, applyRestaurant })

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  await database.reset()
})

interface Paid {
  source: string
  amountPaise: number
}

async function paidWith(send: Awaited<ReturnType<typeof openShop>>['send']): Promise<string[]> {
  const { data } = await send<{ items: Paid[] }>('GET /payments')
  return data.items.map(({ source, amountPaise }) => `${source} ${amountPaise}`).sort()
}

const dishesOf = ({ id }: { id: string }) => restItems.query(eq('order_id', id)).fetch()

/** What a bill's page offers while it is not paid. */
function Bill({ id }: { id: string }) {
  const issued = useIssuedBill(id)
  return issued ? <TakeMoney issued={issued} trade="restaurant" onReceive={undefined} /> : null
}

/** Hall and garden, each with a table 1. */
async function restaurant() {
  const shop = await openShop('restaurant', NOW)
  const tableIds: string[] = []
  for (const name of ['Hall', 'Garden']) {
    const { id: areaId } = await shop.make('/restaurant/areas', { name })
    tableIds.push((await shop.make('/restaurant/tables', { name: '1', seats: 4, areaId })).id)
  }
  await shop.make('/products', { ...DISH, name: 'Thali', sellingPricePaise: 100_00 })
  await syncNow()
  const orderAt = async (table: number, qty: string, name = 'Thali') => {
    const order = await openOrder({ orderType: 'DINE_IN', tableId: tableIds[table] ?? null })
    const [dish] = await products.query(eq('name', name)).fetch()
    await addDish(order, dish!, qty)
    return order
  }
  return { ...shop, orderAt }
}

it('takes the money of an evening without signal, each bill once', async () => {
  const { orderAt, goOffline, goOnline, send } = await restaurant()
  await goOffline()
  for (const [qty, button] of [
    ['4', '₹420.00 paid in cash'],
    ['7', 'Paid by UPI'],
    ['12', 'Paid by card'],
  ] as const) {
    const order = await orderAt(0, qty)
    const [billId] = await settleLocal(order, [wholeBill(await dishesOf(order))])
    const user = showScreen(<Bill id={billId!} />)
    await user.click(await screen.findByRole('button', { name: button }, SLOW))
    await waitFor(() => expect(screen.queryByRole('button', { name: /paid in cash/ })).toBeNull())
    cleanup()
  }
  await goOnline()
  await syncNow()
  await waitFor(
    async () => expect(await paidWith(send)).toEqual(['CARD 126000', 'CASH 42000', 'UPI 73500']),
    SLOW,
  )
  const { data } = await send<{ items: { balanceDuePaise: number }[] }>('GET /invoices')
  expect(data.items.map(({ balanceDuePaise }) => balanceDuePaise)).toEqual([0, 0, 0])
})

it('takes UPI at a table without a signal, and finds who has left without paying', async () => {
  const { shop, make, orderAt, goOffline, goOnline, send } = await restaurant()
  const drawer = { stationName: 'Till', openingFloatPaise: 1_500_00 }
  keepShift(shop.id, (await make('/pos-counter-sessions', drawer)).id)
  await make('/products', { ...DISH, name: 'Biryani', sellingPricePaise: 440_00 })
  await make('/products', { ...DISH, name: 'Kheer', sellingPricePaise: 265_00 })
  await syncNow()
  await goOffline()
  for (const [table, dish, paid] of [
    [0, 'Biryani', 'Paid by UPI'],
    [1, 'Kheer', 'Take the payment later, on the bill'],
  ] as const) {
    const order = await orderAt(table, '1', dish)
    const onSettled = vi.fn()
    const sheet = { visible: true, app: null, online: false, onClose: vi.fn(), onSettled }
    const user = showScreen(
      <SettleSheet
        {...sheet}
        order={await restOrders.find(order.id)}
        items={await dishesOf(order)}
      />,
    )
    const settle = await screen.findByRole('button', { name: 'Make the bill and free the table' })
    expect(settle).toHaveProperty('disabled', true)
    await user.click(screen.getByRole('radio', { name: paid }))
    await user.click(settle)
    await waitFor(() => expect(onSettled).toHaveBeenCalledOnce(), SLOW)
    cleanup()
  }
  await goOnline()
  await syncNow()

  const onBills = vi.fn()
  const cashier = showScreen(
    <TablesScreen onBack={vi.fn()} onOpenOrder={vi.fn()} onKitchen={vi.fn()} onBills={onBills} />,
  )
  await cashier.click(await screen.findByText('₹278.00', undefined, SLOW))
  expect(screen.queryByText('₹462.00')).toBeNull()
  expect(screen.getAllByText(/^Table 1 · /).map((place) => place.textContent)).toEqual([
    'Table 1 · Garden',
  ])
  const [[[billId]]] = onBills.mock.calls as [[[string]]]
  cleanup()
  await showScreen(<Bill id={billId} />).click(
    await screen.findByRole('button', { name: '₹278.00 paid in cash' }, SLOW),
  )
  await syncNow()
  const expected = async () =>
    (await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')).data[0]
  await waitFor(async () => expect(await expected()).toMatchObject({ expectedCashPaise: 1_778_00 }))
  expect(await paidWith(send)).toEqual(['CASH 27800', 'UPI 46200'])
})

it('calls the cook to what is new, and tells two tables of one name apart', async () => {
  const { orderAt } = await restaurant()
  // Billed and never marked ready: it is neither shown nor counted.
  const billed = await orderAt(0, '1')
  await sendKot(billed)
  await settleLocal(billed, [wholeBill(await dishesOf(billed))])
  await sendKot(await orderAt(0, '2'))
  vi.setSystemTime(Date.parse(NOW) + 2 * DAY_MS)
  showScreen(<KitchenScreen onBack={vi.fn()} />)
  await screen.findByText('Show old tickets (1)', undefined, SLOW)
  expect(say).not.toHaveBeenCalled()

  const order = await orderAt(1, '3')
  await setGuestFlag(order, 'ALLERGY: peppercorn corn')
  await sendKot(order)
  const heading = await screen.findByRole('heading', { name: /Table 1 · Garden$/ }, SLOW)
  expect(heading.textContent).toMatch(/^KOT 1 /)
  await screen.findByText('!! ALLERGY: peppercorn corn')
  expect(screen.getByText('3 × Thali')).toBeTruthy()
  expect(vi.mocked(say).mock.calls.map(([sentence]) => sentence)).toEqual(['New kitchen ticket'])
})

const idle = () => waitFor(() => expect(isSyncBusy()).toBe(false), SLOW)

it('the board says since when it has heard nothing, once another phone has sent it tickets', async () => {
  const { goOffline, goOnline, send } = await restaurant()
  vi.setSystemTime(new Date('2026-12-22T20:13:00+05:30'))
  const ticks: (() => void)[] = []
  const every = globalThis.setInterval
  vi.stubGlobal('setInterval', (work: () => void, ms?: number) => {
    if (ms === 15_000) ticks.push(work)
    return every(work, ms)
  })
  const ticketOf = (deviceTag: string, at: string) => {
    const order = { id: deviceTag, orderType: 'TAKEAWAY', tokenNumber: 1, deviceTag, openedAt: at }
    const kot = { id: `of ${deviceTag}`, orderId: order.id, kotNumber: 1, deviceTag, createdAt: at }
    return send('POST /restaurant/sync', { orders: [order], kots: [kot], items: [] })
  }
  // The tablet that this one has replaced sends nothing any more.
  await ticketOf('M6', '2026-10-04T14:30:00Z')
  showScreen(<KitchenScreen onBack={vi.fn()} />)
  const tick = async (seconds = 15) => {
    vi.setSystemTime(Date.now() + seconds * 1000)
    await act(async () => ticks.forEach((work) => work()))
    await idle()
  }
  const says = () => screen.queryByRole('alert')?.textContent
  const quiet = async () => {
    await goOffline()
    for (let n = 0; n < 4; n++) await tick()
  }
  await idle()
  await quiet()
  expect(says()).toBeUndefined()

  await goOnline()
  await ticketOf('M7', NOW)
  await tick(0)
  // Now it is 8:14 pm.
  vi.mocked(say).mockClear()
  await quiet()
  await waitFor(() => expect(says()).toBe('No new tickets since 8:14 pm. Ask the waiters.'))
  expect(say).toHaveBeenCalledOnce()
  await tick()
  expect(say).toHaveBeenCalledOnce()
  // The tablet has slept: it asks first.
  await tick(600)
  expect(says()).toBeUndefined()
  for (let n = 0; n < 3; n++) await tick()
  await waitFor(() => expect(says()).toBe('No new tickets since 8:25 pm. Ask the waiters.'))
  await goOnline()
  for (let n = 0; n < 2; n++) await tick()
  expect(says()).toBeUndefined()
}, 60_000)

it('keeps the butter with its naan, and the tickets of two phones apart', async () => {
  const { orderAt, make, send, goOffline, goOnline } = await restaurant()
  const ids = new Map<string, string>()
  for (const [name, paise] of [
    ['Naan', 45_00],
    ['Butter', 20_00],
  ] as const) {
    const { id: categoryId } = await make('/item-categories', { name: `${name}s` })
    const item = { ...DISH, name, categoryId, sellingPricePaise: paise }
    ids.set(name, (await make('/products', item)).id)
    // By itself the butter would go to the other cook.
    await make('/restaurant/stations', { name, categoryIds: [categoryId], isDefault: false })
  }
  await registerThisDevice()
  await syncNow()
  const named = async (name: string) => (await products.query(eq('name', name)).fetch())[0]!
  await goOffline()
  const order = await orderAt(0, '1')
  const [naan, butter] = [await named('Naan'), await named('Butter')]
  await addDishes(order, [
    { product: naan, qty: '2' },
    { product: butter, qty: '2', isAddOn: true },
  ])
  await sendKot(order)

  // The other phone has not heard of it either.
  const at = { orderId: 'other', kotId: 'kot', status: 'SENT', quantity: '1' }
  await send('POST /restaurant/sync', {
    orders: [
      { id: 'other', orderType: 'TAKEAWAY', tokenNumber: 1, deviceTag: 'M7', openedAt: NOW },
    ],
    kots: [{ id: 'kot', orderId: 'other', kotNumber: 1, deviceTag: 'M7', createdAt: NOW }],
    items: [
      { ...at, id: 'butter', productId: ids.get('Butter'), unitPricePaise: 20_00, comesOn: 'naan' },
      { ...at, id: 'naan', productId: ids.get('Naan'), unitPricePaise: 45_00 },
    ],
  })
  await goOnline()
  await syncNow()
  const board = async () => {
    cleanup()
    showScreen(<KitchenScreen onBack={vi.fn()} />)
    await screen.findByText(/^1 × Butter/, undefined, SLOW)
    const headings = screen.getAllByRole('heading', { name: /^KOT / })
    return {
      headings: headings.map(({ textContent }) => textContent).sort(),
      dishes: screen.getAllByText(/^\d × (Naan|Butter)$/).map(({ textContent }) => textContent),
    }
  }
  expect(await board()).toEqual({
    headings: [
      'KOT 1 M1 · Table 1 · Hall',
      'KOT 1 M7 · Token 1 M7 · Takeaway',
      'KOT 2 M1 · Table 1 · Hall',
    ],
    dishes: ['2 × Naan', '2 × Butter', '1 × Naan', '1 × Butter'],
  })

  const own = (await dishesOf(order)).find(({ name }) => name === 'Naan')!
  await reduceDish(own, '1', 'One is enough')
  await syncNow()
  // Who cancels the naan elsewhere may know nothing of the butter on it.
  const gone = [own.id, 'naan'].map((id) => ({ id, status: 'VOID', voidReason: 'Burnt' }))
  await send('POST /restaurant/sync', { orders: [], kots: [], items: gone })
  await syncNow()
  const left = (await restItems.query(eq('status', 'SENT')).fetch()).map(({ name }) => name)
  expect(left).toEqual(['Thali'])
})
