/*
 * Prints sample bills to PDF in a browser and judges them by the page sizes written in the file.
 * On A4 and A5 each of the three copies must take one sheet. On a roll the sheet must grow with
 * the bill, and nothing may stick out sideways.
 */
import { expect } from 'vitest'
import { printedPage } from '../server/core/papers/renderings'
import { localInvoiceHtml } from '../src/sell/issued/render/localInvoiceHtml'
import { PAPER_BILLS } from '../src/sell/issued/render/paperBills'
import { test } from './test'

const COPIES = ['Original for recipient', 'Duplicate for transporter', 'Triplicate for supplier']

/**
 * Gives each page's size in points, rounded: A4's 595.28 by 841.89 becomes '595 842'. Latin-1
 * keeps one character per byte, so the binary parts of the PDF do not upset the search.
 */
const sheetsOf = (pdf: Buffer): string[] =>
  Array.from(
    pdf.toString('latin1').matchAll(/\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/g),
    ([, width, height]) => [width, height].map((side) => Math.round(Number(side))).join(' '),
  )

test.for([
  ['A4', '595 842'],
  ['A5', '420 595'],
] as const)('a bill on %s prints a page for each copy', async ([size, points], { browser }) => {
  const page = await browser.newPage()
  for (const { bill } of PAPER_BILLS) {
    await page.setContent(localInvoiceHtml(bill, COPIES, size))
    const sheets = sheetsOf(await page.pdf({ preferCSSPageSize: true }))
    expect(sheets).toEqual(COPIES.map(() => points))
  }
  await page.close()
})

test('a roll is cut where the bill ends, and a long name leaves the amounts on it', async ({
  browser,
}) => {
  const [{ bill }] = PAPER_BILLS as [(typeof PAPER_BILLS)[number]]
  const [line] = bill.lines as [(typeof bill.lines)[number]]
  const page = await browser.newPage()
  const heights: number[] = []
  for (const count of [1, 40]) {
    // Seventy letters without a space, a name that cannot wrap between words.
    const lines = Array.from({ length: count }, () => ({ ...line, name: 'Basmati'.repeat(10) }))
    const wanted = { printFormat: 'THERMAL_58', copies: 'ORIGINAL,DUPLICATE' }
    await page.setContent(printedPage([{ ...bill, lines }], wanted))
    const over = 'document.documentElement.scrollWidth - document.documentElement.clientWidth'
    await page.setViewportSize({ width: 197, height: 600 })
    expect(await page.evaluate(over)).toBe(0)
    const [first = '', ...more] = sheetsOf(await page.pdf({ preferCSSPageSize: true }))
    // Two copies make two sheets, the second of the same size as the first.
    expect(more).toEqual([first])
    expect(first).toMatch(/^164 /)
    // The first four characters are the width and a space, '164 '; the rest is the height.
    heights.push(Number(first.slice(4)))
  }
  const [short = 0, long = 0] = heights
  expect(short).toBeLessThan(500)
  expect(long).toBeGreaterThan(1500)
  await page.close()
})
