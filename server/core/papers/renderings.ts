import { latin1Bytes } from '#/devices/pdf/latin1Bytes'
import { copyPrinted } from '#/sell/issued/delivery/rules/documentTables'
import { invoicesHtml, isSurelyOneSheet } from '#/sell/issued/render/localInvoiceHtml'
import { invoicesPdf } from '#/sell/issued/render/localInvoicePdf'
import type { Sheets } from '#/sell/issued/render/sheetFeet'
import type { LocalBill } from '#/sell/issued/types'
import {
  answerLater,
  browserPdf,
  browserPicture,
  rollPicture,
  rollSize,
  type Sheet,
  sheetCounts,
} from './browserPaper'
import type { Sign } from './certificate'
import { withEachPictureOnce } from './eachPictureOnce'
import { onRoll, rollWidth } from './roll'

/** How a phone asks for a bill on paper. */
interface Wanted {
  documentType?: string | undefined
  printFormat?: string | undefined
  copies?: string | undefined
  as?: string | undefined
  width?: string | undefined
}

const WIDEST_DOTS = 2000

const sheetOf = ({ printFormat }: Wanted): Sheet => (printFormat === 'A5' ? 'A5' : 'A4')
const copiesOf = ({ copies = '', documentType }: Wanted): string[] =>
  copies
    .split(',')
    .map((copy) => copyPrinted(copy, documentType))
    .filter(Boolean)
const dotsOf = ({ width }: Wanted): number => Math.min(Number(width) || 1000, WIDEST_DOTS)

/** On a roll or a phone a bill says what an item is and what it comes to; quantity, price and GST stand below its name. */
export const NARROW = `
.row { flex-wrap: wrap; }
.powered { order: 1; flex-basis: 100%; }
.sign { margin-left: auto; }
.lines:not(.hsn) :is(th, td) { display: none; }
.lines:not(.hsn) :is(th, td):is(:nth-child(2), :last-child) { display: table-cell; }
.narrow { display: block; }
.totals, .hsn { width: 100%; margin-left: 0; }
.pays { max-width: none; }
.ends { display: block; }
.ends .sums, .ends .terms { width: auto; }`

const narrowStyle = (width: number): string =>
  `${NARROW} body { font-size: ${width === 80 ? 10 : 8}px; }`

/** Bills as the browser prints them: on sheets, or on a roll that is cut after each copy. */
export function printedPage(
  bills: readonly LocalBill[],
  wanted: Wanted,
  look = '',
  sheets: Sheets = [],
): string {
  const roll = rollWidth(wanted.printFormat)
  const style = roll ? look + narrowStyle(roll) : look
  const html = withEachPictureOnce(
    invoicesHtml(bills, copiesOf(wanted), sheetOf(wanted), style, sheets),
  )
  return roll ? onRoll(html, roll) : html
}

/** Only once it is printed does anybody know how many sheets a bill takes: then it is printed again, with that. */
async function printed(
  bills: readonly LocalBill[],
  wanted: Wanted,
  look: string,
): Promise<Uint8Array> {
  const pdf = await browserPdf(printedPage(bills, wanted, look))
  if (rollWidth(wanted.printFormat)) return pdf
  const sheets = sheetCounts(pdf)
  return sheets.some((count) => count > 1)
    ? browserPdf(printedPage(bills, wanted, look, sheets))
    : pdf
}

/** The whole document, or its first page as a picture; without a browser here, the plain PDF. */
export function billFile(
  bills: readonly LocalBill[],
  wanted: Wanted,
  look: string,
  sign: Sign | null = null,
): Response {
  const [sheet, copies] = [sheetOf(wanted), copiesOf(wanted)]
  if (wanted.as === 'png') {
    const html = invoicesHtml(bills.slice(0, 1), copies.slice(0, 1), sheet, look)
    return answerLater('image/png', () => browserPicture(html, sheet, dotsOf(wanted)))
  }
  return answerLater('application/pdf', async () => {
    const pdf = await printed(bills, wanted, look).catch(() =>
      latin1Bytes(invoicesPdf(bills, copies)),
    )
    return sign ? sign(pdf) : pdf
  })
}

const pageOf = (ratio: number, picture: Uint8Array) => ({
  ratio,
  image: `data:image/png;base64,${Buffer.from(picture).toString('base64')}`,
})

/** Only once it is printed does anybody know how long the roll is. */
async function rollPages(bill: LocalBill, wanted: Wanted, look: string) {
  const pages = []
  for (const copies of (wanted.copies ?? '').split(',')) {
    const html = printedPage([bill], { ...wanted, copies }, look)
    const size = rollSize(await browserPdf(html))
    pages.push(pageOf(size[0] / size[1], await rollPicture(html, size, dotsOf(wanted))))
  }
  return pages
}

async function sheetPages(bill: LocalBill, wanted: Wanted, look: string) {
  const sheet = sheetOf(wanted)
  const copies = copiesOf(wanted)
  const pages = []
  let sheets: number | undefined
  for (const copy of copies.length > 0 ? copies : [null]) {
    const html = invoicesHtml([bill], copy ? [copy] : [], sheet, look)
    sheets ??= isSurelyOneSheet(bill, sheet) ? 1 : (sheetCounts(await browserPdf(html))[0] ?? 1)
    const picture = await browserPicture(html, sheet, dotsOf(wanted), sheets)
    pages.push(pageOf(Math.SQRT1_2 / sheets, picture))
  }
  return pages
}

/** A picture of each copy, as long as the copy is; none where this machine has no browser to draw them. */
export function billPages(bill: LocalBill, wanted: Wanted, look: string): Response {
  const draw = rollWidth(wanted.printFormat) ? rollPages : sheetPages
  return answerLater('application/json', async () => {
    const pages = await draw(bill, wanted, look).catch(() => [])
    return JSON.stringify({ success: true, data: { pages } })
  })
}
