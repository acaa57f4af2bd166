/*
 * Tests the bill screen as a cashier meets it: pricing and saving with and without a connection,
 * finding an open bill again after a power cut, and pressing a remove button twice. The devices
 * act on the screen, and `booked` asks the server itself what has arrived there. Screens show
 * rupees while the server counts in paise, so ₹300.00 is looked for as 30000.
 */
import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { DRAFT_FILE } from '../src/sell/bill/rules/invoiceDraft'
import type { Device } from './Device'
import { test } from './test'

const BILL = { signedIn: true, route: { name: 'newInvoice' } }

/** What the server's books hold, the newest bill first. */
async function booked(server: string): Promise<number[]> {
  const { accessToken } = await signInToDemo(server)
  const reply = await fetch(`${server}/api/v1/invoices?limit=5`, {
    headers: { authorization: `Bearer ${accessToken}` },
  })
  const { data } = (await reply.json()) as { data: { items: { totalPaise: number }[] } }
  return data.items.map(({ totalPaise }) => totalPaise)
}

async function addItem(device: Device, search: string, item: string): Promise<void> {
  await device.press('Add item')
  await device.type('Search items…', search)
  await device.press(item)
}

async function chooseCustomer(device: Device, name: string): Promise<void> {
  await device.press('Select or add customer')
  await device.press(name)
}

test('a cashier makes a bill, with a connection and without one', async ({ open, server }) => {
  const till = await open('full', BILL)
  await chooseCustomer(till, 'Anand Canteen Services')
  await addItem(till, 'almonds', 'Almonds 100 g')
  await till.sees('Same total on the server ›')
  // Counting starts after the first total has come back, so it covers the edits below and not the
  // adding of the item.
  let asked = 0
  till.page.on('request', (request) => {
    if (request.url().endsWith('/invoices/preview')) asked += 1
  })
  // `type` fills a field in one go, so here it empties the field, and the keyboard then gives one
  // event for each digit. Three at ₹100 make the ₹300.00 expected below.
  await till.type('Quantity of Almonds 100 g', '')
  await till.page.keyboard.type('3', { delay: 50 })
  await till.type('Price for Almonds 100 g', '')
  await till.page.keyboard.type('100', { delay: 50 })
  // The server comes to the same total, a moment after the last key and not at every one.
  await till.sees('Save Invoice · ₹300.00', 'Total (estimate)', 'Same total on the server ›')
  // Six keys; a busy browser may pause between them once, as a person does.
  expect(asked).toBeLessThan(3)
  await till.press('Same total on the server ›')
  await till.sees(/^PRICED BY THE GST ENGINE/)
  await till.press('Save Invoice · ₹300.00')
  await expect.poll(() => booked(server.address)).toContain(30_000)

  const other = await open('full', BILL)
  // The new phone reads the shop before the line goes down.
  await chooseCustomer(other, 'Anand Canteen Services')
  await other.press('Add item')
  await other.sees('AA cells 2 pcs')
  // The item is already on the screen when the line goes down, so pressing it needs no search on
  // the server.
  await other.goOffline()
  await other.press('AA cells 2 pcs')
  await other.sees('Offline — this total is an estimate from this phone.')
  await other.press('Save Invoice · ₹34.00')
  // The bill has left the screen while the phone is still offline. Going online before that would
  // let it be saved over the connection, and the test would show nothing about a bill made without
  // one.
  await other.seesNo('Save Invoice · ₹34.00')
  await other.goOnline()
  await expect.poll(() => booked(server.address)).toContain(3400)
})

test('a bill that was open when the power went is there again', async ({ open }) => {
  const till = await open('full', BILL)
  await chooseCustomer(till, 'Anand Canteen Services')
  await addItem(till, 'almonds', 'Almonds 100 g')
  await till.type('Price for Almonds 100 g', '90')
  // Restarting before the draft is written would lose the price, so the test waits for the file to
  // hold it.
  await till.keeps(DRAFT_FILE, '"price":"90"')
  // A reload keeps the session storage and a power cut does not. Cleared, it leaves the bill to be
  // found from what the phone keeps for good.
  await till.page.evaluate(() => sessionStorage.clear())
  await till.restart()
  await till.sees(/^Picked up where you left off/, 'Anand Canteen Services')
  await till.sees('Save Invoice · ₹90.00')
  await till.press('Start an empty bill instead')
  await till.sees('Select or add customer')
})

test('whoever presses "✕" twice takes one charge off a bill, and one way of payment', async ({
  open,
}) => {
  const till = await open('full', BILL)
  await chooseCustomer(till, 'Anand Canteen Services')
  await addItem(till, 'almonds', 'Almonds 100 g')
  for (const charge of ['+ Freight', '+ Packing', '+ Fitting']) await till.press(charge)
  // A locator looks again at each use, so after a charge is gone the same index means the next
  // button.
  const crosses = till.page.getByRole('button', { name: 'Remove', exact: true })
  const charges = () =>
    till.page
      .getByLabel('Charge name')
      .evaluateAll((boxes) => boxes.map((box) => (box as HTMLInputElement).value))
  // Runs after each of the two presses. The first takes Freight away and moves Packing up under
  // the finger; if the second counted as well, Fitting would be left alone.
  const areTwo = () => expect.poll(charges).toEqual(['Packing', 'Fitting'])
  // The first one is the item's.
  await till.pressTwiceOn(crosses.nth(1), areTwo)

  await till.page.getByRole('switch', { name: 'Paid now' }).click()
  await till.press('Cash ▾')
  // Two presses add UPI and Card to the Cash already there, so taking off the first leaves "UPI +
  // Card".
  for (const _ of [1, 2]) await till.press('+ Add payment type')
  const ways = till.page.getByRole('dialog')
  // The search is kept to the dialog, because the bill behind it has remove buttons of its own.
  await till.pressTwiceOn(ways.locator(crosses).first(), () => till.sees('UPI + Card ▾'))
  await till.press('Done')
  await till.sees('UPI + Card ▾')
  // Looks at the charges once more at the end, so a removal that came late is noticed too.
  await areTwo()
})
