// Pictures of bills on every paper, as a customer gets them:
//   npx tsx scripts/paper/shoot.ts            all bills
//   npx tsx scripts/paper/shoot.ts margin     those whose name holds the word
import { mkdirSync, writeFileSync } from 'node:fs'
import { build } from 'esbuild'
import { chromium, type Page } from 'playwright-core'
import { latin1Bytes } from '#/devices/pdf/latin1Bytes'
import { slipJob, textsToDraw, type SlipOptions } from '#/devices/print/slipJob'
import { pictureKey, type SlipPictures } from '#/devices/print/slipWriter'
import { localInvoiceHtml } from '#/sell/issued/render/localInvoiceHtml'
import { localInvoicePdf } from '#/sell/issued/render/localInvoicePdf'
import { localSlipDocument, localSlipExtras } from '#/sell/issued/render/localSlipDocument'
import { PAPER_BILLS } from '#/sell/issued/render/paperBills'
import type { LocalBill } from '#/sell/issued/types'
import { ensureBrowser } from '../lib/browser'
import { printed } from '../test/receiptPrinter'
import { slipSvg } from './slipSvg'

const OUT = process.env.OUT ?? 'pictures/paper'
const wanted = process.argv[2] ?? ''
const UPI = 'upi://pay?pa=patelstore@okaxis&pn=Patel%20General%20Store&am=330.00&cu=INR'
/**
 * Sizes in CSS pixels, 96 to the inch: A4 is 210 mm wide, and 210 / 25.4 × 96 is about 794.
 */
const SHEETS = [
  ['A4', 794, 1123],
  ['A5', 559, 794],
] as const

/** What the till draws in a browser, drawn by the browser here. */
const pen = await build({
  entryPoints: ['src/platform/drawText.web.ts'],
  bundle: true,
  write: false,
  format: 'iife',
  globalName: 'pen',
})

async function picturesOf(page: Page, bill: LocalBill, paper: number, options: SlipOptions) {
  // These must agree with the paper that `slipSvg` draws: 48 letters of 12 dots are 576, and 32
  // are 384.
  const width = paper === 80 ? 576 : 384
  const pictures: [string, { width: number; height: number; dots: Uint8Array }][] = []
  for (const text of textsToDraw(localSlipDocument(bill), paper, options)) {
    // `pen` exists only inside the page, so the call goes there as source text, with the text to
    // draw as a JSON literal. The dots come back as a plain array and are made into bytes again.
    const call = `pen.drawText(${JSON.stringify(text)}, ${width}).then((dots) => [...dots])`
    const dots = Uint8Array.from(await page.evaluate<number[]>(call))
    // Each byte holds eight dots: 1152 bytes at a width of 384 make 1152 × 8 / 384 = 24 rows.
    pictures.push([pictureKey(text), { width, height: (dots.length * 8) / width, dots }])
  }
  return new Map(pictures) satisfies SlipPictures
}

mkdirSync(OUT, { recursive: true })
const browser = await chromium.launch({ executablePath: await ensureBrowser() })
const page = await browser.newPage({ deviceScaleFactor: 2 })
// An init script runs when the page navigates, not at once, so `pen` is there only after a `goto`.
await page.addInitScript(`${pen.outputFiles[0]?.text ?? ''}; window.pen = pen`)
for (const { name, bill } of PAPER_BILLS.filter(({ name }) => name.includes(wanted))) {
  const path = `${OUT}/${name.replace(/\W+/g, '-')}`
  for (const [size, width, height] of SHEETS) {
    const html = localInvoiceHtml(bill, ['Original for recipient'], size)
    await page.setViewportSize({ width, height })
    // Print margins do not show in a screenshot, so the body gets its own. This finds only a
    // `<body>` tag without attributes.
    await page.setContent(html.replace('<body>', '<body style="margin: 12mm">'))
    await page.screenshot({ path: `${path}-${size}.png` })
  }
  writeFileSync(`${path}.pdf`, latin1Bytes(localInvoicePdf(bill)))
  for (const paper of [58, 80]) {
    // This navigation brings in `pen`, which `picturesOf` needs, and clears away the page before.
    await page.goto('about:blank')
    const slip = { ...localSlipExtras(bill), upiUri: UPI, upiId: 'patelstore@okaxis' }
    // Drawing needs the browser, so the pictures are made before the job is written. Both steps
    // get the same `slip`, so that they speak of the same texts.
    const pictures = await picturesOf(page, bill, paper, { slip })
    // The picture shows what `printed` reads back out of the job, not the bill itself; only the
    // first slip is used.
    const [cut] = printed(slipJob(localSlipDocument(bill), paper, { slip, pictures }), paper)
    if (!cut) throw new Error('nothing was printed')
    await page.setContent(`<body style="margin: 0">${slipSvg(cut, paper)}`)
    await page.locator('svg').screenshot({ path: `${path}-${paper}.png` })
  }
  console.log(path)
}
await browser.close()
