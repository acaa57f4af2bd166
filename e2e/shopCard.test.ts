/*
 * Shares and prints a shop's standees and business cards in the browser, then reads the results as
 * a stranger's phone or printer would. One helper decodes the QR codes of the downloaded picture,
 * the other turns the print frame into a PDF and measures its pages. The single test walks through
 * both standees, five card designs and an offer on one device, so each step starts from the screen
 * the one before has left.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { expect } from 'vitest'
import { ROOT } from '../scripts/packages.mjs'
import type { Device } from './Device'
import { test } from './test'

const CHAT = 'https://wa.me/919825010000'
const PAY = 'upi://pay?pa=mehta.store%40upi&pn=Mehta%20Kirana%20Store&cu=INR'

/** What a phone reads on the picture that is shared. */
async function codesShared(desk: Device, press: string): Promise<string[]> {
  // The wait for the download starts before the press, since an event that fires earlier would be
  // missed.
  const [download] = await Promise.all([desk.page.waitForEvent('download'), desk.press(press)])
  const picture = await readFile(await download.path())
  const found = await readBarcodes(new Uint8Array(picture), { formats: ['QRCode'] })
  // The decoder may find the codes in any order; sorting makes the lists comparable. An address in
  // `https` sorts before one in `upi`, hence `[CHAT, PAY]` below.
  return found.map(({ text }) => text).toSorted()
}

/** The width and height of each page that Chromium makes of what is printed. */
async function pagesPrinted(desk: Device): Promise<string[]> {
  await desk.press('Share PDF')
  const frame = desk.page.locator('iframe[srcdoc]')
  await frame.waitFor({ state: 'attached' })
  const paper = await desk.page.context().newPage()
  await paper.setContent((await frame.getAttribute('srcdoc')) ?? '')
  // Latin-1 turns each byte into one character, so the binary parts of the PDF cannot upset the
  // search for its page boxes.
  const pdf = (await paper.pdf({ preferCSSPageSize: true })).toString('latin1')
  await paper.close()
  return [...pdf.matchAll(/\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/g)].map((found) =>
    found.slice(1).map(Number).map(Math.round).join(' × '),
  )
}

test('the codes of every card and standee are read from the shared picture', async ({ open }) => {
  const wasm = await readFile(join(ROOT, 'node_modules/zxing-wasm/dist/reader/zxing_reader.wasm'))
  // The reader gets its WebAssembly from the installed package and has nothing to download. The
  // copy into a new array yields a buffer of exactly the file's length, even if Node's own is a
  // view on a larger one.
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })
  const desk = await open('full', { signedIn: true, route: { name: 'grow' } })
  await desk.type('Your Google review link', 'https://reviews.example/mehta')
  await desk.press('Save link')
  await desk.press('Save anyway')
  await desk.sees('Saved.', 'Print the review code on my bills')
  for (const [at, code] of ['https://reviews.example/mehta', CHAT].entries()) {
    await desk.page.getByRole('button', { name: 'Counter standee' }).nth(at).click()
    expect(await codesShared(desk, 'Share picture')).toEqual([code])
    // PDF lengths are points, 72 to an inch: 148 × 210 mm, which is A5, comes to 419.5 × 595.3 and
    // is rounded. The list has one entry, so a second page fails too.
    expect(await pagesPrinted(desk)).toEqual(['420 × 595'])
    await desk.press('Hide')
  }

  await desk.press('Business card')
  for (const design of ['Classic', 'Modern', 'Bold', 'Elegant', 'Night']) {
    await desk.press(design)
    expect(await codesShared(desk, 'Share picture'), design).toEqual([CHAT, PAY])
  }
  // A print frame left by a standee would match the same locator and could be measured in place of
  // the card's.
  await desk.page.evaluate(() => document.querySelector('iframe')?.remove())
  expect(await pagesPrinted(desk)).toEqual(['252 × 145'])
  await desk.press('Share an offer')
  await desk.type('Your offer', 'Diwali sale')
  // The comparison is exact: with an offer on the picture, the payment code has to be absent.
  expect(await codesShared(desk, 'Share picture')).toEqual([CHAT])
})
