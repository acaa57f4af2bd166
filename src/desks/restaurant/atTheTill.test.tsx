/*
 * Checks that a cashier's limits hold for a running restaurant order as they do in the cart, for
 * cut dishes as well as discounts. `till` builds a shop with a manager, a cashier and an order
 * already sent to the kitchen; `show` renders that order beside the manager's question, and
 * `allow` answers the question with the manager's PIN. The test is one long evening: each step
 * works on the quantities and discount left by the one before, so the order of the steps matters.
 */
import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { pinOf, posStaff } from '#server/core/team/posStaff'
import { setSession } from '#/net/session'
import { goesUnasked, OVER_ANY_CAP_BPS } from '#/sell/till/staff/approvals'
import { goUnasked, leaveTill, setAtTheTill } from '#/sell/till/staff/atTheTill'
import { keep } from '#/sell/till/staff/keptStaff'
import { AppLockProvider } from '#/shell/lock/AppLockProvider'
import { ManagerQuestion } from '#/sell/till/staff/ManagerQuestion'
import { defaultPosConfig } from '#/sell/till/rules/defaultPosConfig'
import { eq } from '#/store/clauses'
import { database, products, restItems, restOrders } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { allowDiscount } from './bills/allowDiscount'
import { addDish } from './orders/dishes'
import { openOrder } from './orders/openOrder'
import { sendKot } from './orders/tickets'
import { RunningOrderScreen } from './screens/RunningOrderScreen'
import { applyRestaurant } from './sync/applyRestaurant'
import { pushRestaurant } from './sync/pushRestaurant'

const NOW = '2026-12-22T14:30:00Z'
const SLOW = { timeout: 12_000 }
const ASKS = 'A manager’s PIN is needed for this'

addSyncSteps({ pushRestaurant, applyRestaurant })

// Only `Date` is faked. Timers stay real, or the polling of `waitFor` and `findBy` would stand
// still.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// The approval rule and the person at the till are set outside the database, so resetting that
// alone would not undo them for the next run.
afterEach(async () => {
  goUnasked(() => false)
  setAtTheTill(null)
  vi.useRealTimers()
  await database.reset()
})

/** A till that Meena has unlocked, who may take a tenth off. */
async function till(account: 'owner' | 'staff') {
  const opened = await openShop('restaurant', NOW)
  const { make, shop, join } = opened
  await make('/pos/staff', { name: 'Ravi', posRole: 'manager', pin: '730915' })
  await make('/pos/staff', { name: 'Meena', posRole: 'cashier', pin: '4826' })
  // The kept staff carry their PINs, which lets the till check the manager's PIN later without a
  // connection.
  const staff = posStaff(shop)
    .list()
    .map((person) => ({ ...person, pin: pinOf(person) }))
  await keep(shop.id, staff)
  const member = account === 'owner' ? opened.owner : join(shop, account)
  await setSession(member.token, 'for tests')
  leaveTill(shop.id, 0)
  const { rules } = defaultPosConfig('restaurant', [])!
  goUnasked((action) => goesUnasked(action, rules, staff), rules.discountCapBps)
  // Guards the set-up: if such a discount went unasked under the default rules, the questions
  // awaited below would never come.
  expect(goesUnasked('discountOverCap', rules, staff, OVER_ANY_CAP_BPS)).toBe(false)
  setAtTheTill(staff.find(({ name }) => name === 'Meena')!)

  for (const [name, sellingPricePaise] of [
    ['Thali', 180_00],
    ['Lassi', 70_00],
  ] as const) {
    await make('/products', { name, sellingPricePaise, hsnCode: '996331', defaultGstRateBps: 500 })
  }
  // The products were made on the server; `addDish` needs them in the local database, where they
  // are looked up by name.
  await syncNow()
  const { id } = await openOrder({ orderType: 'TAKEAWAY' })
  // Lassi goes in twice to get two separate lines, one to reduce and one to cancel. In all: 2 ×
  // ₹180 + 6 × ₹70 + 1 × ₹70 = ₹850.
  for (const [name, qty] of [
    ['Thali', '2'],
    ['Lassi', '6'],
    ['Lassi', '1'],
  ] as const) {
    await addDish({ id }, (await products.query(eq('name', name)).fetch())[0]!, qty)
  }
  await sendKot({ id })
  // Carries the order to the server, which is asked to settle it at the end.
  await syncNow()
  return { ...opened, member, id }
}

const show = (id: string) => {
  cleanup()
  return showScreen(
    <>
      <AppLockProvider>
        <RunningOrderScreen orderId={id} onBack={vi.fn()} onBilled={vi.fn()} />
      </AppLockProvider>
      <ManagerQuestion />
    </>,
  )
}
type User = ReturnType<typeof show>

async function allow(user: User) {
  await screen.findByText(ASKS, undefined, SLOW)
  await user.type(await screen.findByLabelText('PIN'), '730915')
  await user.click(screen.getByRole('button', { name: 'Unlock' }))
  await waitFor(() => expect(screen.queryByText(ASKS)).toBeNull(), SLOW)
}

it.each(['owner', 'staff'] as const)(
  'a cashier gives no more at a table than in the cart, on a till of the %s',
  async (account) => {
    const { id, send, member, goOffline, goOnline } = await till(account)
    const user = show(id)
    // Looks for the button inside the dialog, so that no other Cancel on the screen is pressed.
    const cancelQuestion = async () => {
      await screen.findByText(ASKS, undefined, SLOW)
      await user.click(within(screen.getByRole('dialog')).getByRole('button', { name: 'Cancel' }))
    }
    const reduce = async (dish: string, left: string) => {
      await user.click(await screen.findByText(dish, undefined, SLOW))
      await user.click(await screen.findByRole('radio', { name: 'Spilled' }))
      await user.clear(screen.getByLabelText('New quantity'))
      await user.type(screen.getByLabelText('New quantity'), left)
      await user.click(screen.getByRole('button', { name: 'Reduce the dish' }))
    }
    // Taking two of six Lassi off goes through without a manager.
    await reduce('6 × Lassi', '4')
    await screen.findByText('4 × Lassi', undefined, SLOW)
    // Next to nothing of a dish is a cancelled one.
    await reduce('2 × Thali', '0.01')
    await cancelQuestion()
    // The refused question left the dish as it was.
    expect((await restItems.query(eq('name', 'Thali')).fetch())[0]?.qty).toBe('2')
    cleanup()
    show(id)
    await user.click(await screen.findByText('1 × Lassi', undefined, SLOW))
    await user.click(await screen.findByRole('radio', { name: 'Spilled' }))
    await user.click(screen.getByRole('button', { name: 'Cancel dish' }))
    await allow(user)
    // One is the cancelled Lassi line, the other comes from the two taken off the line of six.
    await waitFor(async () =>
      expect((await restItems.query(eq('status', 'VOID')).fetch()).length).toBe(2),
    )

    const give = async (box: string, typed: string) => {
      await user.click(await screen.findByText('Discount & service charge'))
      const field = await screen.findByLabelText(box)
      await user.clear(field)
      await user.type(field, typed)
      const why = screen.getByLabelText('Why is the discount given?')
      await user.clear(why)
      await user.type(why, 'Late')
      await user.click(screen.getByRole('button', { name: 'Save' }))
    }
    const isClosed = () =>
      waitFor(() => expect(screen.queryByLabelText('Discount %')).toBeNull(), SLOW)
    // What is left is 2 × ₹180 + 4 × ₹70 = ₹640, so ₹64 is exactly the tenth that Meena may give,
    // and one paisa more has to ask.
    await give('Discount ₹', '64')
    await isClosed()
    await give('Discount ₹', '64.01')
    await cancelQuestion()
    await screen.findByText('A manager’s PIN is needed for this much discount.')
    // The form is still open after the refusal; the amount is emptied so that the percentage
    // stands alone.
    await user.clear(screen.getByLabelText('Discount ₹'))
    await user.type(screen.getByLabelText('Discount %'), '25')
    // The manager is there while the line is not.
    await goOffline()
    await user.click(screen.getByRole('button', { name: 'Save' }))
    await allow(user)
    await isClosed()
    await goOnline()
    await act(syncNow)

    // A quarter of that is no quarter of a dinner that comes after it, also once the server has told what it knows.
    const off = { discountBps: 2500, discountPaise: 0 }
    // A quarter of ₹640 is 16000 paise, as the manager allowed, so this resolves without a new
    // question.
    expect(await allowDiscount(id, off, 640_00)).toMatchObject({
      leave: expect.stringContaining(' 2500 16000 '),
    })
    // The expectation is attached before the dialog is answered. Awaiting it here would block,
    // since the call ends only once somebody answers; ₹660 is a quarter of ₹2,640.
    const more = expect(allowDiscount(id, off, 2640_00)).rejects.toThrow(
      'A manager’s PIN is needed',
    )
    await screen.findByText(/₹660\.00/, undefined, SLOW)
    await user.click(within(screen.getByRole('dialog')).getByRole('button', { name: 'Cancel' }))
    await more

    // Another till bills it, which has asked nobody.
    const { data } = await member.send<{ invoices: { id: string }[] }>(
      `POST /restaurant/orders/${id}/settle`,
      { split: 'NONE', payments: [{ mode: 'UPI' }] },
    )
    // ₹640 less ₹160 is ₹480, and 5% GST of ₹24 makes ₹504.
    const bills = await send<{ items: { totalPaise: number }[] }>('GET /invoices')
    expect([data.invoices.length, bills.data.items.map((bill) => bill.totalPaise)]).toEqual([
      1,
      [504_00],
    ])
    expect((await restOrders.find(id)).discountBps).toBe(2500)
  },
)
