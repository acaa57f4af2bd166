/*
 * Moves one new item through two godowns, a sale, a challan on approval and a return, each on a
 * phone of its own. After the steps that could change the stock, the server is asked for the
 * quantity on hand. The phones share one set of books, so each figure builds on the one before and
 * the order of steps matters.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import type { Device } from './Device'
import { test } from './test'

interface Bills {
  items: { id: string; invoiceNumber: string }[]
}

const CUSTOMER = 'Anand Canteen Services'

/**
 * The button that raises the question often has the same words as the one that confirms it, so the
 * search stays inside the dialog.
 */
async function agree({ page }: Device, button: string): Promise<void> {
  await page.getByRole('alertdialog').getByText(button, { exact: true }).click()
}

async function sell(till: Device, quantity: string, rupees: string): Promise<void> {
  await till.press('Select or add customer')
  await till.press(CUSTOMER)
  await till.press('Add item')
  await till.type('Search items…', 'green')
  await till.press('Green tea')
  await till.type('Quantity of Green tea', quantity)
  await till.press(`Save Invoice · ₹${rupees}.00`)
  // Waits until the form has gone, so that the next step does not begin while the bill is still
  // being saved.
  await till.seesNo(`Save Invoice · ₹${rupees}.00`)
}

test('a day of green tea: whatever is done with it on four phones, the shelf and the books agree', async ({
  open,
  server,
}) => {
  const ask = await asOwner(server.address)
  const { id: productId } = await ask<{ id: string }>('POST', '/products', {
    name: 'Green tea',
    hsnCode: '0902',
    defaultGstRateBps: 500,
    priceIncludesTax: true,
    sellingPricePaise: 200_00,
    purchasePricePaise: 145_00,
  })
  await ask('POST', '/stock-movements', { productId, type: 'OPENING', quantityDelta: '12' })
  // Polled, as a phone's change may reach the server a little later. The figure is for the whole
  // shop, not for one godown.
  const isLeft = (quantity: string) =>
    expect
      .poll(() => ask('GET', `/inventory-items/by-product/${productId}`))
      .toMatchObject({ quantityOnHand: quantity })

  const store = await open('full', { signedIn: true, route: { name: 'godowns' } })
  await store.press('Locations')
  await store.press('Add a godown')
  await store.type('Name', 'Shop')
  await store.press('Main godown — where stock lands when nobody says otherwise')
  await store.press('Add godown')
  await store.press('+ Add godown')
  await store.type('Name', 'Store')
  await store.press('Add godown')
  await store.press('Shop · main')
  await store.press('All stock to Shop')
  await agree(store, 'Put it here')
  await store.sees(/ put into Shop\.$/)
  await store.press('Back')

  const desk = await open('full', { signedIn: true, route: { name: 'stockPro' } })
  await desk.press('Store')
  await desk.type('Add item — name, code or scan', 'green')
  await desk.press('Green tea')
  await desk.type('Quantity (PCS)', '30')
  await desk.press('Add stock')
  await agree(desk, 'Add stock')
  await desk.sees('Done — 1 item recorded.')
  // 12 at the opening and 30 added make 42.
  await isLeft('42')

  await store.press('On the road')
  await store.press('+ Send stock')
  await store.press('Store')
  await store.type('Green tea', '10')
  await store.press('Send 1 item')
  await agree(store, 'Send')
  await store.sees('Store → Shop')
  // Goods on the road still belong to the shop: sending 10 from one godown to the other leaves 42.
  await isLeft('42')

  const till = await open('full', { signedIn: true, route: { name: 'newInvoice' } })
  // 5 at ₹200.00 make ₹1,000.00, with the tax already in the price.
  await sell(till, '5', '1,000')
  await isLeft('37')
  await store.press('Received it')
  await store.press('Yes, all arrived')
  await store.sees('Nothing on the road')
  await isLeft('37')

  const papers = await open('full', { signedIn: true, route: { name: 'challans' } })
  await papers.press('New')
  await papers.press('Choose customer')
  await papers.press(CUSTOMER)
  await papers.press('Add item')
  await papers.type('Search items…', 'green')
  await papers.press('Green tea')
  await papers.type('Qty (PCS) Green tea', '6')
  await papers.press('On approval')
  await papers.press('Save draft')
  await papers.press('Store')
  await papers.press('Dispatch goods')
  await agree(papers, 'Dispatch')
  // Goods out on approval leave the count although they are not sold: 37 less 6 is 31.
  await isLeft('31')
  await papers.press('Goods received back')
  await agree(papers, 'Yes, they are back')
  await isLeft('37')
  await papers.type('Why it is being cancelled', 'Came back')
  await papers.press('Cancel challan')
  await agree(papers, 'Cancel it')
  await papers.sees('Cancelled: Came back')
  // The 6 are back already, so cancelling must not add them a second time and make 43.
  await isLeft('37')

  // Counts on the list to begin with the newest bill, which is the tea just sold.
  const { items } = await ask<Bills>('GET', '/invoices?limit=1')
  const fromInvoice = { serverId: items[0]!.id, label: items[0]!.invoiceNumber }
  const back = { name: 'creditNotes', fromInvoice }
  const returns = await open('full', { signedIn: true, route: back })
  await returns.type('Qty returned', '2')
  await returns.press('Damaged')
  await returns.press('Create draft')
  await returns.press('Issue credit note')
  await agree(returns, 'Issue')
  // 37 and the 2 returned make 39: damaged goods are counted too.
  await isLeft('39')
})
