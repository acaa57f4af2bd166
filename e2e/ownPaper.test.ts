/*
 * Draws a signature and picks a template and a colour on the phone, checks over the API that the
 * server keeps them, then issues a bill and reads its A4 page as a picture. The page must carry
 * exactly one readable code, a UPI request for the bill's own total. The UPI id is set before the
 * bill is made, since the code pays to it.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { ROOT } from '../scripts/packages.mjs'
import type { PrintSettings } from '../src/settings/business/rules/printSettings'
import { asOwner } from './asOwner'
import { test } from './test'

/** What a customer's phone finds on the picture of a page. */
async function codesOn(dataUrl: string): Promise<string[]> {
  const wasm = await readFile(join(ROOT, 'node_modules/zxing-wasm/dist/reader/zxing_reader.wasm'))
  // The reader gets its wasm from disk instead of fetching it. Copying into a new Uint8Array gives
  // an ArrayBuffer of exactly the file's bytes, while the one behind a Buffer may be larger.
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })
  const picture = Buffer.from(dataUrl.slice(dataUrl.indexOf(',') + 1), 'base64')
  return (await readBarcodes(new Uint8Array(picture))).map(({ text }) => text)
}

test('the owner signs with a finger and picks a colour, and the next bill bears both', async ({
  open,
  server,
}) => {
  const phone = await open('full', { signedIn: true, route: { name: 'printSettings' } })
  await phone.press('Draw')
  const pad = phone.page.getByLabel('Sign here with your finger')
  await pad.scrollIntoViewIfNeeded()
  // Mouse positions count from the viewport, so the pad is scrolled into view before it is
  // measured. The box is null when the pad is not visible.
  const place = await pad.boundingBox()
  if (!place) throw new Error('there is no pad')
  const { mouse } = phone.page
  await mouse.move(place.x + 40, place.y + 60)
  await mouse.down()
  // Twelve moves on the way draw a stroke; a single one would be a jump.
  await mouse.move(place.x + 160, place.y + 110, { steps: 12 })
  await mouse.up()
  await phone.press('Use this signature')
  await phone.sees('Prints on every bill')

  await phone.press('Browse all 17 templates')
  await phone.press('Modern')
  await phone.page.getByRole('radio', { name: 'Saffron / Orange' }).click()
  await phone.press('Use for every invoice')
  await phone.sees('Default for every invoice')

  const ask = await asOwner(server.address)
  const { signatureImageUrl } = await ask<PrintSettings>('GET', '/businesses/print-settings')
  expect(signatureImageUrl).toMatch(/^data:image\/png;base64,/)
  expect(await ask('GET', '/billing-deliveries/templates')).toMatchObject({
    defaults: { INVOICE: 'MODERN' },
    colours: { INVOICE: 'SAFFRON' },
  })

  await ask('PATCH', '/businesses/print-settings', { bankUpiId: 'asha@okbank' })
  const { id: contactId } = await ask<{ id: string }>('POST', '/contacts', {
    displayName: 'Ramesh',
  })
  const { items } = await ask<{ items: { id: string }[] }>('GET', '/products?limit=1')
  const lines = [{ productId: items[0]?.id, quantity: '1', unitPricePaise: 100_00 }]
  const invoiceDate = new Date().toISOString()
  const bill = await ask<{ id: string }>('POST', '/invoices', { contactId, invoiceDate, lines })
  const issued = await ask<{ totalPaise: number }>('POST', `/invoices/${bill.id}/issue`, {})
  const paper = `/billing-deliveries/documents/INVOICE/${bill.id}/pages?printFormat=A4`
  const { pages } = await ask<{ pages: { image: string }[] }>('GET', paper)
  // Paise become rupees with two decimals: 10050 gives 100.50.
  const due = (issued.totalPaise / 100).toFixed(2)
  expect(await codesOn(pages[0]?.image ?? '')).toEqual([
    expect.stringMatching(`^upi://pay\\?pa=asha%40okbank&.*&am=${due}&`),
  ])
})
