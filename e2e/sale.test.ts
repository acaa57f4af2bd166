import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import type { Device } from './Device'
import { test } from './test'

interface Booked {
  id: string
  totalPaise: number
  balanceDuePaise: number
}

interface Taken {
  source: string
  amountPaise: number
  unappliedAmountPaise: number
}

/** What the server's books hold, the oldest first. */
async function books(server: string) {
  const { accessToken } = await signInToDemo(server)
  const read = async <T>(path: string): Promise<T[]> => {
    const reply = await fetch(`${server}/api/v1${path}?limit=100`, {
      headers: { authorization: `Bearer ${accessToken}` },
    })
    const { data } = (await reply.json()) as { data: { items: T[] } }
    return data.items.toReversed()
  }
  const [bills, payments] = await Promise.all([read<Booked>('/invoices'), read<Taken>('/payments')])
  return {
    bills: bills.map(({ totalPaise, balanceDuePaise }) => [totalPaise, balanceDuePaise]),
    payments: payments.map(({ source, amountPaise, unappliedAmountPaise }) => [
      source,
      amountPaise,
      unappliedAmountPaise,
    ]),
  }
}

async function unlock(till: Device): Promise<void> {
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')
  await till.sees('New sale')
}

/** Two soaps, a packet of biscuits and half a kilo of sugar: 100 rupees, and 18 per cent on top. */
async function fillCart(till: Device): Promise<void> {
  await till.type('Scan or search', 'soap')
  await till.press('Soap')
  await till.press('Soap')
  await till.type('Scan or search', '')
  await till.page.getByLabel('Scan or search').focus()
  await till.scan('8900000100019')
  await till.type('Scan or search', 'sugar, loose')
  await till.press('Sugar, loose')
  await till.type('How much (KGS)?', '0.5')
  await till.press('Add')
  await till.type('Scan or search', '')
}

async function sellAll(till: Device, isOnline: boolean): Promise<void> {
  await fillCart(till)
  await till.sees('Subtotal', 'GST', 'Total')
  await till.press('Pay ₹118.00')
  await till.type('Cash given', '500')
  await till.sees('Change to give: ₹382.00')
  await till.press('Save sale ₹118.00')
  await till.sees('Sale saved', 'Change to give: ₹382.00')
  await till.press('New sale')

  await fillCart(till)
  await till.press('Hold')
  await till.press('Held (1)')
  await till.press(/^Walk-in · 3 items/)
  await till.press('Pay ₹118.00')
  await till.press('UPI')
  if (isOnline) {
    await till.press('Show QR')
    await till.sees('Confirm only when the money has arrived.')
    await till.press('Received')
  } else {
    await till.press('I have received ₹118.00')
    await till.press('Save sale ₹118.00')
  }
  await till.press('New sale')

  await fillCart(till)
  await till.press('Pay ₹118.00')
  await till.press('Split payment')
  await till.type('Cash', '100')
  await till.type('Card', '18')
  await till.press('I have received all the parts')
  await till.press('Save sale ₹118.00')
  await till.press('New sale')

  await fillCart(till)
  await till.press('Pay ₹118.00')
  await till.press('On credit')
  await till.type('Find a customer by name or phone', 'anand canteen')
  await till.press(/^Anand Canteen Services/)
  await till.press('Save sale ₹118.00')
  await till.press('New sale')
}

const BILLS = [
  [11_800, 0],
  [11_800, 0],
  [11_800, 0],
  [11_800, 11_800],
]
const PAYMENTS = [
  ['CASH', 11_800, 0],
  ['UPI', 11_800, 0],
  ['CASH', 10_000, 0],
  ['CARD', 1800, 0],
]

test(
  'a cashier’s day, with a network and without',
  { timeout: 120_000 },
  async ({ open, server }) => {
    const before = await books(server.address)
    const added = async () => {
      const { bills, payments } = await books(server.address)
      return {
        bills: bills.slice(before.bills.length),
        payments: payments.slice(before.payments.length),
      }
    }
    const till = await open('counter', { size: 'tablet', signedIn: true })
    await unlock(till)
    await till.press(/^Menu/)
    await till.press('Shift')
    await till.type('Cash', '1,000')
    await till.press('Open shift')
    await till.press('Close')

    await sellAll(till, true)
    await expect.poll(added, { timeout: 15_000 }).toEqual({ bills: BILLS, payments: PAYMENTS })

    await till.goOffline()
    await sellAll(till, false)
    await fillCart(till)
    await till.restart()
    await unlock(till)
    await till.sees('Pay ₹118.00')
    await till.goOnline()
    await expect.poll(added, { timeout: 20_000 }).toEqual({
      bills: [...BILLS, ...BILLS],
      payments: [...PAYMENTS, ...PAYMENTS],
    })

    await till.press(/^Menu/)
    await till.press('Shift')
    // A thousand to begin with, and 218 in cash on each side of the lost network.
    await till.sees('Cash that should be in the till: ₹1,436.00')
    await till.type('Cash', '1436')
    await till.press('Close shift')
    await till.sees('Shift closed', 'Difference: ₹0.00')
  },
)

test('a till that goes off while it saves has the sale once, or still the cart', async ({
  open,
  server,
}) => {
  const before = await books(server.address)
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  // From the press to the finished sale takes some hundredths of a second.
  const moments = [0, 5, 10, 20, 30, 45, 70, 120]
  for (const moment of moments) {
    await till.type('Scan or search', 'soap')
    await till.press('Soap')
    await till.press('Pay ₹24.00')
    await till.press('₹100.00')
    await till.press('Save sale ₹24.00')
    await till.page.waitForTimeout(moment)
    await till.restart()
    await unlock(till)
    const saved = till.page.getByText('Change to give: ₹76.00')
    const cart = till.page.getByRole('button', { name: 'Pay ₹24.00' })
    await saved.or(cart).first().waitFor()
    if (!(await saved.isVisible())) {
      await till.press('Pay ₹24.00')
      await till.press('₹100.00')
      await till.press('Save sale ₹24.00')
    }
    await till.sees('Change to give: ₹76.00')
    await till.press('New sale')
    await till.sees('Scan or tap an item to start a sale.')
  }
  const added = async () => {
    const { bills, payments } = await books(server.address)
    return [bills.slice(before.bills.length), payments.slice(before.payments.length)]
  }
  await expect
    .poll(added, { timeout: 20_000 })
    .toEqual([moments.map(() => [2400, 0]), moments.map(() => ['CASH', 2400, 0])])
})
