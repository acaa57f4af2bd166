// Pictures of bills on every paper, as a customer gets them:
//   npx tsx scripts/paper/shoot.ts            all bills
//   npx tsx scripts/paper/shoot.ts margin     those whose name holds the word
import { mkdirSync, writeFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { slipJob } from '../../src/devices/print/slipJob'
import { latin1Bytes } from '../../src/devices/pdf/latin1Bytes'
import { localInvoiceHtml } from '../../src/sell/issued/render/localInvoiceHtml'
import { localInvoicePdf } from '../../src/sell/issued/render/localInvoicePdf'
import { localSlipDocument, localSlipExtras } from '../../src/sell/issued/render/localSlipDocument'
import { PAPER_BILLS } from '../../src/sell/issued/render/paperBills'
import { ensureBrowser } from '../lib/browser'
import { printed } from './receiptPrinter'
import { slipSvg } from './slipSvg'

const OUT = process.env.OUT ?? 'pictures/paper'
const wanted = process.argv[2] ?? ''
const UPI = 'upi://pay?pa=patelstore@okaxis&pn=Patel%20General%20Store&am=330.00&cu=INR'

mkdirSync(OUT, { recursive: true })
const browser = await chromium.launch({ executablePath: await ensureBrowser() })
const page = await browser.newPage({ deviceScaleFactor: 2 })
for (const { name, bill } of PAPER_BILLS.filter(({ name }) => name.includes(wanted))) {
  const path = `${OUT}/${name.replace(/\W+/g, '-')}`
  for (const [size, width, height] of [
    ['A4', 794, 1123],
    ['A5', 559, 794],
  ] as const) {
    const html = localInvoiceHtml(bill, ['Original for recipient'], size)
    await page.setViewportSize({ width, height })
    await page.setContent(html.replace('<body>', '<body style="margin: 12mm">'))
    await page.screenshot({ path: `${path}-${size}.png` })
  }
  writeFileSync(`${path}.pdf`, latin1Bytes(localInvoicePdf(bill)))
  for (const width of [58, 80]) {
    const slip = { ...localSlipExtras(bill), upiUri: UPI, upiId: 'patelstore@okaxis' }
    const document = localSlipDocument(bill)
    for (const [i, cut] of printed(slipJob(document, width, { slip }), width).entries()) {
      await page.setContent(`<body style="margin: 0">${slipSvg(cut, width)}`)
      await page.locator('svg').screenshot({ path: `${path}-${width}${i > 0 ? `-${i}` : ''}.png` })
    }
  }
  console.log(path)
}
await browser.close()
