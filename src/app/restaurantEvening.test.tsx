import { cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '../../scripts/test/shop'
import { showScreen } from '../../scripts/test/showScreen'
import { say } from '#/platform/speech'
import { TakeMoney } from '#/sell/issued/detail/TakeMoney'
import { useIssuedBill } from '#/sell/issued/detail/useIssuedBill'
import { eq } from '#/store/clauses'
import { database, products, restItems } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { settleLocal } from '#/desks/restaurant/bills/settleLocal'
import { addDish } from '#/desks/restaurant/orders/dishes'
import { openOrder } from '#/desks/restaurant/orders/openOrder'
import { setGuestFlag } from '#/desks/restaurant/orders/orderFacts'
import { sendKot } from '#/desks/restaurant/orders/tickets'
import { wholeBill } from '#/desks/restaurant/rules/tableBill'
import { KitchenScreen } from '#/desks/restaurant/screens/KitchenScreen'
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
  const dish = { name: 'Thali', hsnCode: '996331', defaultGstRateBps: 500 }
  await shop.make('/products', { ...dish, sellingPricePaise: 100_00 })
  await syncNow()
  const [thali] = await products.query().fetch()
  const orderAt = async (table: number, qty: string) => {
    const order = await openOrder({ orderType: 'DINE_IN', tableId: tableIds[table] ?? null })
    await addDish(order, thali!, qty)
    return order
  }
  return { ...shop, orderAt }
}

it('takes the money of an evening without signal, each bill once', async () => {
  const { orderAt, goOffline, goOnline, send } = await restaurant()
  await goOffline()
  for (const [qty, total] of [
    ['4', '₹420'],
    ['7', '₹735'],
    ['12', '₹1,260'],
  ] as const) {
    const order = await orderAt(0, qty)
    const [billId] = await settleLocal(order, [wholeBill(await dishesOf(order))])
    const user = showScreen(<Bill id={billId!} />)
    await user.click(await screen.findByRole('button', { name: `${total}.00 paid in cash` }, SLOW))
    await waitFor(() => expect(screen.queryByRole('button', { name: /paid in cash/ })).toBeNull())
    cleanup()
  }
  await goOnline()
  await syncNow()
  const paid = async () => {
    const { data } = await send<{ items: Paid[] }>('GET /payments')
    return data.items.map(({ source, amountPaise }) => `${source} ${amountPaise}`).sort()
  }
  await waitFor(
    async () => expect(await paid()).toEqual(['CASH 126000', 'CASH 42000', 'CASH 73500']),
    SLOW,
  )
  const { data } = await send<{ items: { balanceDuePaise: number }[] }>('GET /invoices')
  expect(data.items.map(({ balanceDuePaise }) => balanceDuePaise)).toEqual([0, 0, 0])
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
