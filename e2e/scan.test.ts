import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { inject } from 'vitest'
import { filmCodes } from './filmCodes'
import { test as base } from './test'

/** Biscuits at ₹35.40 and rice at ₹145. */
const IN_VIEW = ['8900000100019', '8900000100026']

/** A browser whose camera has both packets before it all the time. */
const test = base.extend('browser', { scope: 'worker' }, async ({}, { onCleanup }) => {
  const folder = await mkdtemp(join(tmpdir(), 'till-film-'))
  const film = join(folder, 'packets.y4m')
  await filmCodes(film, IN_VIEW)
  const browser = await chromium.launch({
    executablePath: inject('browser'),
    args: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
  })
  onCleanup(async () => {
    await browser.close()
    await rm(folder, { recursive: true })
  })
  return browser
})

test('the camera adds each packet in view once, and again when it is opened again', async ({
  open,
}) => {
  const till = await open('counter', { signedIn: true })
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')
  // A code that is in view before the shop's items are on the phone is not read a second time.
  await till.sees('AA cells 2 pcs')

  await till.press('Scan barcode')
  await till.sees('Added just now', '2 items in the bill', '₹180.00')
  // A busy phone reads nothing for a while; the packets were never away.
  await till.page.evaluate(() => {
    const end = performance.now() + 2000
    while (performance.now() < end);
  })
  await till.page.waitForTimeout(2000)
  await till.sees('2 items in the bill', '₹180.00')
  await till.press('Type a code')
  await till.type('Type a code', '12345')
  await till.press('Add')
  await till.sees('No item with that code.')
  await till.press('Close the camera')

  await till.press('Scan barcode')
  await till.sees('₹361.00')
  await till.press('Done')
  await till.sees('Bill', 'Pay ₹361.00')
})

test('a reader finds the bill, whatever lies over it', async ({ open }) => {
  const [biscuits, rice] = IN_VIEW as [string, string]
  const till = await open('counter', { signedIn: true, size: 'tablet' })
  await till.press(/^Meena/)
  await till.scan(biscuits)
  await till.sees('Type the PIN first, then scan.')
  await till.type('PIN', '4826')
  await till.press('Unlock')
  // A queue does not wait for the items to be there.
  await till.scan(biscuits)
  await till.sees('Pay ₹35.00')

  await till.press('Pay ₹35.00')
  await till.type('Cash given', '50')
  await till.scan(rice)
  await till.sees('Pay ₹180.00')
  await till.press('Held (0)')
  await till.scan(rice)
  await till.sees('Pay ₹325.00')
  await till.seesNo('No bills on hold.')

  // The cashier's hand is still on the quantity.
  await till.page.getByLabel('Quantity').first().focus()
  await till.scan(biscuits)
  await till.sees('Pay ₹361.00')

  await till.press('Pay ₹361.00')
  await till.press('UPI')
  await till.press('Show QR')
  await till.sees('Received')
  await till.scan(rice)
  await till.sees(/^Not added: this payment is under way/)
  await till.press('Received')
  await till.sees('Sale saved')
  await till.scan(rice)
  await till.sees('Pay ₹145.00')
})
