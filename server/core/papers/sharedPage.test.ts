/*
 * Checks what a customer finds behind a shared link: the sum still to pay, the UPI link that
 * carries it, and a page that fits a phone. The tests go through the server's own routes, from
 * making contacts and goods to opening the share link. The first and last share one partly paid
 * bill, whose sums are worked out in its setup; the last also needs a browser on the machine and
 * is skipped without one.
 */
import { chromium } from 'playwright-core'
import { expect, test } from 'vitest'
import { findBrowser } from './findBrowser'
import type { SlipExtras } from '#/sell/issued/types'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import { bills } from '../bills/bills'
import { savePrintSettings } from '../settings/printSettings'
import { LAYOUTS } from './layouts'

/**
 * Fixed, so that the older bill's due date in February 2027 still lies ahead.
 */
const TODAY = '2026-12-22T06:00:00Z'

/** A bill of ₹4,130, of which ₹1,400 are left; and ₹2,250 of a bill before it, which are due later. */
async function partlyPaid() {
  const server = testShop('kirana', TODAY)
  const { make, send, shop } = server
  savePrintSettings(shop, { bankUpiId: 'jalaram@upi' })
  const contactId = (await make('/contacts', { displayName: 'રમેશભાઈ', stateCode: '24' })).id
  async function sold(sellingPricePaise: number, quantity: string, bill: object) {
    const item = { hsnCode: '8414', defaultGstRateBps: 1800, sellingPricePaise }
    const name = `Ceiling fan of 1200 mm with its regulator, ${sellingPricePaise}`
    const { id: productId } = await make('/products', { name, ...item })
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', { contactId, lines, ...bill })
    await make(`/invoices/${id}/issue`, {})
    return bills(shop).get(id)
  }
  // 1,906.78 with 18% GST comes to ₹2,250.00.
  await sold(1906_78, '1', { invoiceDate: '2026-12-01T06:00:00Z', dueDate: '2027-02-01T06:00:00Z' })
  // 7 at ₹500 is ₹3,500, and with 18% GST ₹4,130.
  const bill = await sold(500_00, '7', { invoiceDate: TODAY })
  const { id } = bill
  const pay = (amountPaise: number) => make('/payments', { source: 'CASH', amountPaise, contactId })
  // This payment is set against the newer bill by name, which leaves ₹2,630.
  const { id: paid } = await pay(1500_00)
  const allocations = [{ invoiceId: id, amountPaise: 1500_00 }]
  await make(`/payments/${paid}/allocate`, { allocations })
  // A seventh of the bill, ₹590, is credited, which leaves ₹2,040.
  await creditBill(send, bill, 1 / 7)
  // Set against no bill, yet it lowers what is asked for: ₹2,040 less ₹640 is the ₹1,400 that the
  // tests expect.
  await pay(640_00)
  const paper = `/billing-deliveries/documents/INVOICE/${id}`
  // Makes a link for the layout and opens it as a customer whose phone is set to Gujarati.
  const open = async (template: string) => {
    const { data } = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, { template })
    const answer = await server.app.request(data.shareUrl, { headers: { 'Accept-Language': 'gu' } })
    return answer.text()
  }
  return { ...server, bill, paper, open }
}

test('slip and page ask for what is left, and name what is owed besides', async () => {
  const { send, paper, open, shop, join, bill } = await partlyPaid()
  // The older bill is a colleague's.
  const salesman = join(shop, 'sales')
  // He may see his own records alone, and the older bill is not among them. The old balance has to
  // be told in full all the same, so both senders must get an equal slip.
  chooseAccess(shop, salesman.id, { recordScope: 'OWN' })
  bills(shop).change(bill.id, { salespersonUserId: salesman.id })
  for (const by of [send, salesman.send]) {
    const { data } = await by<{ slip: SlipExtras }>(`GET ${paper}/preview?printFormat=THERMAL_80`)
    expect(data.slip).toMatchObject({
      stillToPayPaise: 1400_00,
      oldBalance: 'Old balance, besides this bill: ₹2,250.00',
      upiUri: expect.stringContaining('&am=1400.00&'),
    })
  }
  // The part above the document is in the reader's language and the document itself stays in
  // English, so both are looked for. In the page the link's ampersand is escaped, unlike in the
  // slip.
  const page = await open('CLASSICAL')
  expect(page).toMatch(/₹1,400\.00<\/strong>આપવાના બાકી/)
  expect(page).toMatch(/href="upi:[^"]*am=1400\.00&amp;[^"]*">UPI/)
  expect(page).toMatch(/Still to pay<\/td><td class="n">₹1,400\.00.*besides this bill: ₹2,250\.00/s)
})

test('a quotation is paid from its page until it became a bill', async () => {
  const { make, send, shop, app } = testShop('kirana', TODAY)
  savePrintSettings(shop, { bankUpiId: 'jalaram@upi' })
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal', stateCode: '24' })
  const service = await make('/service-items', { name: 'Catering', defaultGstRateBps: 0 })
  const lines = [{ serviceItemId: service.id, quantity: '1', unitPricePaise: 12_000_00 }]
  const { id } = await make('/estimates', { kind: 'QUOTATION', contactId, lines })
  await make(`/estimates/${id}/send`, {})
  // Shares the quotation anew and reads the sum out of its UPI link; undefined means that the page
  // offers no such link.
  const asked = async () => {
    const link = `POST /billing-deliveries/documents/ESTIMATE/${id}/share-link`
    const { data } = await send<{ shareUrl: string }>(link, {})
    const page = await (await app.request(data.shareUrl)).text()
    return /href="upi:[^"]*am=([\d.]+)&amp;/.exec(page)?.[1]
  }
  expect(await asked()).toBe('12000.00')
  await make('/payments', { source: 'UPI', amountPaise: 5000_00, contactId })
  // The ₹5,000 is set against nothing, but is still taken off the ₹12,000.
  expect(await asked()).toBe('7000.00')
  await make(`/estimates/${id}/accept`, {})
  await make(`/estimates/${id}/convert-to-invoice`, {})
  // From here on the invoice is what gets paid, so the old page must not ask for the same money
  // again.
  expect(await asked()).toBeUndefined()
})

test.runIf(findBrowser())(
  'every layout is read on a phone, and nothing lies beside it',
  async () => {
    const { open } = await partlyPaid()
    const browser = await chromium.launch({
      executablePath: findBrowser() ?? '',
      args: ['--no-sandbox'],
    })
    try {
      const page = await browser.newPage({ viewport: { width: 360, height: 740 } })
      const seen = []
      for (const template of Object.keys(LAYOUTS)) {
        await page.setContent(await open(template))
        // A scroll width above the 360 of the viewport means that something sticks out at the
        // side. The second number is the smallest letter size among visible elements that hold
        // text.
        const [width, smallest] = await page.evaluate(() => [
          document.documentElement.scrollWidth,
          Math.min(
            ...Array.from(document.querySelectorAll('body *'))
              .filter((part) => part.checkVisibility() && part.textContent?.trim())
              .map((part) => parseFloat(getComputedStyle(part).fontSize)),
          ),
        ])
        seen.push([template, width, (smallest ?? 0) >= 12])
      }
      // Compared once after the loop, so a failure shows which layouts are wrong and not just the
      // first.
      expect(seen).toEqual(Object.keys(LAYOUTS).map((template) => [template, 360, true]))
    } finally {
      // Closed even if a layout throws, or the browser would be left running.
      await browser.close()
    }
  },
)
