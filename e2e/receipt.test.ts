/*
 * Checks what comes out when a bill is printed. The first test catches the pages given to the
 * browser's print dialog for a bill made elsewhere; the second reads back the slips that a
 * Bluetooth printer got for the till's own sales. Both go on to print offline and compare that
 * paper with an earlier one.
 */
import { expect } from 'vitest'
import { textsOf } from '../scripts/test/receiptPrinter'
import { asOwner } from './asOwner'
import type { Device } from './Device'
import { ReceiptPrinter } from './ReceiptPrinter'
import { test } from './test'

declare global {
  // TypeScript adds only a var, not a let or const, to the type of globalThis.
  var printedPages: string[] | undefined
}

/** An issued bill of the demo shop, as another counter would have made it. */
async function sellElsewhere(server: string): Promise<string> {
  const ask = await asOwner(server)
  const buyer = await ask<{ id: string }>('POST', '/contacts', { displayName: 'રમેશ પટેલ' })
  const soap = { name: 'Neem soap', hsnCode: '3401', sellingPricePaise: 10_000 }
  const { id: productId } = await ask<{ id: string }>('POST', '/products', {
    ...soap,
    defaultGstRateBps: 1800,
  })
  // The line names no price, so the product's own counts: 2 × ₹100.00 plus 18 per cent is the
  // ₹236.00 looked for on the page.
  const bill = await ask<{ id: string }>('POST', '/invoices', {
    contactId: buyer.id,
    invoiceDate: new Date().toISOString(),
    lines: [{ productId, quantity: '2' }],
  })
  await ask('POST', `/invoices/${bill.id}/issue`, {})
  return bill.id
}

test('a bill of another counter is printed and shared, with and without a connection', async ({
  open,
  server,
}) => {
  const id = await sellElsewhere(server.address)
  const route = { name: 'invoicePreview', id }
  const till = await open('counter', { signedIn: true, route })
  // The print dialog belongs to the system: what it is given is looked at instead.
  await till.page.context().addInitScript(() => {
    window.print = () => {
      // Printing may happen in a frame inside the page; collecting in the top window lets the
      // evaluate below find the text.
      const pages = (window.top ?? window) as unknown as typeof globalThis
      pages.printedPages = [...(pages.printedPages ?? []), document.body.innerText]
    }
  })
  const printed = () => till.page.evaluate(() => globalThis.printedPages ?? [])

  await till.sees('રમેશ પટેલ')
  // As the server prints it on the counter's roll.
  await till.page.getByLabel('Page 1').first().waitFor()
  await till.press('A4')
  // Waits from before the press, or a quick download could be missed.
  const download = till.page.waitForEvent('download')
  await till.press('Share PDF')
  expect((await download).suggestedFilename()).toMatch(/^invoice-.+\.pdf$/)

  // A network without the internet behind it, which no phone notices by itself.
  await till.page.route('**/api/**', (route) => route.abort('connectionfailed'))
  await till.press('A5')
  await till.press('Print')
  await expect.poll(printed).toHaveLength(1)

  await till.goOffline()
  await till.sees(/^Sharing a link, WhatsApp and email need a connection/)
  await till.press('Print')
  await expect.poll(printed).toHaveLength(2)
  // The first paper was made with the API cut off, the second wholly offline; both must carry the
  // same text.
  const [page = '', again] = await printed()
  expect(again).toBe(page)
  for (const text of ['TAX INVOICE', 'Neem soap', 'રમેશ પટેલ', '₹236.00']) {
    expect(page).toContain(text)
  }
})

async function sellSoap(till: Device): Promise<void> {
  await till.type('Scan or search', 'soap')
  await till.press('Soap')
  await till.press('Pay ₹24.00')
  await till.press('₹100.00')
  await till.press('Save sale ₹24.00')
  await till.sees('Change to give: ₹76.00')
}

test('a sale ends with its slip, with and without a network', async ({ open, server }) => {
  const ask = await asOwner(server.address)
  const paid = async () => {
    const { items } = await ask<{ items: { totalPaise: number; balanceDuePaise: number }[] }>(
      'GET',
      '/invoices?limit=2',
    )
    // A balance of zero shows that the cash payment arrived along with its bill.
    return items.map(({ totalPaise, balanceDuePaise }) => [totalPaise, balanceDuePaise])
  }
  const till = await open('counter', { size: 'tablet', signedIn: true })
  const printer = await ReceiptPrinter.at(till.page)
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')

  await till.press(/^Menu/)
  await till.press('Printer')
  await till.press('Find printers')
  await till.press('Bluetooth')
  await till.page.getByRole('switch', { name: 'Open cash drawer on cash sale' }).click()
  await till.press('Print a test slip')
  await till.sees(/^Test slip sent/)
  expect(await printer.slips(58)).toHaveLength(1)
  await till.press('Close')

  const printBill = async () => {
    await till.press('58mm')
    await till.press('Print')
    await till.sees('Slip sent to Bluetooth.')
    // This hands over what came since the last call: the test slip read above is not counted
    // again, so one print must give one slip.
    const slips = await printer.slips(58)
    expect(slips).toHaveLength(1)
    // The cash drawer switch was pressed above and this is the first print of a cash sale, so the
    // drawer opens once.
    expect(slips[0]?.drawerPulses).toBe(1)
    const texts = slips.flatMap(textsOf)
    expect(texts).toEqual(
      expect.arrayContaining(['TOTAL   Rs.24.00', 'Paid by Cash            Rs.24.00']),
    )
    return texts.join('\n')
  }

  // The books take a while: the bill has no number yet, and so no paper.
  let answer = () => {}
  // A promise runs its function at once, so answer is already the real release when the route
  // below is set up. Once it is called, the promise stays fulfilled and later requests pass
  // without waiting.
  const answered = new Promise<void>((done) => {
    answer = done
  })
  await till.page.route('**/api/v1/invoices**', async (route) => {
    await answered
    await route.fallback()
  })
  await sellSoap(till)
  await till.press('Print / share')
  await till.sees('The bill is saved. Its number follows in a moment.')
  expect(await till.page.getByRole('button', { name: 'Print', exact: true }).isDisabled()).toBe(
    true,
  )
  answer()
  const online = await printBill()
  await till.press('Original')
  await till.press('Duplicate')
  await till.press('Print')
  await till.sees('Slip sent to Bluetooth.')
  const copies = await printer.slips(58)
  // The drawer opened with the sale: a bill that is printed again leaves it shut.
  expect(copies.map(({ drawerPulses }) => drawerPulses)).toEqual([0, 0])
  await till.press('Back')

  await till.goOffline()
  await sellSoap(till)
  await till.press('Print / share')
  const offline = await printBill()
  // Only the amounts are compared, because the two slips belong to different sales.
  const figures = (slip: string) => slip.match(/Rs\.[\d.,]+/g)
  expect(figures(offline)).toEqual(figures(online))

  await printer.goOffAfter(600)
  const download = till.page.waitForEvent('download')
  await till.press('Print')
  await till.sees(
    'The printer did not answer. The device has been lost. Sent to your printer app instead.',
  )
  expect((await download).suggestedFilename()).toMatch(/^slip-.+\.bin$/)
  // Called without a number, this lets the printer work again; the broken attempt must not show up
  // as a second slip below.
  await printer.goOffAfter()
  await till.press('Print')
  await till.sees('Slip sent to Bluetooth.')
  expect(await printer.slips(58)).toHaveLength(1)

  await till.goOnline()
  // The offline sale can reach the server only now; both bills are 2400 paise with nothing left to
  // pay.
  await expect.poll(paid).toEqual([
    [2400, 0],
    [2400, 0],
  ])
})
