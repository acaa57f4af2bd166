import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { test } from './test'

declare global {
  var printedPages: string[] | undefined
}

/** An issued bill of the demo shop, as another counter would have made it. */
async function sellElsewhere(server: string): Promise<string> {
  const { accessToken } = await signInToDemo(server)
  let key = 0
  async function ask<Data>(method: string, path: string, body?: object): Promise<Data> {
    const answer = await fetch(`${server}/api/v1${path}`, {
      method,
      headers: {
        Authorization: `Bearer ${accessToken}`,
        'Content-Type': 'application/json',
        'Idempotency-Key': `receipt-${key++}`,
      },
      ...(body && { body: JSON.stringify(body) }),
    })
    const { data, error } = (await answer.json()) as { data: Data; error?: string }
    if (error) throw new Error(`${path}: ${error}`)
    return data
  }
  const buyer = await ask<{ id: string }>('POST', '/contacts', { displayName: 'રમેશ પટેલ' })
  const soap = { name: 'Neem soap', hsnCode: '3401', sellingPricePaise: 10_000 }
  const { id: productId } = await ask<{ id: string }>('POST', '/products', {
    ...soap,
    defaultGstRateBps: 1800,
  })
  const bill = await ask<{ id: string }>('POST', '/invoices', {
    contactId: buyer.id,
    invoiceDate: '2026-12-22T06:00:00Z',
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
      const pages = (window.top ?? window) as unknown as typeof globalThis
      pages.printedPages = [...(pages.printedPages ?? []), document.body.innerText]
    }
  })
  const printed = () => till.page.evaluate(() => globalThis.printedPages ?? [])

  await till.sees('₹236.00', 'રમેશ પટેલ')
  await till.press('A4')
  const download = till.page.waitForEvent('download')
  await till.press('Share PDF')
  expect((await download).suggestedFilename()).toMatch(/^invoice-.+\.pdf$/)

  await till.goOffline()
  await till.sees(/^Sharing a link, WhatsApp and email need a connection/)
  await till.press('Print')
  await expect.poll(printed).toHaveLength(1)
  const [page = ''] = await printed()
  for (const text of ['TAX INVOICE', 'Neem soap', 'રમેશ પટેલ', '₹236.00']) {
    expect(page).toContain(text)
  }
})
