import { expect } from 'vitest'
import { localInvoiceHtml } from '../src/sell/issued/render/localInvoiceHtml'
import { PAPER_BILLS } from '../src/sell/issued/render/paperBills'
import { test } from './test'

const COPIES = ['Original for recipient', 'Duplicate for transporter', 'Triplicate for supplier']

test.for([
  ['A4', '595 842'],
  ['A5', '420 595'],
] as const)('a bill on %s prints a page for each copy', async ([size, points], { browser }) => {
  const page = await browser.newPage()
  for (const { bill } of PAPER_BILLS) {
    await page.setContent(localInvoiceHtml(bill, COPIES, size))
    const pdf = (await page.pdf({ preferCSSPageSize: true })).toString('latin1')
    const sheets = Array.from(pdf.matchAll(/\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/g), ([, w, h]) =>
      [w, h].map((side) => Math.round(Number(side))).join(' '),
    )
    expect(sheets).toEqual(COPIES.map(() => points))
  }
  await page.close()
})
