/*
 * Plays an evening in a restaurant with a waiter's phone, a kitchen screen and a guest's browser.
 * Orders go to the kitchen in parts, tables are merged, a dish is cancelled, and the bill is split
 * while offline. The steps share the same tables, so each relies on what was ordered before. At
 * the end the bills on the server are added up dish by dish, to show that nothing was lost or
 * billed twice.
 */
import { expect } from 'vitest'
import { signInAs } from '../scripts/lib/demo'
import { asPerson } from './asOwner'
import type { Device } from './Device'
import { guestMenu } from './guestMenu'
import { test as anyTrade } from './test'

const test = anyTrade.override('trade', 'restaurant')
const OWNER = 'restaurant@demo.shop'

/**
 * Waits for the dish's sheet to close before the next press, which could otherwise land on the
 * sheet.
 */
async function order(phone: Device, ...dishes: RegExp[]): Promise<void> {
  for (const dish of dishes) {
    await phone.press(dish)
    await phone.press('Add to order')
    await phone.seesNo('Add to order')
  }
}

async function openTable(phone: Device, name: string): Promise<void> {
  await phone.press(new RegExp(`^${name}`))
  await phone.press('Open table')
  await phone.sees(`Table ${name}`)
}

/** Of a bill that is split, the other guests do as the first. */
const payLater = ({ page }: Device) =>
  page.getByRole('radio', { name: 'Take the payment later, on the bill' }).first().click()

/** What others have done comes now, and not with the next look at the clock. */
const hear = ({ page }: Device) => page.evaluate(() => dispatchEvent(new Event('online')))

interface Bill {
  invoiceDate: string
  status: string
  totalPaise: number
  tradeFields: { tableOrderId?: string } | null
  lines: { quantity: string; sourceName: string }[]
}

test('an evening, half of it offline: each dish is cooked once and billed once', async ({
  open,
  server,
  data,
  browser,
}) => {
  // Taken before the first order, so that bills from this evening can be told from those the shop
  // already has.
  const began = Date.now()
  const waiter = await open('full', { signedIn: true, route: { name: 'tables' } })
  // The kitchen is set to Gujarati, so its tickets are looked for in that language while the dish
  // names stay as they are.
  const cook = { signedIn: true, route: { name: 'kitchen' }, size: 'tablet', lang: 'gu' } as const
  const kitchen = await open('full', cook)
  await waiter.sees('T1')

  // Starters now, the main course later.
  await waiter.goOffline()
  await openTable(waiter, 'T1')
  await order(waiter, /^Masala papad/, /^Veg manchurian/, /^Paneer butter masala/)
  // Each dish has its own choice of course; the third “2” belongs to the third dish ordered, the
  // paneer.
  await waiter.page.getByRole('radio', { name: '2', exact: true }).nth(2).click()
  await waiter.press('Hold courses 2 and later')
  // Two of the three dishes go now, as the paneer is held.
  await waiter.press('Send KOT (2)')
  await waiter.sees('Held (course 2)')
  await waiter.goOnline()
  await hear(kitchen)
  await kitchen.sees(/^KOT 1 M\d+ · ટેબલ T1$/, /Veg manchurian/)
  await kitchen.seesNo(/Paneer butter masala/)

  // The guests order a lassi by themselves: the main course still waits.
  const { accessToken } = await signInAs(server.address, OWNER)
  const headers = { authorization: `Bearer ${accessToken}` }
  await fetch(`${server.address}/api/v1/restaurant/tables/qr.pdf`, { headers })
  const guest = await browser.newPage()
  await guest.goto(await guestMenu(server.address, data, 'T1'))
  await guest.getByLabel(/Sweet lassi/).selectOption('1')
  await guest.getByRole('button', { name: 'Send the order' }).click()
  await guest.getByText(/^Your order is with the staff/).waitFor()
  await guest.close()
  await hear(waiter)
  await waiter.sees('Guest ordered from the table QR (1 items)')
  await waiter.press('Accept & send KOT')
  // Accepting the guest's lassi must not send the held course along with it.
  await waiter.sees('Held (course 2)')
  await hear(kitchen)
  await kitchen.sees(/Sweet lassi/)
  await kitchen.seesNo(/Paneer butter masala/)

  // A parcel is paid before it is cooked.
  await waiter.press('Back')
  await waiter.press('New takeaway')
  await waiter.press('Start order')
  await order(waiter, /^Jeera rice/)
  await waiter.press('Send KOT (1)')
  await waiter.press('Settle')
  await payLater(waiter)
  await waiter.press('Make the bill and free the table')
  await waiter.sees('₹130.00')
  await waiter.press('Back')
  await hear(kitchen)
  await kitchen.sees(/પાર્સલ$/, /Jeera rice/)

  // Two tables become one, and the allergy comes along.
  await openTable(waiter, 'T2')
  await waiter.type('Allergy (e.g. peanuts)', 'peanuts')
  await order(waiter, /^Dal fry/)
  await waiter.press('Send KOT (1)')
  await waiter.press('Merge with…')
  await waiter.press('Table T1')
  // The allergy was typed at T2 and has to show on the order that is now T1's.
  await waiter.sees('Printed on every KOT: ALLERGY: peanuts')
  await hear(kitchen)
  await kitchen.sees('!! ALLERGY: peanuts')

  await waiter.press(/Veg manchurian/)
  await waiter.press('Guest changed mind')
  await waiter.press('Cancel dish')
  await waiter.sees('Cancelled — Guest changed mind')
  await waiter.press('Send course 2 now')
  await waiter.seesNo('Held (course 2)')
  await hear(kitchen)
  // The manchurian had already gone to the kitchen, so the cook has to be told to stop it.
  await kitchen.sees(/Paneer butter masala/, 'રદ — અટકો')

  // The bill in four, without a line.
  await waiter.goOffline()
  await waiter.press('Settle')
  await waiter.press('Split equally')
  // The split starts with two guests, so two presses make four.
  await waiter.press('+')
  await waiter.press('+')
  await payLater(waiter)
  await waiter.press('Make the bill and free the table')
  // Each guest pays on his own bill: behind one lies the next, and behind the last the tables.
  for (let guest = 1; guest <= 4; guest++) {
    // ₹490.00 in four is ₹122.50 each; the pattern leaves room for shares that are rounded
    // differently.
    await waiter.sees(/^₹12[0-9]\.\d\d$/)
    await waiter.press('Back')
  }
  await waiter.sees('New takeaway')
  await waiter.goOnline()

  const owner = await asPerson(server.address, OWNER)
  const billed = async () => {
    const { items } = await owner<{ items: Bill[] }>('GET', '/invoices?limit=50')
    // Takes bills made from an order, the parcel's among them, and leaves out cancelled ones.
    const made = items.filter(
      ({ status, tradeFields, invoiceDate }) =>
        status === 'ISSUED' &&
        tradeFields?.tableOrderId &&
        // The demo shop has sold on other evenings.
        Date.parse(invoiceDate) >= began,
    )
    const dishes: Record<string, number> = {}
    for (const { sourceName, quantity } of made.flatMap(({ lines }) => lines)) {
      // A dish on a split bill is spread over the four parts, so the parts are summed: four times
      // 0.25 makes 1. Cooked once but billed twice, it would come to 2.
      dishes[sourceName] = (dishes[sourceName] ?? 0) + Number(quantity)
    }
    return {
      bills: made.length,
      paise: made.reduce((sum, bill) => sum + bill.totalPaise, 0),
      dishes,
    }
  }
  // One bill for the parcel and four for the table. The ₹130.00 is the rice, the ₹490.00 the other
  // four dishes; the cancelled manchurian is in neither.
  await expect.poll(billed).toEqual({
    bills: 5,
    paise: 130_00 + 490_00,
    dishes: {
      'Masala papad 1 pc': 1,
      'Paneer butter masala bowl': 1,
      'Sweet lassi glass': 1,
      'Dal fry bowl': 1,
      'Jeera rice plate': 1,
    },
  })
})
