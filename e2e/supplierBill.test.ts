/*
 * Brings a photographed supplier's bill through reading, questions and review to a saved purchase,
 * then looks for it on the server. Meanwhile each request of the page is watched, to show that
 * reading the paper calls on no other host.
 */
import { join } from 'node:path'
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

const PHOTO = join(import.meta.dirname, '../server/areas/documents/scan.test.jpg')

test('a photographed bill is saved as its paper has it, read by this device alone', async ({
  open,
  server,
}) => {
  const ask = await asOwner(server.address)
  // The owner's consent is recorded first, before the phone opens the scanner.
  await ask('PUT', '/consent', { purposeCode: 'AI_PROCESSING', granted: true })
  const phone = await open('full', { signedIn: true, route: { name: 'docScan' } })
  const { page } = phone
  const own = new URL(page.url()).origin
  const elsewhere: string[] = []
  page.on('request', (request) => {
    // Addresses such as `blob:` and `data:` stay within the browser and are not counted; only web
    // requests to another origin are.
    if (request.url().startsWith('http') && !request.url().startsWith(own)) {
      elsewhere.push(request.url())
    }
  })

  // Waiting begins before the press that opens the chooser, or its event could be missed.
  const chooser = page.waitForEvent('filechooser')
  await phone.press('Choose a photo or PDF')
  await (await chooser).setFiles(PHOTO)
  await page.getByText('Whole photo').waitFor({ timeout: 90_000 })
  await phone.press('Save')
  await phone.sees(/Neem Soap 100 g/)
  await phone.press('Read this into a bill')
  await phone.sees('How many pieces are in one box of Neem Soap 100 g?')
  await phone.type('Pieces in one pack', '24')
  await phone.press('Next')
  await phone.press('Review & Edit →')
  // 18% of ₹1,350 is ₹243, which gives ₹1,593.
  await phone.sees('Same as the paper', '₹1,350.00 + GST 18% ₹243.00 = ₹1,593.00')
  await phone.press('Save this bill')
  await phone.sees('Back to Purchases')

  const { items } = await ask<{ items: { vendorName: string; totalPaise: number }[] }>(
    'GET',
    '/purchases/bills?search=SSA/2041',
  )
  // Exactly one bill may match. `2_566_50` paise is ₹2,566.50, the total of the whole bill.
  expect(items).toMatchObject([{ vendorName: 'Shakti Soap Agency', totalPaise: 2_566_50 }])
  // One paper, one bill: it is not offered again.
  await expect
    .poll(() => ask<{ data: object[] }>('GET', '/doc-scan/recent').then(({ data }) => data))
    .toEqual([])
  expect(elsewhere).toEqual([])
})
