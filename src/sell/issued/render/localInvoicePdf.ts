/*
 * Sets bills as rows of fixed-width type: `sheetsOf` cuts each copy into sheets, each row becomes
 * a text command, and `assemblePdf` joins the pages into a file.
 */
import { assemblePdf } from '#/devices/pdf/assemblePdf'
import { plainLetters } from '#/devices/print/plainLetters'
import type { LocalBill } from '../types'
import { type PdfRow, sheetsOf } from './pdfRows'

const WIDTH = 595.28
const HEIGHT = 841.89
const MARGIN = 36
const FONT_SIZE = 8.5
const LINE_STEP = 11.5
/**
 * 769.89 points between the margins at 11.5 each give 66 whole rows.
 */
const ROWS_PER_PAGE = Math.floor((HEIGHT - 2 * MARGIN) / LINE_STEP)

/**
 * What Latin-1 cannot print becomes one "?", which keeps a character to one byte. Backslashes and
 * brackets are escaped last, as a bare bracket could end the PDF string early.
 */
const literal = (text: string): string =>
  plainLetters(text)
    .replace(/[^\x20-\x7e\xa0-\xff]/gu, '?')
    .replace(/[\\()]/g, (character) => `\\${character}`)

function drawRow({ text, bold }: PdfRow, place: number): string {
  // PDF counts upwards from the foot of the page: row 0 stands at 797.39, row 1 at 785.89.
  const y = (HEIGHT - MARGIN - FONT_SIZE - LINE_STEP * place).toFixed(2)
  return `BT ${bold ? '/F2' : '/F1'} ${FONT_SIZE} Tf ${MARGIN} ${y} Td (${literal(text)}) Tj ET`
}

/** Bills in plain type, for a machine that draws no pages; one character is one byte. */
export function invoicesPdf(bills: readonly LocalBill[], copies: readonly string[]): string {
  const labels = copies.length > 0 ? copies : [null]
  const sheets = bills.flatMap((bill) =>
    labels.flatMap((copy) => sheetsOf(bill, copy, ROWS_PER_PAGE)),
  )
  const pages = sheets.map((rows) => ['0 g', ...rows.map(drawRow)].join('\n'))
  return assemblePdf(pages, WIDTH, HEIGHT, ['Courier', 'Courier-Bold'])
}

export const localInvoicePdf = (bill: LocalBill, copies: readonly string[] = []): string =>
  invoicesPdf([bill], copies)
